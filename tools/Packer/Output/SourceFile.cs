namespace Ostrel.Packer;

/// <summary>A file of the content folder with what identifies its bytes.</summary>
/// <param name="Name">Path inside the content folder, with "/" on every system.</param>
public sealed record SourceFile(string Path, string Name, string Hash, uint Crc)
{
    public string ShortName => System.IO.Path.GetFileNameWithoutExtension(Name);
}
