/*
 * Keeps three parallel arrays with one entry per conformer: existence, position in the file's
 * frame and the same position in the scene's frame. The constructor demands equal, non-zero
 * lengths.
 */
namespace Ombrix.Molecular.Structure.Data.Conformer;

/// <summary>Where an atom is, and whether it exists, in each conformer.</summary>
public sealed class Atom
{
    readonly bool[] _Exists;
    readonly Vector3[] _SciencePositions, _ScenicPositions;

    /// <summary>Takes the arrays as they are, without copying.</summary>
    public Atom(bool[] exists, Vector3[] sciencePositions, Vector3[] scenicPositions)
    {
        if (exists.Length == 0) throw new ArgumentException("Conformer has empty buffers");
        if (sciencePositions.Length != exists.Length || scenicPositions.Length != exists.Length)
            throw new ArgumentException("Conformer buffers must have the same size");
        (_Exists, _SciencePositions, _ScenicPositions) = (exists, sciencePositions, scenicPositions);
    }

    /// <summary>
    /// Copies all three arrays, so changing one atom's conformers leaves the other's alone.
    /// </summary>
    public Atom(Atom other) : this([.. other._Exists], [.. other._SciencePositions], [.. other._ScenicPositions]) { }

    /// <summary>
    /// The getters hand out the arrays themselves, so a write to one position array doesn't reach
    /// the other.
    /// </summary>
    public bool[] GetExists() => _Exists;
    public Vector3[] GetSciencePositions() => _SciencePositions;
    public Vector3[] GetScenicPositions() => _ScenicPositions;

    /// <summary>
    /// Writes both frames together: (1, 2, 3) is stored for the scene as (-1, 2, 3).
    /// </summary>
    public void SetSciencePosition(int conformer, Vector3 position)
    {
        _SciencePositions[conformer] = position;
        _ScenicPositions[conformer] = position.FlipX();
    }
}
