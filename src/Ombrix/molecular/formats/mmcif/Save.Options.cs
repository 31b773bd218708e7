namespace Ombrix.Molecular.Formats.MMCIF;

partial class Save
{
    public sealed class Options : SaveOptions;

    /// <summary>Which atoms were written, in the file's order.</summary>
    public sealed class Results
    {
        public readonly List<SavedAtom> savedAtoms = [];

        /// <param name="serial">The number in the file.</param>
        /// <param name="position">Where the atom was, in the file's frame.</param>
        public readonly record struct SavedAtom(int serial, Data.Atom atom, Vector3 position, int modelNumber);
    }
}
