using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// Turns aromatic bonds into alternating single and double ones. Every atom that needs a double bond is paired with a
/// neighbour. Where one is left over, a nitrogen makes up for it: one that can have a hydrogen which the file leaves
/// out goes without, as in histidine, or one with three bonds takes a fourth and a charge, as in pyridinium.
/// </summary>
/// <param name="aromaticBonds">Every bond of the graph that is aromatic.</param>
sealed partial class Kekulization(BondGraph graph, IReadOnlyCollection<Data.Bond> aromaticBonds)
{
    const int None = -1;

    /// <summary>The atoms that need a double bond or could take one, in the order of the tree. The other arrays follow them.</summary>
    Data.Atom[] _System = [];
    /// <summary>The atoms of the system to which an aromatic bond leads.</summary>
    int[][] _Neighbors = [];
    /// <summary>The atom at the other end of the double bond. A nitrogen with three bonds, which needs none, is its own partner.</summary>
    int[] _Partner = [];

    public void Kekulize()
    {
        FindSystem();
        if (!Greedy()) Backtrack();
    }

    /// <summary>Writes the double bonds found. What else is aromatic becomes single.</summary>
    public void AssignBonds()
    {
        for (int i = 0; i < _System.Length; i++)
        {
            if (_Partner[i] == None || _Partner[i] == i) continue;
            Reading.GetBond(_System[i], _System[_Partner[i]])!.kind = Data.Bond.Kind.CovalentDouble;
        }
        foreach (var bond in aromaticBonds)
            if (bond.kind == Data.Bond.Kind.Aromatic) bond.kind = Data.Bond.Kind.CovalentSingle;
    }

    void FindSystem()
    {
        int[] numbers = new int[graph.Atoms.Length];
        Array.Fill(numbers, None);
        _System = [.. aromaticBonds.SelectMany(bond => new[] { graph.NumberOf(bond.atom1), graph.NumberOf(bond.atom2) })
            .Distinct().Order().Select(number => graph.Atoms[number]).Where(CanTakeDoubleBond)];
        for (int i = 0; i < _System.Length; i++) numbers[graph.NumberOf(_System[i])] = i;

        _Neighbors = Array.ConvertAll(_System, atom => atom.bonds
            .Where(bond => bond.kind == Data.Bond.Kind.Aromatic)
            .Select(bond => numbers[graph.NumberOf(bond.GetOtherAtom(atom))])
            .Where(neighbor => neighbor != None).ToArray());
        _Partner = [.. _System.Select((atom, i) => CanBeCation(atom) ? i : None)];
    }

    static bool CanTakeDoubleBond(Data.Atom atom) =>
        !atom.bonds.Exists(bond => bond.kind is Data.Bond.Kind.CovalentDouble or Data.Bond.Kind.CovalentTriple)
        && (CanBeCation(atom) || NeedsDoubleBond(atom));

    static bool CanBeCation(Data.Atom atom) => atom is { element.atomicNumber: 7, formalCharge: 0, bonds.Count: 3 };

    /// <summary>Whether an atom without a double bond needs one, as its bonds, element and charge tell.</summary>
    static bool NeedsDoubleBond(Data.Atom atom)
    {
        // A charged nitrogen can have one bond more.
        bool isCation = atom.formalCharge == 1 && atom.element.group == 15;
        if (Valence.ComputeValence(atom) >= atom.element.valence + (isCation ? 1 : 0)) return false;

        int degree = atom.bonds.Count;
        return (atom.element.atomicNumber, atom.formalCharge) switch
        {
            (5 or 7 or 15 or 33 or 51 or 83, 0) => degree is not (3 or >= 5),
            (5 or 7 or 15 or 33 or 51 or 83, -1) => degree != 2,
            (5 or 7 or 15 or 33 or 51 or 83, 1) => degree < 4,
            (6, 1 or -1) => degree != 3,
            (8 or 16 or 34 or 52, 0) => degree is not (2 or 4 or >= 6),
            (8 or 16 or 34 or 52, 1 or -1) => degree is not (3 or 5 or >= 7),
            _ => true,
        };
    }

    /// <summary>Pairs atom after atom, those with a single choice first. True when each has a double bond in the end.</summary>
    bool Greedy()
    {
        int[] choices = Array.ConvertAll(_Neighbors, neighbors => neighbors.Length);
        var pending = new Stack<int>(Enumerable.Range(0, choices.Length).Where(atom => choices[atom] == 1));

        for (int next = 0; pending.Count > 0 || next < _System.Length;)
        {
            int atom = pending.TryPop(out int hasOneChoice) ? hasOneChoice : next++;
            if (_Partner[atom] != None || FreeNeighbor(atom) is var partner && partner == None) continue;
            Pair(atom, partner);
            foreach (int neighbor in _Neighbors[atom].Concat(_Neighbors[partner]))
                if (--choices[neighbor] == 1) pending.Push(neighbor);
        }
        return !_Partner.Contains(None);
    }

    int FreeNeighbor(int atom)
    {
        foreach (int neighbor in _Neighbors[atom])
            if (_Partner[neighbor] == None) return neighbor;
        return None;
    }

    void Pair(int a, int b) => (_Partner[a], _Partner[b]) = (b, a);
}
