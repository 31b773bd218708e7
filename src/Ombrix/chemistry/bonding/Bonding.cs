using Ombrix.Molecular.Formats;
using Ombrix.Molecular.PatternMatching;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// Gives a structure its bonds and their orders from nothing but elements and positions. Bonds that it had before are
/// dropped: files mostly have none, or some that cannot be trusted.
/// </summary>
/// <param name="count">The number of atoms expected. Above two million, all bonds stay single.</param>
public sealed partial class Bonding(Data.Complex complex, int count)
{
    const int LargestWithOrders = 2_000_000;

    readonly HashSet<Data.Bond> _AromaticBonds = [];
    /// <summary>Bonds whose order is settled and not to be judged by their length.</summary>
    readonly HashSet<Data.Bond> _ChangedBonds = [];

    /// <summary>
    /// Runs on the caller's thread. It never throws: after a failure, the bonds found so far stay, and the failure is logged.
    /// </summary>
    public void ComputeSync(LoadProgress? progress = null)
    {
        try
        {
            Compute(progress);
        }
        catch (Exception e)
        {
            Logs.exceptionOnChannel("Computations", "An exception occured while computing bonds:", e);
        }
    }

    void Compute(LoadProgress? progress)
    {
        progress?.Invoke(0, "Connectivity");
        var locations = new AlternateLocations(complex);
        var connectivity = new Connectivity(complex, locations.AltAtoms);
        RemoveBonds();
        foreach (var (atom1, atom2) in connectivity.GetConnectionList()) atom1.residue!.Add(new Data.Bond(atom1, atom2));
        if (count > LargestWithOrders) return;

        progress?.Invoke(1 / 6f, "Find rings");
        var graph = new BondGraph(complex);
        var rings = RingFinder.FindRings(graph);

        progress?.Invoke(1 / 3f, "Find hybridization");
        var hybridization = new Hybridization(graph, rings);

        progress?.Invoke(0.5f, "Identify functional groups");
        IdentifyFunctionalGroups(hybridization);

        progress?.Invoke(2 / 3f, "Perceive aromaticity");
        if (PerceiveAromaticRings(rings, hybridization))
        {
            var kekulization = new Kekulization(graph, _AromaticBonds);
            kekulization.Kekulize();
            kekulization.AssignBonds();
        }

        progress?.Invoke(5 / 6f, "Assign bonds order");
        AssignBondOrder(graph, hybridization);
        ChargeCations(graph);
        locations.CopyBonds(complex);
    }

    // One by one, each would be searched for in the lists of its residue and atoms.
    void RemoveBonds()
    {
        foreach (var residue in Reading.GetResidues(complex))
        {
            foreach (var bond in residue.bonds) bond.residue = null;
            residue.bonds.Clear();
            foreach (var atom in residue.atoms) atom.bonds.Clear();
        }
    }

    /// <summary>Gives common functional groups their bond orders.</summary>
    void IdentifyFunctionalGroups(Hybridization hybridization)
    {
        var rules = new FunctionalGroupsRules(_ChangedBonds, hybridization);
        var match = new Match();
        // Residue by residue, as its atoms are still in the processor's cache when the next pattern passes over them.
        foreach (var residue in Reading.GetResidues(complex))
            foreach (var pattern in FunctionalGroups.BondingFunctionalGroupPatterns)
                foreach (var atom in residue.atoms)
                    if (atom.element.atomicNumber == (int)pattern.FirstType) pattern.MatchAtom(atom, match, rules);
    }
}
