using System.Text;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>A byte count (uint32) and the text in UTF-8. An absent text is written as an empty one.</summary>
public sealed class StringSerializer() : LegacyTypeSerializer<string>("string")
{
    public override void Serialize(byte version, string? value, IContextSerialization context)
    {
        int count = Encoding.UTF8.GetByteCount(value ?? "");
        context.WriteUnsignedInt((uint)count);
        Encoding.UTF8.GetBytes(value, context.Reserve(count));
    }

    public override string Deserialize(byte version, IContextDeserialization context) =>
        Encoding.UTF8.GetString(context.Take(context.ReadUnsignedInt()));

    /// <summary>The older format wrote one byte a character, and a negative count for an absent text.</summary>
    public override string? DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleInteger();
        return count < 0 ? null : Encoding.Latin1.GetString(context.Take(count));
    }
}
