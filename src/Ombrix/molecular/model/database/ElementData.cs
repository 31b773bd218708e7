using Scenic;

namespace Ombrix.Molecular.Database;

/// <summary>
/// What is known of a chemical element. Radii are in picometres. Atoms share their element's record, so it never changes.
/// A blank record stands for an unknown element.
/// </summary>
public sealed record ElementData
{
    public static readonly ElementData Unknown = new();

    /// <summary>Whether the record comes from the element table.</summary>
    public bool known { get; init; }
    public int atomicNumber { get; init; }
    public string symbol { get; init; } = "Not Found";
    public string name { get; init; } = "Not Found";
    public Color32 cpkColor { get; init; } = new(0, 0, 0);
    public Color32 openBabelColor { get; init; } = new(0, 0, 0);
    public float mass { get; init; }
    /// <summary>The most that the orders of an atom's bonds add up to in a sound structure, charged forms included.</summary>
    public int maxBondValence { get; init; }
    /// <summary>The column of the periodic table, 1 to 18.</summary>
    public int group { get; init; }
    public string allredAndRochowElectronegativity { get; init; } = "";
    public string paulingElectronegativity { get; init; } = "";
    public float covalentRadius { get; init; }
    public float vanDerWaalsRadius { get; init; }
    /// <summary>The radius whose sum with another atom's is the length of a single bond between them.</summary>
    public float idatmCovalentRadius { get; init; }

    /// <summary>The bonds that the neutral atom makes, as its column of the periodic table tells.</summary>
    public int valence => Math.Min(8 - group % 10, group % 10);
}
