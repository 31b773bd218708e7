using Ombrix.Molecular.Interactive.Renderer;
using Ombrix.Molecular.Volumetric;

namespace Ombrix.Molecular.Structure.Data;

/// <summary>
/// A structure as files hold it, from which the shared workspace is filled: its frames, each with chains,
/// residues and atoms. The tree has no locks; one thread at a time builds or reads it.
/// </summary>
public sealed class Complex(Dictionary<string, string>? remarksData = null) : Base
{
    readonly List<(Volume volume, VolumeViewer.Properties? properties)> _Volumes = [];

    public string name = "";
    /// <summary>Tells complexes of the same name apart; the upload makes a fresh one unless <see cref="maintainIndexTag"/> is set.</summary>
    public int indexTag;
    /// <summary>What follows the name of a complex that was split off another.</summary>
    public string splitTag = "";
    public bool maintainIndexTag;

    /// <summary>The file's header by record name or remark number; several lines are joined by "\n".</summary>
    public readonly Dictionary<string, string> remarks = remarksData ?? [];
    /// <summary>The frames: models of a file or steps of a trajectory.</summary>
    public readonly List<Molecule> molecules = [];
    public readonly Meta.Complex meta = new();

    public List<Molecule> GetMolecules() => molecules;

    public void Add(Molecule molecule)
    {
        if (molecule.complex != null) return;
        molecules.Add(molecule);
        molecule.complex = this;
    }

    public void Remove(Molecule molecule)
    {
        if (molecule.complex != this) return;
        molecules.Remove(molecule);
        molecule.complex = null;
    }

    public List<(Volume volume, VolumeViewer.Properties? properties)> GetVolumes() => _Volumes;

    public void AddVolume(Volume volume, VolumeViewer.Properties? properties = null) => _Volumes.Add((volume, properties));

    public void AddVolume((Volume volume, VolumeViewer.Properties? properties) volume) => _Volumes.Add(volume);
}
