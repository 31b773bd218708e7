/*
 * Checks that a surrogate can split an engine value into named members and rebuild an equal value
 * from them, and that the serializer writes one binary form for whole object graphs unless JSON is
 * asked for.
 */
using Ombrix.Maths;
using Ombrix.Maths.Serializers.BinarySerializer;

namespace Ombrix.Core.Tests;

public class ObjectStorageTests
{
    public static readonly TheoryData<object, string> EngineValues = new()
    {
        { new Vector2(1, 2), "x=1 y=2" },
        { new Vector3(1, 2, 3), "x=1 y=2 z=3" },
        { new Vector4(1, 2, 3, 4), "x=1 y=2 z=3 w=4" },
        { new Quaternion(1, 2, 3, 4), "x=1 y=2 z=3 w=4" },
        { new Color(0.5f, 2, 3, 4), "r=0.5 g=2 b=3 a=4" },
        { new Color32(10, 20, 30, 40), "r=10 g=20 b=30 a=40" },
        { new Bounds(new(1, 2, 3), new(4, 5, 6)), "a=1 b=2 c=3 d=4 e=5 f=6" },
    };

    [Theory, MemberData(nameof(EngineValues))]
    public void Engine_values_are_stored_by_named_members_and_made_again(object value, string members)
    {
        // The theory hands the values over boxed as object, so the surrogate has to be looked up
        // by runtime type.
        var surrogate = Surrogate.For(value.GetType());
        var taken = surrogate.Take(value);
        Assert.Equal(members, string.Join(' ', taken.Select(m => $"{m.Name}={m.Value}")));
        Assert.Equal(value, surrogate.Make(taken.ToDictionary(m => m.Name, m => m.Value)));
    }

    [Fact]
    public void Every_form_but_json_is_the_binary_one()
    {
        var value = new Dictionary<string, object?> { ["box"] = new List<object?> { new Bounds(), 1, "a", null } };
        byte[] binary = Maths.Serialization.Serialize(value, Maths.Serialization.Type.Binary);
        Assert.Equal(binary, Maths.Serialization.Serialize(value, Maths.Serialization.Type.Xml));
        // The full type name stands readable in the bytes, so renaming or moving such a type
        // changes what is stored.
        Assert.Contains("Scenic.Bounds", System.Text.Encoding.UTF8.GetString(binary));
        // JSON is compared as UTF-8 bytes, without spaces and without a byte order mark.
        Assert.Equal("[1,2]"u8, Maths.Serialization.Serialize(new[] { 1, 2 }, Maths.Serialization.Type.Json));
        Assert.Throws<NotSupportedException>(() => Maths.Serialization.SerializeBinary(new World()));
    }
}
