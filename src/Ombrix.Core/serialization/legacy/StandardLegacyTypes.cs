/*
 * Fills a LegacyTypes table with the readers that LegacySerializer needs to decode standard values
 * in an old buffer. ReadGeneric picks a reader by the code in the buffer, while ReadPrimitiveType
 * picks one by type, as the primitive collections do for their elements. AddTo adds three groups:
 * single values, collections whose elements carry a version byte or nothing, and collections whose
 * elements carry type codes too. Each Add claims both a code and a type, and a second claim on
 * either throws, so a type can stand in one group only. The table belongs to the caller; nothing
 * is kept here.
 */
using Ombrix.Core.Buffers;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// The codes under which the older format stored numbers, text, engine values and collections of them.
/// They came from type names of that time, so they are fixed.
/// </summary>
internal static class StandardLegacyTypes
{
    /// <summary>
    /// LegacySerializer calls this under its lock with a fresh table, before the readers of other
    /// subsystems, so a clash with a code or type from here shows up as an exception in their
    /// registration. It runs again after a new subsystem registers. For a second code of a type
    /// already added, use AddAlias, because Add would throw on the type.
    /// </summary>
    public static void AddTo(LegacyTypes types)
    {
        // The order of these three calls doesn't affect reading: element readers are looked up
        // when a buffer is read, and by then the table is full. A list may thus be added before
        // the reader of its elements.
        AddValues(types);
        AddPrimitiveCollections(types);
        AddCollections(types);
    }

    /// <summary>
    /// Single values use the shared instance of their serializer class. Collections depend on these
    /// entries: a PrimitiveListSerializer&lt;int&gt; finds IntSerializer through the type int, so
    /// removing a line here also breaks the collections of that type.
    /// </summary>
    private static void AddValues(LegacyTypes types)
    {
        types.Add<NullSerializer>(0xBD87);
        types.Add<ByteSerializer>(0x4967);
        types.Add<CharSerializer>(0x7BB5);
        types.Add<BoolSerializer>(0xB369);
        types.Add<ShortSerializer>(0x81D5);
        // Codes are read as little-endian uint16, so an int that tells its own type begins with
        // the bytes 0F 82, then its version byte, then the value.
        types.Add<IntSerializer>(0x820F);
        types.Add<UIntSerializer>(0xBBB8);
        types.Add<LongSerializer>(0x826E);
        types.Add<FloatSerializer>(0xD0E7);
        types.Add<DoubleSerializer>(0xC870);
        types.Add<StringSerializer>(0xACB0);
        types.Add<Vector2Serializer>(0xC238);
        types.Add<Vector3Serializer>(0xC239);
        types.Add<Vector4Serializer>(0xC23A);
        types.Add<BoundsSerializer>(0xFAAC);
        types.Add<ColorSerializer>(0x508C);
        types.Add<Color32Serializer>(0x63EB);
        types.Add<QuaternionSerializer>(0x3B95);
        types.Add<Matrix4x4Serializer>(0xFB38);
    }

