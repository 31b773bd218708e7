using Ombrix.Maths.Serializers.BinarySerializer;

namespace Ombrix.Maths;

/// <summary>Plain and engine values as bytes, for storing only: as JSON, or in a binary form that names every type and member.</summary>
public static class Serialization
{
    public enum Type
    {
        Binary = 0,
        Json = 1,
        /// <summary>Has no form of its own and gives the binary one.</summary>
        MsgPack = 2,
        /// <summary>Has no form of its own and gives the binary one.</summary>
        Xml = 3,
    }

    public static byte[] Serialize(object? obj, Type type) => type == Type.Json ? SerializeJson(obj) : SerializeBinary(obj);

    public static byte[] SerializeJson(object? obj) => Serializers.JsonSerializer.Serializer.Instance.SerializeToBytes(obj);

    public static byte[] SerializeBinary(object? obj)
    {
        using var stream = new IO.MemoryStream();
        using var writer = new IO.BinaryWriter(stream);
        MemberWriter.Write(writer, obj);
        return stream.ToArray();
    }
}
