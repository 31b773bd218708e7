namespace Ombrix.Molecular.Structure.Extension;

/// <summary>Finds small rings around a single atom. Rings of a whole structure come from the ring finder of bond perception.</summary>
public static class Analysis
{
    public sealed class Ring
    {
        public readonly List<Data.Atom> Atoms = [];

        public void AddAtom(Data.Atom atom) => Atoms.Add(atom);

        public List<Data.Atom> GetAtoms() => Atoms;

        /// <summary>Fills the caller's list with the atom's neighbours on this ring.</summary>
        public void GetRingNeighbors(Data.Atom atom, List<Data.Atom> cacheList)
        {
            cacheList.Clear();
            foreach (var bond in atom.bonds)
                if (bond.GetOtherAtom(atom) is var neighbor && Atoms.Contains(neighbor) && !cacheList.Contains(neighbor))
                    cacheList.Add(neighbor);
        }
    }

    /// <summary>
    /// Whether the atom lies on a ring of at most maxDepth + 1 atoms. The rings found are appended; neighbours on a
    /// ring that the list holds already are not tried again.
    /// </summary>
    public static bool IsAtomInCycle(Data.Atom atom, List<Ring> rings, int maxDepth)
    {
        bool found = false;
        foreach (var bond in atom.bonds)
        {
            var neighbor = bond.GetOtherAtom(atom);
            if (rings.Exists(known => known.Atoms.Contains(neighbor))) continue;

            var ring = new Ring { Atoms = { atom, neighbor } };
            if (!IsAtomInCycleRecursion(atom, atom, neighbor, 1, maxDepth, ring)) continue;
            rings.Add(ring);
            found = true;
        }
        return found;
    }

    // The first way back in the order of the bonds wins. The walk refuses only to step straight back.
    static bool IsAtomInCycleRecursion(Data.Atom keyAtom, Data.Atom parentAtom, Data.Atom visitingAtom, int currDepth, int maxDepth, Ring ring)
    {
        if (currDepth > maxDepth) return false;
        foreach (var bond in visitingAtom.bonds)
        {
            var next = bond.GetOtherAtom(visitingAtom);
            if (next == parentAtom) continue;
            if (next == keyAtom) return true;
            if (!IsAtomInCycleRecursion(keyAtom, visitingAtom, next, currDepth + 1, maxDepth, ring)) continue;
            ring.AddAtom(next);
            return true;
        }
        return false;
    }
}
