namespace Ombrix.Molecular.Formats.PQR;

/// <summary>What a PQR file says: atoms with a partial charge and a radius.</summary>
public sealed class Content : RecordContent
{
    public readonly List<AtomRecord> Atoms = [];

    public override int AtomCount => Atoms.Count;

    public sealed class AtomRecord
    {
        public string Type => IsHetAtom ? "HETATM" : "ATOM";
        /// <summary>The 0-based line in the file.</summary>
        public int LineNumber;
        public string AtomName = "", ResidueName = "", ChainIdentifier = "";
        public int AtomSerialNumber, ResidueSerialNumber, ModelNumber;
        public float AtomX, AtomY, AtomZ, Charge, Radius;
        public bool IsHetAtom;
    }
}
