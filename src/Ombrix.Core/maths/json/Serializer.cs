using System.Text;

namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>
/// Writes plain values as JSON and reads them back: null, booleans, numbers, strings, arrays, lists, dictionaries and pairs.
/// An object comes back as a dictionary from string, an array as a list and any number as a double.
/// </summary>
public sealed class Serializer
{
    public static Serializer Instance { get; } = new();

    public string SerializeToString(object? obj)
    {
        var context = new ContextSerialization();
        context.WriteGeneric(obj);
        return context.ToString();
    }

    public byte[] SerializeToBytes(object? obj) => Encoding.UTF8.GetBytes(SerializeToString(obj));

    /// <summary>Reads the first value of the text as a T; what follows it is not looked at.</summary>
    /// <exception cref="FormatException">The text is no JSON.</exception>
    /// <exception cref="InvalidCastException">The value is of another kind than T.</exception>
    public T? DeserializeFromString<T>(string str)
    {
        object? root = new ContextDeserialization(str).ReadGeneric();
        return root is null ? default : (T)root;
    }

    public T? DeserializeFromBytes<T>(byte[] data) => DeserializeFromString<T>(Encoding.UTF8.GetString(data));
}
