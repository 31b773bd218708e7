/*
 * Links a molecule to its live element; Copy skips idx.
 */
namespace Ombrix.Molecular.Structure.Data.Meta;

public sealed class Molecule
{
    public int idx = -1;
    public Live.Molecule? live;

    public void Copy(Molecule meta) => live = meta.live;
}
