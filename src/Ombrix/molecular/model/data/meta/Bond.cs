/*
 * Holds a bond's link to its live element, which Copy shares.
 */
namespace Ombrix.Molecular.Structure.Data.Meta;

public sealed class Bond
{
    public Live.Bond? live;

    public void Copy(Bond meta) => live = meta.live;
}
