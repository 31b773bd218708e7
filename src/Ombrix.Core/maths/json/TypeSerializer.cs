/*
 * Keeps a table with one serializer for each supported type. For finds an entry by the exact type
 * and SerializeObject casts the value; from there a collection calls the typed Serialize of the
 * item serializer it was built with, so its items need no lookup here. Items declared as object
 * are the exception: TypeSerializerAny sends them back through the context, which treats each by
 * itself.
 */
using System.Collections.Frozen;

namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>Writes the values of one exact type. The types below are all that can be written.</summary>
internal abstract class TypeSerializer
{
    /// <summary>
    /// Two entries for the same type would make the table fail to build, and every call of For with
    /// it.
    /// </summary>
    private static readonly FrozenDictionary<Type, TypeSerializer> s_Serializers = All().ToFrozenDictionary(s => s.Type);

    protected abstract Type Type { get; }

    /// <summary>
    /// Base classes and interfaces are not tried, so a uint or a class derived from a list throws.
    /// </summary>
    public static TypeSerializer For(Type type) => s_Serializers.GetValueOrDefault(type)
        ?? throw new NotSupportedException($"Not serializable type: {type.FullName}");

    public abstract void SerializeObject(object value, ContextSerialization context);

    private static IEnumerable<TypeSerializer> All()
    {
        // Serves as item serializer only; object itself gets no entry of its own.
        var any = new TypeSerializerAny();
        var boolean = new TypeSerializerBool();
        var text = new TypeSerializerString();
        var uint8 = new TypeSerializerNumber<byte>();
        var int16 = new TypeSerializerNumber<short>();
        var uint16 = new TypeSerializerNumber<ushort>();
        var int32 = new TypeSerializerNumber<int>();
        var int64 = new TypeSerializerNumber<long>();
        var float32 = new TypeSerializerNumber<float>();
        var float64 = new TypeSerializerNumber<double>();
        return
        [
            boolean, text, uint8, int16, uint16, int32, int64, float32, float64,
            .. Sequences(any), .. Sequences(boolean), .. Sequences(text), .. Sequences(uint8), .. Sequences(int16),
            .. Sequences(uint16), .. Sequences(int32), .. Sequences(int64), .. Sequences(float32), .. Sequences(float64),
            .. Dictionaries(any), .. Dictionaries(boolean), .. Dictionaries(text), .. Dictionaries(int16),
            .. Dictionaries(uint16), .. Dictionaries(int32), .. Dictionaries(int64), .. Dictionaries(float32),
            .. Pairs(text), .. Pairs(int32), .. Pairs(int64),
        ];

        TypeSerializer[] Sequences<T>(TypeSerializer<T> item) => [new TypeSerializerArray<T>(item), new TypeSerializerList<T>(item)];

        TypeSerializer[] Dictionaries<V>(TypeSerializer<V> value) =>
        [
            new TypeSerializerDictionary<string, V>(value),
            new TypeSerializerDictionary<int, V>(value),
            new TypeSerializerDictionary<long, V>(value),
        ];

        // Three first types by three second ones give nine pairs; (string, bool) is not among
        // them.
        TypeSerializer[] Pairs<T>(TypeSerializer<T> first) =>
        [
            new TypeSerializerTuple<T, string?>(first, text),
            new TypeSerializerTuple<T, int>(first, int32),
            new TypeSerializerTuple<T, long>(first, int64),
        ];
    }
}

internal abstract class TypeSerializer<T> : TypeSerializer
{
    protected sealed override Type Type => typeof(T);

    /// <summary>
    /// The value must be of exactly the type this serializer was found by: a boxed int cannot be
    /// cast to long.
    /// </summary>
    public sealed override void SerializeObject(object value, ContextSerialization context) => Serialize((T)value, context);

    public abstract void Serialize(T value, ContextSerialization context);
}
