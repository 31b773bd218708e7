namespace Ombrix.Molecular.Formats;

/// <summary>
/// Sorts the atoms of one model into residues and chains, which stand in the order in which the file first names them.
/// Hetero residues get chains of their own: those of chain A stand in chain "HA".
/// </summary>
sealed class MoleculeBuilder
{
    readonly Dictionary<(string chain, int serial, string part), Data.Residue> _residues = [];
    readonly Dictionary<(string chain, bool isHet), Data.Chain> _chains = [];

    (string chain, int serial, string part) _lastKey;
    Data.Residue? _lastResidue;

    int _highestSerial = int.MinValue;
    HashSet<(Data.Residue residue, int serial, string name, Vector3 position)>? _seen;

    public readonly Data.Molecule molecule = new();

    /// <summary>The residue with this number, made when it is new.</summary>
    /// <param name="part">Tells residues apart that share chain and number, such as the segment.</param>
    /// <param name="isHet">Decides the chain of a new residue; later atoms follow its first one.</param>
    public Data.Residue Residue(string chain, int serial, string part, string code, bool isHet)
    {
        var key = (chain, serial, part);
        if (_lastResidue != null && key == _lastKey) return _lastResidue;

        if (!_residues.TryGetValue(key, out var residue))
        {
            _residues[key] = residue = new Data.Residue(code) { serial = serial };
            Chain(chain, isHet).Add(residue);
        }
        (_lastKey, _lastResidue) = (key, residue);
        return residue;
    }

    /// <summary>Adds the atom unless the file repeats it: same residue, serial number, name and position.</summary>
    public void Add(Data.Residue residue, Data.Atom atom)
    {
        // While serials only rise, none repeats. Files with more atoms than their columns can count start again.
        if (atom.serial > _highestSerial) _highestSerial = atom.serial;
        else _seen ??= [.. from chain in molecule.chains from r in chain.residues from a in r.atoms select Identity(r, a)];

        if (_seen == null || _seen.Add(Identity(residue, atom))) residue.Add(atom);
    }

    static (Data.Residue, int, string, Vector3) Identity(Data.Residue residue, Data.Atom atom) =>
        (residue, atom.serial, atom.name, atom.GetSciencePosition());

    Data.Chain Chain(string name, bool isHet)
    {
        if (_chains.TryGetValue((name, isHet), out var chain)) return chain;
        _chains[(name, isHet)] = chain = new Data.Chain { name = isHet ? "H" + name : name };
        molecule.Add(chain);
        return chain;
    }
}
