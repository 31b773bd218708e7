namespace Ombrix.Molecular.Formats;

/// <summary>What the writers of structure files have in common: which atoms to write, and what stands in the column of B-factors.</summary>
public abstract class SaveOptions
{
    public bool writeHydrogen = true;
    /// <summary>Writes bonds of hetero chains, where the format has bonds.</summary>
    public bool writeHetBonds = true;
    /// <summary>Ends each chain with a TER record, where the format has them.</summary>
    public bool writeTers = true;

    public bool replaceBfactorWithPartialCharge, replaceBfactorWithFormalCharge;
    /// <summary>Writes B-factors between 0 for the smallest and 1 for the largest of the complex.</summary>
    public bool scaleBfactor;
    /// <summary>The range of B-factors. A writer sets it when it scales them.</summary>
    public float maxBfactor = -1, minBfactor = -1;

    /// <summary>Writes only the chains in which the user has selected atoms.</summary>
    public bool exportSelectedChainsOnly;
    /// <summary>Writes a chain's residues only as long as their numbers follow each other.</summary>
    public bool terRecords;

    /// <summary>Writes only the frames in <see cref="onlyIncludeTheseFrames"/>, counted from 0; all of them when there is no list.</summary>
    public bool onlyIncludeSpecificFrames;
    public List<int>? onlyIncludeTheseFrames;
    public HashSet<Data.Atom>? onlySaveTheseAtoms;
}
