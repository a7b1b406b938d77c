using Devari2D;

namespace Ostrel.UI;

/// <summary>Takes the pictures of a skeleton from the package's own textures.</summary>
internal sealed class FakeSpineAtlasAttachementLoader(UIPackage package) : IAttachmentLoader
{
    public RegionAttachment? NewRegionAttachment(string skin, string name, string path) =>
        package.GetTexture(path) is DevariUITexture { Texture: var texture } ? new RegionAttachment { Texture = texture } : null;
}
