/*
 * Splits each listed engine value into named, boxed members and rebuilds it from them. For finds
 * the two functions by type in a fixed table. MemberWriter calls Take and writes the members in
 * the order given, with no count before them, so their names, number and order belong to the
 * stored form.
 */
namespace Ombrix.Maths.Serializers.BinarySerializer;

/// <summary>Stands in for an engine value where values are stored: takes its members by name, and makes it again from them.</summary>
internal sealed record Surrogate(Func<object, (string Name, object Value)[]> Take, Func<IReadOnlyDictionary<string, object>, object> Make)
{
    private static readonly Dictionary<Type, Surrogate> s_Surrogates = new()
    {
        [typeof(Vector2)] = Of<Vector2>(v => [("x", v.X), ("y", v.Y)], f => new(f("x"), f("y"))),
        [typeof(Vector3)] = Of<Vector3>(v => [("x", v.X), ("y", v.Y), ("z", v.Z)], f => new(f("x"), f("y"), f("z"))),
        [typeof(Vector4)] = Of<Vector4>(v => [("x", v.X), ("y", v.Y), ("z", v.Z), ("w", v.W)], f => new(f("x"), f("y"), f("z"), f("w"))),
        [typeof(Quaternion)] = Of<Quaternion>(q => [("x", q.X), ("y", q.Y), ("z", q.Z), ("w", q.W)], f => new(f("x"), f("y"), f("z"), f("w"))),
        [typeof(Color)] = Of<Color>(c => [("r", c.R), ("g", c.G), ("b", c.B), ("a", c.A)], f => new(f("r"), f("g"), f("b"), f("a"))),
        [typeof(Color32)] = new(
            value => value is Color32 c ? [("r", c.R), ("g", c.G), ("b", c.B), ("a", c.A)] : [],
            members => new Color32((byte)members["r"], (byte)members["g"], (byte)members["b"], (byte)members["a"])),
        // The centre, then the size.
        [typeof(Bounds)] = Of<Bounds>(
            b => [("a", b.Center.X), ("b", b.Center.Y), ("c", b.Center.Z), ("d", b.Size.X), ("e", b.Size.Y), ("f", b.Size.Z)],
            f => new(new(f("a"), f("b"), f("c")), new(f("d"), f("e"), f("f")))),
    };

    /// <summary>
    /// Matches the exact type only. MemberWriter comes here with whatever its own cases leave over,
    /// so a uint, for example, ends in this exception.
    /// </summary>
    public static Surrogate For(Type type) => s_Surrogates.GetValueOrDefault(type)
        ?? throw new NotSupportedException($"Not serializable type: {type.FullName}");

    /// <summary>
    /// Unboxing needs the exact type: a member held as a double or an int throws
    /// InvalidCastException. Color32 goes without this helper because its members are bytes.
    /// </summary>
    private static Surrogate Of<T>(Func<T, (string, object)[]> take, Func<Func<string, float>, T> make) where T : struct =>
        new(value => take((T)value), members => make(name => (float)members[name]));
}
