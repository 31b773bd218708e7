namespace Ombrix.Serialization.CrossSerializer;

/// <summary>The readers of the older format, by the codes that stand in it and by the types they read.</summary>
public sealed class LegacyTypes
{
    private readonly ILegacyTypeSerializer?[] _byCode = new ILegacyTypeSerializer?[1 << 16];
    private readonly Dictionary<Type, ILegacyTypeSerializer> _byType = [];

    public void Add(ushort code, ILegacyTypeSerializer serializer)
    {
        AddAlias(code, serializer);
        _byType.Add(serializer.SerializedType(), serializer);
    }

    /// <summary>Adds the shared instance of a serializer class.</summary>
    public void Add<T>(ushort code) where T : TypeSerializerBase, ILegacyTypeSerializer, new() => Add(code, TypeSerializerBase.Create<T>());

    /// <summary>A further code under which a type was once stored.</summary>
    public void AddAlias(ushort code, ILegacyTypeSerializer serializer)
    {
        if (_byCode[code] is { } taken)
            throw new InvalidOperationException($"The legacy code {code:X4} already stands for {taken.SerializedType()}.");
        _byCode[code] = serializer;
    }

    internal ILegacyTypeSerializer? Find(ushort code) => _byCode[code];

    internal ILegacyTypeSerializer? Find(Type type) => _byType.GetValueOrDefault(type);
}
