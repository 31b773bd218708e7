using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

// Carbons that link two aromatic rings closely, as in heme. Only together do the rings and their bridges have enough
// double bonds for all, so the bridges count as aromatic too.
partial class Bonding
{
    /// <summary>Between a double and a single bond of two carbons, in ångström.</summary>
    const float LongestBridge = 1.45f;

    void JoinRingsOverBridges()
    {
        var bridges = from bond in _AromaticBonds
                      from atom in new[] { bond.atom1, bond.atom2 }
                      from link in atom.bonds
                      let bridge = link.GetOtherAtom(atom)
                      where IsBridge(bridge)
                      select bridge;
        foreach (var link in bridges.Distinct().SelectMany(bridge => bridge.bonds.Where(link => IsLink(link, bridge))).ToList())
        {
            link.kind = Data.Bond.Kind.Aromatic;
            _AromaticBonds.Add(link);
        }
    }

    bool IsBridge(Data.Atom atom) =>
        atom.element.atomicNumber == Carbon && Reading.CountBondedHeavyAtoms(atom) == 2 && !atom.bonds.Exists(IsSettled)
        && atom.bonds.Count(link => IsLink(link, atom)) == 2;

    /// <summary>Whether the bond leads from the bridge to an aromatic ring and is shorter than a single one.</summary>
    bool IsLink(Data.Bond bond, Data.Atom bridge) =>
        bond.GetOtherAtom(bridge) is { element.atomicNumber: Carbon } end && end.bonds.Exists(_AromaticBonds.Contains)
        && Vector3.Distance(bridge.GetSciencePosition(), end.GetSciencePosition()) < LongestBridge;
}
