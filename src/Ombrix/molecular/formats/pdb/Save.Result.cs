namespace Ombrix.Molecular.Formats.PDB;

public static partial class Save
{
    /// <summary>
    /// What was written, by serial number. Numbers start again with each model, whose atoms then take the place of those before.
    /// Beyond 99,999 they go on here, while the file has no room and starts again at 1.
    /// </summary>
    public sealed class Result
    {
        public Dictionary<int, Data.Atom> SavedAtoms { get; } = [];
        /// <summary>The atoms left out as alternate locations, by location and by the number of the atom written before.</summary>
        public Dictionary<string, Dictionary<int, Data.Atom>> AltAtoms { get; } = [];
        public List<SavedBond> SavedBonds { get; } = [];

        public readonly record struct SavedBond(int Serial1, int Serial2, Data.Bond Bond);
    }
}
