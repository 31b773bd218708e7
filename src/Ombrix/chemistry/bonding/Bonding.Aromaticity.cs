using Ombrix.Molecular.PatternMatching;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

// Which rings are aromatic. The files leave out hydrogens and charges, so the count of electrons leaves room for both.
partial class Bonding
{
    const int Carbon = 6, Nitrogen = 7, Oxygen = 8;

    /// <summary>In ångström. From one aromatic ring into the next, bonds are longer.</summary>
    const float LongestDoubleBondOutOfRing = 1.37f;

    static readonly Rules s_IgnoreBondKind = new FunctionalGroupsRulesIgnoreBondKind();
    static readonly Rules s_AromaticAsSingle = new AromaticAsSingleRules();

    /// <summary>Marks the aromatic rings and their bonds. False when there is none.</summary>
    bool PerceiveAromaticRings(List<Ring> rings, Hybridization hybridization)
    {
        var ambiguous = new List<Data.Atom>();
        bool found = false;
        foreach (var ring in rings)
        {
            if (ring.Length is < 5 or > 7 || !ring.HasAromaticShape() || !HasAromaticAtoms(hybridization, ring, ambiguous)) continue;

            TryResolveAmbiguousAtomsWithNeighbors(ambiguous);
            if (!TryRetypingAmbiguousAtoms(ring, ambiguous)) continue;

            ring.SetPotentiallyAromatic();
            ring.SortAndProcessBonds();
            _AromaticBonds.UnionWith(ring.GetBonds());
            found = true;
        }
        if (found) JoinRingsOverBridges();
        return found;
    }

    /// <summary>
    /// Whether every atom of the ring could take part in an aromatic system, whatever the bond orders. Gathers those
    /// whose share of electrons depends on their surroundings.
    /// </summary>
    static bool HasAromaticAtoms(Hybridization hybridization, Ring ring, List<Data.Atom> ambiguous)
    {
        ambiguous.Clear();
        foreach (var atom in ring.GetAtoms())
        {
            if (hybridization.GetHybridization(atom) != Hybridization.EHybridization.SP2) return false;
            if (ContributorOf(atom, s_IgnoreBondKind) is not { } contributor || HasDoubleBondOutOf(ring, atom)) return false;
            if (contributor.ambiguous) ambiguous.Add(atom);
        }
        return true;
    }

    /// <summary>Whether the atom shares a double bond with a carbon outside of the ring, as in the chromophore of fluorescent proteins.</summary>
    static bool HasDoubleBondOutOf(Ring ring, Data.Atom atom) =>
        atom.element.atomicNumber == Carbon
        && atom.bonds.Exists(bond => bond.GetOtherAtom(atom) is { element.atomicNumber: Carbon } other && !ring.Contains(other)
            && Vector3.Distance(atom.GetSciencePosition(), other.GetSciencePosition()) < LongestDoubleBondOutOfRing);

    static (int electrons, bool ambiguous)? ContributorOf(Data.Atom atom, Rules rules)
    {
        var match = new Match();
        foreach (var (pattern, electrons, ambiguous) in FunctionalGroups.AromaticRingsHuckelContributors)
            if ((int)pattern.FirstType == atom.element.atomicNumber && pattern.MatchAtom(atom, match, rules)) return (electrons, ambiguous);
        return null;
    }

    /// <summary>
    /// Gives carbons their carbonyl where the bond is short enough, as in quinones, or where no other neighbour has a
    /// valence free.
    /// </summary>
    static void TryResolveAmbiguousAtomsWithNeighbors(List<Data.Atom> ambiguous)
    {
        foreach (var atom in ambiguous)
            if (BondToOxygen(atom) is { kind: Data.Bond.Kind.CovalentSingle } oxygen
                && (IsDouble(oxygen) || atom.bonds.TrueForAll(bond => bond == oxygen || Valence.IsSaturated(bond.GetOtherAtom(atom)))))
                oxygen.kind = Data.Bond.Kind.CovalentDouble;
    }

    /// <summary>
    /// Whether the ring has 4n + 2 electrons, or has them once an oxygen takes a double bond, a nitrogen its missing
    /// hydrogen or a nitrogen a charge.
    /// </summary>
    static bool TryRetypingAmbiguousAtoms(Ring ring, List<Data.Atom> ambiguous)
    {
        int electrons = ring.GetAtoms().Sum(CountElectrons);
        if (electrons % 4 == 3 && ambiguous.FindLast(atom => atom.element.atomicNumber == Carbon) is { } carbon
            && BondToOxygen(carbon) is { kind: Data.Bond.Kind.CovalentSingle } oxygen)
        {
            oxygen.kind = Data.Bond.Kind.CovalentDouble;
            electrons--;
        }
        return (electrons % 4) switch
        {
            1 => ring.GetAtoms().Any(atom => atom is { element.atomicNumber: Nitrogen, bonds.Count: 2 } && CountElectrons(atom) == 1),
            2 => true,
            3 => ring.GetAtoms().Any(atom => atom is { element.atomicNumber: Nitrogen, bonds.Count: 3 } && CountElectrons(atom) == 2),
            _ => false,
        };
    }

    static Data.Bond? BondToOxygen(Data.Atom atom) =>
        atom.element.atomicNumber == Carbon ? atom.bonds.Find(bond => IsTerminalOxygen(bond.GetOtherAtom(atom))) : null;

    /// <summary>The electrons that an atom gives to a ring, by the bond orders known so far.</summary>
    static int CountElectrons(Data.Atom atom)
    {
        // As in pyridine; where no neighbour has a valence free for a double bond, a hydrogen is missing and the pair counts.
        if (atom is { element.atomicNumber: Nitrogen, bonds.Count: 2 })
            return atom.bonds.TrueForAll(bond => Valence.IsSaturated(bond.GetOtherAtom(atom))) ? 2 : 1;

        // A cation has no pair to give, and of two rings that share a nitrogen only the first gets its pair.
        if (atom is { element.atomicNumber: Nitrogen, bonds.Count: 3 }
            && (atom.formalCharge == 1 || atom.bonds.Exists(bond => bond.kind == Data.Bond.Kind.Aromatic))) return 1;

        return ContributorOf(atom, s_AromaticAsSingle)?.electrons ?? 0;
    }
}
