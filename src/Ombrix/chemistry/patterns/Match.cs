namespace Ombrix.Molecular.PatternMatching;

/// <summary>The atoms that a pattern matched, in the order of its nodes.</summary>
public class Match
{
    readonly List<Data.Atom> _Atoms = [];

    public IReadOnlyList<Data.Atom> Atoms => _Atoms;

    public virtual int SaveState() => _Atoms.Count;

    /// <summary>Drops the atoms matched since the state was saved.</summary>
    public virtual void RestoreState(int count) => _Atoms.RemoveRange(count, _Atoms.Count - count);

    public void PushAtom(Data.Atom atom) => _Atoms.Add(atom);

    public void PopAtom() => _Atoms.RemoveAt(_Atoms.Count - 1);
}
