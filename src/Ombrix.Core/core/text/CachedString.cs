namespace Ombrix.Core;

/// <summary>A name kept with the low 16 bits of its name hash.</summary>
public sealed class CachedString(string name)
{
    private readonly string _Name = name;
    private readonly ushort _Hashcode = unchecked((ushort)name.GetOmbrixHashCode());

    public string GetName() => _Name;
    public ushort GetHash16() => _Hashcode;
    public override string ToString() => _Name;
}
