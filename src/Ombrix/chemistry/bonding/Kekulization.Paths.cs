using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

// What is left over by the first pairing. From such an atom one can follow bonds that are single and double in turn and
// swap them all: then the atom at the far end is left over instead, or two left-over atoms are gone at once.
// On an odd ring the way can go round either side. The search treats such a ring as a single atom, its base, so that it
// passes each bond only a few times (Edmonds' blossom algorithm).
partial class Kekulization
{
    /// <summary>The atom before, on a way that comes in over a single bond.</summary>
    int[] _Previous = [];
    int[] _Base = [];
    /// <summary>Atoms that would be left over by a swap: the way to them ends with a double bond.</summary>
    readonly List<int> _Ends = [];
    bool[] _IsEnd = [];
    /// <summary>All atoms that the search has seen.</summary>
    readonly List<int> _Seen = [];

    void Backtrack()
    {
        _Previous = new int[_System.Length];
        Array.Fill(_Previous, None);
        _Base = [.. Enumerable.Range(0, _System.Length)];
        _IsEnd = new bool[_System.Length];

        for (int atom = 0; atom < _System.Length; atom++)
        {
            if (_Partner[atom] != None) continue;
            Resolve(atom);
            foreach (int seen in _Seen) (_Previous[seen], _Base[seen], _IsEnd[seen]) = (None, seen, false);
            _Seen.Clear();
            _Ends.Clear();
        }
    }

    /// <summary>
    /// Finds the left-over atom a partner. If there is none, leaves over the atom that can best do without a double
    /// bond, or gives one to a nitrogen that can be a cation.
    /// </summary>
    void Resolve(int start)
    {
        int cation = None;
        _Seen.Add(start);
        AddEnd(start);
        for (int i = 0; i < _Ends.Count; i++)
        {
            int atom = _Ends[i];
            foreach (int neighbor in _Neighbors[atom])
            {
                int partner = _Partner[neighbor];
                if (_Base[neighbor] == _Base[atom] || partner == atom) continue;
                if (_IsEnd[neighbor]) CloseOddRing(atom, neighbor);
                else if (_Previous[neighbor] == None)
                {
                    _Previous[neighbor] = atom;
                    _Seen.Add(neighbor);
                    if (partner == neighbor) cation = neighbor;
                    else if (partner != None)
                    {
                        _Seen.Add(partner);
                        AddEnd(partner);
                    }
                    else
                    {
                        Swap(neighbor);
                        return;
                    }
                }
            }
        }

        int spared = _Ends.MaxBy(end => (DoesWithout(_System[end]), end));
        if (cation != None && DoesWithout(_System[spared]) == 0) Swap(cation);
        else if (spared != start)
        {
            int last = _Partner[spared];
            _Partner[spared] = None;
            Swap(last);
        }
    }

    /// <summary>How well an atom can do without a double bond: a nitrogen that can have a hydrogen, best one beside a carbonyl.</summary>
    static int DoesWithout(Data.Atom atom) =>
        atom is { element.atomicNumber: 7, formalCharge: 0 } ? 1 + atom.bonds.Count(bond => Valence.IsSaturated(bond.GetOtherAtom(atom))) : 0;

    void AddEnd(int atom)
    {
        _IsEnd[atom] = true;
        _Ends.Add(atom);
    }

    /// <summary>Gives the atoms on the way to this one, and itself, their new partners.</summary>
    void Swap(int atom)
    {
        while (atom != None)
        {
            int previous = _Previous[atom], next = _Partner[previous];
            Pair(atom, previous);
            atom = next;
        }
    }

    /// <summary>The ways to two bonded ends form an odd ring from where they part. A way round it ends at each of its atoms.</summary>
    void CloseOddRing(int end1, int end2)
    {
        int root = CommonBase(end1, end2);
        var ring = new HashSet<int>();
        FollowBack(end1, end2, root, ring);
        FollowBack(end2, end1, root, ring);
        for (int i = 0; i < _Seen.Count; i++)
        {
            int atom = _Seen[i];
            if (!ring.Contains(_Base[atom])) continue;
            _Base[atom] = root;
            if (!_IsEnd[atom]) AddEnd(atom);
        }
    }

    int CommonBase(int end1, int end2)
    {
        var way = new HashSet<int>();
        for (int atom = _Base[end1]; way.Add(atom) && _Partner[atom] != None;) atom = _Base[_Previous[_Partner[atom]]];
        int common = _Base[end2];
        while (!way.Contains(common)) common = _Base[_Previous[_Partner[common]]];
        return common;
    }

    void FollowBack(int end, int next, int root, HashSet<int> ring)
    {
        while (_Base[end] != root)
        {
            int partner = _Partner[end];
            ring.Add(_Base[end]);
            ring.Add(_Base[partner]);
            _Previous[end] = next;
            (next, end) = (partner, _Previous[partner]);
        }
    }
}
