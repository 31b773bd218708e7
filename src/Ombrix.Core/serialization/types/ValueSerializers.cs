namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

// The serializers of numbers, text and the engine's value types: all at version 0.

public sealed class ByteSerializer() : BlockSerializer<byte>("byte");
public sealed class ShortSerializer() : BlockSerializer<short>("short");
public sealed class IntSerializer() : BlockSerializer<int>("int");
public sealed class UIntSerializer() : BlockSerializer<uint>("uint");
public sealed class LongSerializer() : BlockSerializer<long>("long");
public sealed class FloatSerializer() : BlockSerializer<float>("float");
public sealed class DoubleSerializer() : BlockSerializer<double>("double");
public sealed class Vector2Serializer() : BlockSerializer<Vector2>("Vector2");
public sealed class Vector3Serializer() : BlockSerializer<Vector3>("Vector3");
public sealed class Vector4Serializer() : BlockSerializer<Vector4>("Vector4");
public sealed class QuaternionSerializer() : BlockSerializer<Quaternion>("Quaternion");
public sealed class ColorSerializer() : BlockSerializer<Color>("Color");

/// <summary>Centre, then size.</summary>
public sealed class BoundsSerializer() : BlockSerializer<Bounds>("Bounds");

public sealed class BoolSerializer() : LegacyTypeSerializer<bool>("bool")
{
    public override void Serialize(byte version, bool value, IContextSerialization context) => context.WriteBool(value);

    public override bool Deserialize(byte version, IContextDeserialization context) => context.ReadBool();

    public override void DeserializeAll(Span<bool> values, IContextDeserialization context)
    {
        var bytes = context.Take(values.Length);
        for (int i = 0; i < values.Length; i++) values[i] = bytes[i] != 0;
    }
}

/// <summary>One byte: only the characters up to U+00FF survive.</summary>
public sealed class CharSerializer() : LegacyTypeSerializer<char>("char")
{
    public override void Serialize(byte version, char value, IContextSerialization context) => context.WriteByte(unchecked((byte)value));

    public override char Deserialize(byte version, IContextDeserialization context) => (char)context.ReadByte();
}

/// <summary>Red in the highest byte of a uint32, so the bytes are a b g r. Blocks of colours hold them as r g b a.</summary>
public sealed class Color32Serializer() : LegacyTypeSerializer<Color32>("Color32")
{
    public override void Serialize(byte version, Color32 value, IContextSerialization context) =>
        context.WriteUnsignedInt((uint)(value.R << 24 | value.G << 16 | value.B << 8 | value.A));

    public override Color32 Deserialize(byte version, IContextDeserialization context)
    {
        uint rgba = context.ReadUnsignedInt();
        return new((byte)(rgba >> 24), (byte)(rgba >> 16), (byte)(rgba >> 8), (byte)rgba);
    }
}

/// <summary>
/// Row by row, of the matrix that multiplies column vectors: translation stands in the last column.
/// <see cref="Matrix4x4"/> multiplies row vectors, hence the transposition.
/// </summary>
public sealed class Matrix4x4Serializer() : LegacyTypeSerializer<Matrix4x4>("Matrix4x4")
{
    public override void Serialize(byte version, Matrix4x4 value, IContextSerialization context) =>
        context.WriteImage(Matrix4x4.Transpose(value));

    public override Matrix4x4 Deserialize(byte version, IContextDeserialization context) =>
        Matrix4x4.Transpose(context.ReadImage<Matrix4x4>());
}

/// <summary>No value and no bytes.</summary>
public sealed class NullSerializer() : LegacyTypeSerializer<object?>("NULL")
{
    public override void Serialize(byte version, object? value, IContextSerialization context) { }

    public override object? Deserialize(byte version, IContextDeserialization context) => null;
}
