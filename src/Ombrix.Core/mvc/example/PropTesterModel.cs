/*
 * Sample data for trying out the property kinds: the model only constructs properties, and the
 * view adds nothing to its generic base. The fields are readonly, so a value is changed through
 * the property's Set, not by putting another property in its place.
 */
namespace Ombrix.Core.MVC.Example;

/// <summary>One property of each common kind with a value, with another, and with the kind's default.</summary>
public sealed class PropTesterModel : Model
{
    public enum TestEnumLol { Abc, Lol, Kappa }

    public readonly PropertyFloat Float1 = new(42), Float2 = new(), Float3 = new();
    public readonly PropertyRange Range1 = new(0.5f, 0, 1), Range2 = new(0, -1, 1), Range3 = new(0, 0, 1);
    public readonly PropertyString String1 = new("Def"), String2 = new(null), String3 = new();
    public readonly PropertyColor32 Color321 = new(255, 0, 0, 255), Color322 = new(Color.Blue), Color323 = new();
    public readonly PropertyVector3 Vector31 = new(Vector3.One), Vector32 = new(Vector3.UnitZ), Vector33 = new();
    public readonly PropertyInt Int1 = new(42), Int2 = new(-1), Int3 = new();
    public readonly PropertyBool Bool1 = new(true), Bool2 = new(false), Bool3 = new();
    public readonly PropertyText Text1 = new("true\nlines"), Text2 = new("false"), Text3 = new();
    public readonly PropertyByte Byte1 = new(42), Byte2 = new(1), Byte3 = new();
    public readonly PropertyRect Rect1 = new(new(0, 0, 1, 1)), Rect2 = new(), Rect3 = new();
    /// <summary>
    /// The third is all zero, which is no rotation and not the same as the identity in the second.
    /// </summary>
    public readonly PropertyQuaternion Quaternion1 = new(Rotations.Euler(45, 45, 0)), Quaternion2 = new(Quaternion.Identity), Quaternion3 = new();
    /// <summary>
    /// Numbers are stored unchecked: 1 is Lol and the default 0 is Abc, but 42 belongs to no
    /// enumerator.
    /// </summary>
    public readonly PropertyEnum<TestEnumLol> Enum1 = new(1), Enum2 = new(42), Enum3 = new();
}

public sealed class PropTesterView : View<PropTesterModel>;
