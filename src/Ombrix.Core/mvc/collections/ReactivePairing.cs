namespace Ombrix.Core.Collections;

/// <summary>Pairs of left and right values, each in one pair at most, found from both sides.</summary>
public sealed class ReactivePairing<Left, Right> : IReactive where Left : notnull where Right : notnull
{
    private readonly Dictionary<Left, Right> _LeftToRight = [];
    private readonly Dictionary<Right, Left> _RightToLeft = [];
    private int _Version = -1;

    public int GetVersion() => _Version;
    public void SaveChanges() => _Version++;

    public Right GetRight(Left left) => _LeftToRight[left];
    public Left GetLeft(Right right) => _RightToLeft[right];

    /// <summary>Pairs the two, and parts them from whom they were paired with.</summary>
    public void Pair(Left left, Right right)
    {
        RemoveLeft(left);
        RemoveRight(right);
        _LeftToRight[left] = right;
        _RightToLeft[right] = left;
        _Version++;
    }

    public bool RemoveLeft(Left left)
    {
        if (!_LeftToRight.Remove(left, out var right)) return false;
        _RightToLeft.Remove(right);
        _Version++;
        return true;
    }

    public bool RemoveRight(Right right) => _RightToLeft.TryGetValue(right, out var left) && RemoveLeft(left);
}