    /// <summary>
    /// The type arguments must match what was stored under the code exactly, since no element names
    /// its type and a wrong one would shift all reading after it. Instances of one class share an
    /// ID at version 0, so making them again on a rebuild leaves the version registry as it is.
    /// </summary>
    private static void AddPrimitiveCollections(LegacyTypes types)
    {
        // Numbers and booleans pass a bare serializer because their array elements have no version
        // bytes. Without it, the first byte of each value would be taken for a version.
        types.Add(0x9709, new PrimitiveArraySerializer<byte>(Create<ByteSerializer>()));
        types.Add(0x888B, new PrimitiveArraySerializer<bool>(Create<BoolSerializer>()));
        types.Add(0x6BF7, new PrimitiveArraySerializer<short>(Create<ShortSerializer>()));
        types.Add(0x45B1, new PrimitiveArraySerializer<int>(Create<IntSerializer>()));
        types.Add(0xAA50, new PrimitiveArraySerializer<long>(Create<LongSerializer>()));
        types.Add(0x3E89, new PrimitiveArraySerializer<float>(Create<FloatSerializer>()));
        types.Add(0x77D2, new PrimitiveArraySerializer<double>(Create<DoubleSerializer>()));
        // From here on the arrays get no bare serializer, so a version byte is read before each
        // element.
        types.Add(0x4C12, new PrimitiveArraySerializer<string>());
        types.Add(0x68EE, new PrimitiveArraySerializer<Color>());
        types.Add(0x208D, new PrimitiveArraySerializer<Color32>());
        types.Add(0x235B, new PrimitiveArraySerializer<Vector3>());
        types.Add(0xB5B7, new PrimitiveArraySerializer<Quaternion>());

        // Unlike arrays, lists of numbers do have a version byte before each element: a list of
        // three ints holds three bytes more than its values and count.
        types.Add(0xD602, new PrimitiveListSerializer<byte>());
        types.Add(0xCAC4, new PrimitiveListSerializer<bool>());
        types.Add(0x9758, new PrimitiveListSerializer<short>());
        types.Add(0xABDE, new PrimitiveListSerializer<int>());
        types.Add(0x799F, new PrimitiveListSerializer<long>());
        types.Add(0xCF02, new PrimitiveListSerializer<float>());
        types.Add(0x7C59, new PrimitiveListSerializer<double>());
        types.Add(0x9019, new PrimitiveListSerializer<string>());
        // Each element is found as byte[], so it is read by the array reader added under 0x9709: a
        // version byte, a count, then bare bytes.
        types.Add(0xD0A0, new PrimitiveListSerializer<byte[]>());
        types.Add(0xF2E2, new PrimitiveListSerializer<Color>());
        types.Add(0x91E3, new PrimitiveListSerializer<Color32>());
        types.Add(0x4955, new PrimitiveListSerializer<Vector3>());
        types.Add(0xF17D, new PrimitiveListSerializer<Quaternion>());
        // Pairs with an object side are read by the TupleSerializer entries that AddCollections
        // adds; the pairs of plain types further down use the PrimitiveTupleSerializer entries
        // below.
        types.Add(0x4738, new PrimitiveListSerializer<(object?, object?)>());
        types.Add(0x288A, new PrimitiveListSerializer<(object?, string)>());
        types.Add(0x67F5, new PrimitiveListSerializer<(object?, int)>());
        types.Add(0xC814, new PrimitiveListSerializer<(object?, long)>());
        types.Add(0x4715, new PrimitiveListSerializer<(int, object?)>());
        types.Add(0x8F26, new PrimitiveListSerializer<(string, object?)>());
        types.Add(0x2756, new PrimitiveListSerializer<(long, object?)>());
        types.Add(0xD897, new PrimitiveListSerializer<(int, long)>());
        types.Add(0x6A47, new PrimitiveListSerializer<(string, int)>());
        types.Add(0x7878, new PrimitiveListSerializer<(int, int)>());

        // These sets accept a negative count as empty, where the lists and dictionaries of this
        // group throw.
        types.Add(0x6C5A, new PrimitiveHashSetSerializer<byte>());
        types.Add(0x756C, new PrimitiveHashSetSerializer<bool>());
        types.Add(0xCC00, new PrimitiveHashSetSerializer<short>());
        types.Add(0xE086, new PrimitiveHashSetSerializer<int>());
        types.Add(0xAE47, new PrimitiveHashSetSerializer<long>());
        types.Add(0x2F5A, new PrimitiveHashSetSerializer<float>());
        types.Add(0xDCB1, new PrimitiveHashSetSerializer<double>());
        types.Add(0xF071, new PrimitiveHashSetSerializer<string>());

        // String, int and long keys each come with the same six value types. Key and value both
        // carry a version byte, so an entry has two.
        types.Add(0xEA48, new PrimitiveDictionarySerializer<string, bool>());
        types.Add(0xC7DC, new PrimitiveDictionarySerializer<string, short>());
        types.Add(0xDC62, new PrimitiveDictionarySerializer<string, int>());
        types.Add(0xAA23, new PrimitiveDictionarySerializer<string, long>());
        types.Add(0xAEFE, new PrimitiveDictionarySerializer<string, float>());
        types.Add(0x7015, new PrimitiveDictionarySerializer<string, string>());
        types.Add(0xFDBB, new PrimitiveDictionarySerializer<int, bool>());
        types.Add(0x1C0F, new PrimitiveDictionarySerializer<int, short>());
        types.Add(0x3095, new PrimitiveDictionarySerializer<int, int>());
        types.Add(0xFE56, new PrimitiveDictionarySerializer<int, long>());
        types.Add(0xE12B, new PrimitiveDictionarySerializer<int, float>());
        types.Add(0xA242, new PrimitiveDictionarySerializer<int, string>());
        types.Add(0x7BBC, new PrimitiveDictionarySerializer<long, bool>());
        types.Add(0x2650, new PrimitiveDictionarySerializer<long, short>());
        types.Add(0x3AD6, new PrimitiveDictionarySerializer<long, int>());
        types.Add(0x0897, new PrimitiveDictionarySerializer<long, long>());
        types.Add(0x1F0A, new PrimitiveDictionarySerializer<long, float>());
        types.Add(0xE021, new PrimitiveDictionarySerializer<long, string>());

        // The order of the type arguments counts: (string, int) and (int, string) are different
        // types with different codes, 0x9029 and 0x5609.
        types.Add(0x352E, new PrimitiveTupleSerializer<string, string>());
        types.Add(0x9029, new PrimitiveTupleSerializer<string, int>());
        types.Add(0x5DEA, new PrimitiveTupleSerializer<string, long>());
        types.Add(0xC84F, new PrimitiveTupleSerializer<string, bool>());
        types.Add(0x5609, new PrimitiveTupleSerializer<int, string>());
        types.Add(0x67EE, new PrimitiveTupleSerializer<int, int>());
        types.Add(0x35AF, new PrimitiveTupleSerializer<int, long>());
        types.Add(0xC2D4, new PrimitiveTupleSerializer<int, bool>());
        types.Add(0x93E8, new PrimitiveTupleSerializer<long, string>());
        types.Add(0x722F, new PrimitiveTupleSerializer<long, int>());
        types.Add(0x3FF0, new PrimitiveTupleSerializer<long, long>());
        types.Add(0x40D5, new PrimitiveTupleSerializer<long, bool>());
        types.Add(0x08E3, new PrimitiveTupleSerializer<bool, string>());
        types.Add(0xF1D4, new PrimitiveTupleSerializer<bool, int>());
        types.Add(0xBF95, new PrimitiveTupleSerializer<bool, long>());
        types.Add(0x6B3A, new PrimitiveTupleSerializer<bool, bool>());
        // Triples are read part by part like pairs, so byte and Vector3 also need their entries
        // from AddValues.
        types.Add(0x93DD, new PrimitiveTupleSerializer<int, int, int>());
        types.Add(0x07A9, new PrimitiveTupleSerializer<int, bool, bool>());
        types.Add(0xE07D, new PrimitiveTupleSerializer<int, byte, byte>());
        types.Add(0x73DD, new PrimitiveTupleSerializer<int, Vector3, Vector3>());
        types.Add(0xAF03, new PrimitiveTupleSerializer<int, int, bool>());
    }

