using Ombrix.Molecular.Database;

namespace Ombrix.Molecular.Structure.Data;

/// <summary>
/// An atom. Structures have hundreds of thousands, so what most atoms don't need is made on first use:
/// their lists, atom types and display record.
/// </summary>
public sealed class Atom : Base
{
    List<Bond>? _bonds;
    List<Interaction>? _interactions;
    Dictionary<string, string>? _atomType;
    Meta.Atom? _meta;
    Vector3 _SciencePosition;

    public Residue? residue { get; internal set; }
    /// <summary>The element's record; a blank one for an unknown element.</summary>
    public ElementData element;
    /// <summary>The number that the file gives.</summary>
    public int serial;
    public string name = "?";
    /// <summary>The alternate-location indicator.</summary>
    public string? alts;
    public float occupancy = 1;
    public float bfactor;
    public int formalCharge;
    public float partialCharge;
    /// <summary>Whether the atom came from a hetero record.</summary>
    public bool isHet;
    public bool acceptor, donor;
    /// <summary>The atom's state in every conformer, when its molecule has conformers.</summary>
    public Conformer.Atom? conformer;

    /// <summary>Every bond that ends at this atom.</summary>
    public List<Bond> bonds => _bonds ??= [];
    /// <summary>Every interaction that this atom takes part in.</summary>
    public List<Interaction> interactions => _interactions ??= [];
    /// <summary>Type names by category, such as "IDATM".</summary>
    public Dictionary<string, string> AtomType => _atomType ??= [];
    public Meta.Atom meta => _meta ??= new();
    /// <summary>Whether anything has asked for the display record. Until then it holds its defaults.</summary>
    public bool hasMeta => _meta != null;

    public Atom() : this(0) { }
    public Atom(int atomicNumber) : this(ElementTable.get(atomicNumber)) { }
    public Atom(string atomicString) : this(ElementTable.get(atomicString)) { }
    public Atom(ElementData elementData) => element = elementData;

    public Residue? GetResidue() => residue;
    public List<Bond> GetBonds() => bonds;
    public List<Interaction> GetInteractions() => interactions;

    public ElementData GetElement() => element;
    public void SetElement(int atomicNumber) => element = ElementTable.get(atomicNumber);
    public void SetElement(string atomicString) => element = ElementTable.get(atomicString);
    public void SetElement(ElementData elementData) => element = elementData;

    public string GetAtomType(string category) => AtomType[category];
    public void SetAtomType(string category, string value) => AtomType[category] = value;

    /// <summary>The position in the file's frame: right-handed, in ångström.</summary>
    public Vector3 GetSciencePosition() => _SciencePosition;
    public void SetSciencePosition(Vector3 pos) => _SciencePosition = pos;

    /// <summary>The position in the scene's frame, which mirrors x.</summary>
    public Vector3 GetScenicPosition() => _SciencePosition.FlipX();
    public void SetScenicPosition(Vector3 pos) => _SciencePosition = pos.FlipX();

    /// <summary>The position in the file's frame after a transform that is given in the scene's frame.</summary>
    public Vector3 GetSciencePositionTransformed(Matrix4x4 matrix) => Vector3.Transform(GetScenicPosition(), matrix).FlipX();
}
