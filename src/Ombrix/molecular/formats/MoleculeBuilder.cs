using Ombrix.Molecular.Database;

namespace Ombrix.Molecular.Formats;

/// <summary>
/// Puts the atoms of one model into residues and chains, in the order in which the file has them. Hetero residues of chain A
/// go to a chain "HA"; the first atom of a residue decides.
/// </summary>
sealed class MoleculeBuilder
{
    /// <summary>Residue numbers have four columns and start again after 9999. No chain counts down that far otherwise.</summary>
    const int RestartDrop = 5000;

    /// <summary>In a larger residue, names don't tell atoms apart.</summary>
    const int LargestWithLocations = 5000;

    readonly Data.Molecule _molecule = new();
    readonly Dictionary<string, ElementData> _elements = [];
    readonly Dictionary<(string name, bool isHet), Data.Chain> _chains = [];
    readonly Dictionary<ResidueKey, Data.Residue> _residues = [];
    ResidueKey _currentKey;
    Data.Residue? _current;

    /// <summary>The atoms of residues whose atoms aren't numbered upwards. In the others, none can be repeated.</summary>
    readonly Dictionary<Data.Residue, HashSet<AtomKey>> _unordered = [];

    /// <param name="round">How often the chain's numbers have started again.</param>
    /// <param name="guest">The name of a water or ligand that has the number of one of the chain's own residues, else empty.</param>
    readonly record struct ResidueKey(string chain, int number, string segment, int round, string guest = "");

    readonly record struct AtomKey(string name, int serial, Vector3 position)
    {
        public AtomKey(Data.Atom atom) : this(atom.name, atom.serial, atom.GetSciencePosition()) { }
    }

    /// <summary>The element of a symbol. An unknown one is logged once for the model, not for each of its atoms.</summary>
    public ElementData Element(string symbol)
    {
        if (!_elements.TryGetValue(symbol, out var element)) _elements[symbol] = element = ElementTable.get(symbol);
        return element;
    }

    /// <summary>Adds an atom, unless the file repeats it. Numbers may repeat in a large file; an atom in the same place is the same one.</summary>
    /// <param name="segment">Tells residues apart that share chain and number.</param>
    public void Add(Data.Atom atom, string chain, string residueName, int residueNumber, string segment)
    {
        var residue = Residue(atom, chain, residueName, residueNumber, segment);
        if (IsRepeated(atom, residue)) return;
        if (atom is { alts: "", occupancy: > 0 and < 1 }) TellLocationsApart(atom, residue);
        residue.Add(atom);
    }

    /// <summary>
    /// Some programs write alternate locations without their codes. They are known by their occupancies, which add
    /// up to one atom at most.
    /// </summary>
    static void TellLocationsApart(Data.Atom atom, Data.Residue residue)
    {
        if (residue.atoms.Count > LargestWithLocations) return;
        var others = residue.atoms.FindAll(other => other.name == atom.name);
        if (others.Count == 0 || !others.TrueForAll(other => other.occupancy > 0) || others.Sum(other => other.occupancy) + atom.occupancy > 1.01f) return;
        if (others[0].alts == "") others[0].alts = "A";
        atom.alts = ((char)('A' + others.Count)).ToString();
    }

    bool IsRepeated(Data.Atom atom, Data.Residue residue)
    {
        if (!_unordered.TryGetValue(residue, out var atoms))
        {
            if (residue.atoms is [] || residue.atoms[^1].serial < atom.serial) return false;
            _unordered[residue] = atoms = [.. residue.atoms.Select(known => new AtomKey(known))];
        }
        return !atoms.Add(new(atom));
    }

    /// <summary>Null when no atom was added.</summary>
    public Data.Molecule? Finish() => _molecule.chains.Count > 0 ? _molecule : null;

    Data.Residue Residue(Data.Atom atom, string chain, string name, int number, string segment)
    {
        int round = _currentKey.round;
        if (_current != null && _currentKey.chain == chain && _currentKey.number - number > RestartDrop) round++;
        var key = new ResidueKey(chain, number, segment, round);
        if (_current != null && key == _currentKey && !IsGuest(atom, name, _current)) return _current;

        if (_residues.TryGetValue(key, out var residue) && IsGuest(atom, name, residue))
        {
            key = key with { guest = name };
            _residues.TryGetValue(key, out residue);
        }
        if (residue == null)
        {
            _residues[key] = residue = new Data.Residue(name) { serial = number };
            Chain(chain, atom.isHet).Add(residue);
        }
        (_currentKey, _current) = (key, residue);
        return residue;
    }

    // Residues that differ in their names alone are one: another amino acid stands there in some of the crystal's cells.
    static bool IsGuest(Data.Atom atom, string name, Data.Residue residue) => residue.name != name && residue.atoms[0].isHet != atom.isHet;

    // The hetero chain of A and a chain that the file itself calls HA are two.
    Data.Chain Chain(string name, bool isHet)
    {
        if (!_chains.TryGetValue((name, isHet), out var chain))
        {
            _chains[(name, isHet)] = chain = new Data.Chain { name = isHet ? "H" + name : name };
            _molecule.Add(chain);
        }
        return chain;
    }
}
