namespace Ombrix.Molecular.PatternMatching;

/// <summary>
/// Decides which bonds a pattern may walk, and follows the search: it can note what it saw and is told when the
/// search steps back. These rules compare bond kinds and note nothing.
/// </summary>
public class Rules
{
    /// <summary>What a rule set needs to return to an earlier point of the search.</summary>
    public class StateSave;

    /// <summary>Called before each attempt to match a pattern at an atom.</summary>
    public virtual void OnStart() { }

    public virtual bool BondMatch(ANode.EBondType expected, Data.Bond nextBond) =>
        expected == ANode.EBondType.Any || (int)expected == (int)nextBond.kind;

    public virtual StateSave? SaveState() => null;

    public virtual void RestoreState(StateSave? state) { }

    /// <summary>Called after a complete match.</summary>
    public virtual void OnMatch() { }
}
