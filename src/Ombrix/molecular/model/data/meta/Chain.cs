/*
 * Links a chain to its live element; Copy leaves idx alone.
 */
namespace Ombrix.Molecular.Structure.Data.Meta;

public sealed class Chain
{
    public int idx = -1;
    public Live.Chain? live;

    public void Copy(Chain meta) => live = meta.live;
}
