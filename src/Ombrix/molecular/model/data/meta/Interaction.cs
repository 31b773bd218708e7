/*
 * Holds an interaction's colour, cyan at first, and live link.
 */
using Scenic;

namespace Ombrix.Molecular.Structure.Data.Meta;

public sealed class Interaction
{
    public Color32 color = new(0, 255, 255);
    public Live.Interaction? live;
}
