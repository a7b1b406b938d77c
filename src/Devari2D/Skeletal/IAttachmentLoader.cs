namespace Devari2D;

/// <summary>Finds the pictures of a skeleton; null leaves an attachment out.</summary>
public interface IAttachmentLoader
{
    RegionAttachment? NewRegionAttachment(string skin, string name, string path);
}
