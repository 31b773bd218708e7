namespace Ombrix.Molecular.Formats.PDB;

public static partial class Save
{
    public sealed class Options : SaveOptions
    {
        /// <summary>Writes the bonds of every chain, not of hetero chains alone.</summary>
        public bool writeBonds;
        /// <summary>Of atoms with alternate locations, writes only the first one.</summary>
        public bool PrimaryConformationOnly;
        /// <summary>With <see cref="SaveOptions.onlyIncludeSpecificFrames"/>, the one frame to write, counted from 0; -1 for no such limit.</summary>
        public int onlyIncludeSpecificFrameNumber = -1;
    }
}