    /// <summary>Collections whose elements tell their own types, whatever the serializers given here.</summary>
    private static void AddCollections(LegacyTypes types)
    {
        // These are the same shared instances that AddValues put in the table. NullSerializer
        // serves as the serializer of object, for places where a value of any type may stand.
        var any = Create<NullSerializer>();
        var strings = Create<StringSerializer>();
        var ints = Create<IntSerializer>();
        var longs = Create<LongSerializer>();
        var bytes = Create<ByteSerializer>();
        var bools = Create<BoolSerializer>();
        var colors = Create<Color32Serializer>();

        types.Add(0x7BC0, new ArraySerializer<object?>(any));
        // An array of uint belongs to this group, not to the bare number arrays, so its layout
        // differs from that of int[].
        types.Add(0xB91A, new ArraySerializer<uint>(Create<UIntSerializer>()));
        types.Add(0x8593, new ArraySerializer<(object?, object?)>(Pair(any, any)));
        types.Add(0x5701, new ArraySerializer<(object?, string)>(Pair(any, strings)));
        types.Add(0x093A, new ArraySerializer<(object?, int)>(Pair(any, ints)));
        types.Add(0x6ABB, new ArraySerializer<(object?, long)>(Pair(any, longs)));
        types.Add(0x161A, new ArraySerializer<(int, object?)>(Pair(ints, any)));
        types.Add(0x82E5, new ArraySerializer<(string, object?)>(Pair(strings, any)));
        types.Add(0x5839, new ArraySerializer<(long, object?)>(Pair(longs, any)));
        // The inner serializer is not added to the table. Dictionary<string, string> already
        // belongs to the reader under 0x7015, and a second Add for that type would throw.
        types.Add(0xCA37, new ArraySerializer<Dictionary<string, string>>(new DictionarySerializer<string, string>(strings, strings)));

        types.Add(0x3B2B, new ListSerializer<object?>(any));

        // This one takes no element serializer: it reads each value with ReadGeneric, and a stored
        // null is accepted because object allows it.
        types.Add(0x9B83, new HashSetSerializer<object?>());

        types.Add(0x9C34, new ListPooledSerializer<RecyclableArray<byte>>(new RecyclableArraySerializer<byte>(bytes)));

        types.Add(0x1B27, new DictionarySerializer<string, object?>(strings, any));
        types.Add(0x4D54, new DictionarySerializer<int, object?>(ints, any));
        types.Add(0x8B33, new DictionarySerializer<long, object?>(longs, any));
        // The exclamation mark only quiets the nullability check, since keys are declared
        // non-null; the instance is the same.
        types.Add(0xF155, new DictionarySerializer<object, object?>(any!, any));
        types.Add(0x59EB, new DictionarySerializer<long, Color32>(longs, colors));
        // Byte values are handled here and not beside the other string-keyed dictionaries, whose
        // entries carry no type codes.
        types.Add(0x84FE, new DictionarySerializer<string, byte>(strings, bytes));

        // All but the last of these pairs have an object on at least one side; pairs of plain
        // values are in AddPrimitiveCollections.
        types.Add(0xB66E, new TupleSerializer<object?, object?>(any, any));
        types.Add(0x0B5C, new TupleSerializer<object?, string>(any, strings));
        types.Add(0x3C3B, new TupleSerializer<object?, int>(any, ints));
        types.Add(0x09FC, new TupleSerializer<object?, long>(any, longs));
        types.Add(0xB7E1, new TupleSerializer<object?, bool>(any, bools));
        types.Add(0x011B, new TupleSerializer<int, object?>(ints, any));
        types.Add(0xE040, new TupleSerializer<string, object?>(strings, any));
        types.Add(0x3EFA, new TupleSerializer<long, object?>(longs, any));
        types.Add(0xB3F5, new TupleSerializer<bool, object?>(bools, any));
        // The two array serializers serve this tuple only. The table's own reader for long[] is
        // the one under 0xAA50.
        types.Add(0xA5EC, new TupleSerializer<long[], long[]>(new ArraySerializer<long>(longs), new ArraySerializer<long>(longs)));

        types.Add(0x9963, new RecyclableArraySerializer<object?>(any));
        types.Add(0x623A, new RecyclableArraySerializer<byte>(bytes));

        types.Add(0x4452, new ReactiveListSerializer<byte>(bytes));
        types.Add(0xFA74, new ReactiveListSerializer<bool>(bools));
        types.Add(0xF308, new ReactiveListSerializer<short>(Create<ShortSerializer>()));
        types.Add(0x078E, new ReactiveListSerializer<int>(ints));
        types.Add(0xD54F, new ReactiveListSerializer<long>(longs));
        types.Add(0xE952, new ReactiveListSerializer<float>(Create<FloatSerializer>()));
        types.Add(0x96A9, new ReactiveListSerializer<double>(Create<DoubleSerializer>()));
        types.Add(0xAA69, new ReactiveListSerializer<string>(strings));
        // Pair supplies an element serializer here without touching the table, where (int, long)
        // stays with the reader under 0x35AF.
        types.Add(0x6EE7, new ReactiveListSerializer<(int, long)>(Pair(ints, longs)));
        types.Add(0x9DF7, new ReactiveListSerializer<(string, int)>(Pair(strings, ints)));

        // The same key and value types as under 0x59EB, but in another container type, hence a
        // code and an entry of its own.
        types.Add(0x103B, new ReactiveDictionarySerializer<long, Color32>(longs, colors));
    }

    /// <summary>
    /// Exists for type inference, which C# offers for method calls but not for constructors:
    /// Pair(ints, longs) yields a TupleSerializer&lt;int, long&gt; without naming the types. Each
    /// call makes a new instance.
    /// </summary>
    private static TupleSerializer<T1, T2> Pair<T1, T2>(TypeSerializer<T1> first, TypeSerializer<T2> second) => new(first, second);
}
