using Devari2D;

namespace Ostrel.UI;

/// <summary>Makes a texture of each picture that stands alone. A display list has no parts of pictures, so an atlas gives none.</summary>
public sealed class FlashPackageLoader(FlashFramework framework) : UIPackageLoader
{
    protected override void CreateTextures(
        IReadOnlyList<(string Path, GNativeImage Image)> images, IReadOnlyDictionary<string, byte[]> atlasDescriptions)
    {
        foreach (var (path, image) in images)
        {
            var name = UIPackage.ShortNameFromFile(path);
            if (!atlasDescriptions.ContainsKey(name))
                Package.AddTexture(name, framework.TextureFrom(image));
        }
    }
}
