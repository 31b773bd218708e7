using System.Collections.Frozen;

namespace Ombrix.Molecular.Database;

/// <summary>The known IDATM atom types, read on first use. Types are found in any letter case.</summary>
public static class IDATMTypeTable
{
    static readonly FrozenDictionary<string, IDATMData> s_AtomTypesByAtomType = PackagedTable.Read("AtomTypeInfoTable")
        .Select(row => new IDATMData
        {
            Type = row.Text(0),
            Geometry = Enum.Parse<IDATMData.EGeometry>(row.Text(1)),
            BondCount = row.Int(2),
            Description = row.Text(3),
        })
        .ToFrozenDictionary(type => type.Type!, StringComparer.OrdinalIgnoreCase);

    public static IDATMData Get(string atomType)
    {
        if (s_AtomTypesByAtomType.TryGetValue(atomType, out var type)) return type;
        Logs.debug("Unknown atom type", atomType.ToLowerInvariant());
        return IDATMData.Unknown;
    }

    /// <summary>The record of the atom's "IDATM" type. An atom that was not typed has the unknown one.</summary>
    public static IDATMData Get(Data.Atom atom) =>
        atom.AtomType.TryGetValue("IDATM", out string? name) && s_AtomTypesByAtomType.TryGetValue(name, out var type) ? type : IDATMData.Unknown;
}
