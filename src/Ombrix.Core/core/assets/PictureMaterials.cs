/*
 * Registers the unlit base material that Resource copies for each picture before setting texture,
 * colour, cutoff and lighting.
 */
namespace Ombrix.Core;

internal sealed class PictureMaterials : PackagedAssets
{
    public PictureMaterials() => Add("ImageViewMaterialTransparent", static () =>
    {
        var material = new Material("Picture");
        material.Set("_Unlit", true);
        material.Set("_Cutoff", 0.5f);
        return material;
    });
}
