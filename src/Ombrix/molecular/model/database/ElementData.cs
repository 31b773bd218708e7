using Scenic;

namespace Ombrix.Molecular.Database;

/// <summary>What is known of a chemical element. Radii are in picometres. A blank record stands for an unknown element.</summary>
public sealed class ElementData
{
    public bool known;
    public int atomicNumber;
    public string symbol = "Not Found";
    public string name = "Not Found";
    public Color32 cpkColor = new(0, 0, 0), openBabelColor = new(0, 0, 0);
    public float mass;
    public int maxBondValence;
    public int group;
    public string allredAndRochowElectronegativity = "", paulingElectronegativity = "";
    public float covalentRadius, vanDerWaalsRadius, idatmCovalentRadius;
}
