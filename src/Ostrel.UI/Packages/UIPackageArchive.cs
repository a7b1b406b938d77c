using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A package as it is stored. Its pictures are decoded side by side on workers, which takes longer than all else but needs no
/// engine: whoever opens the archive early finds them ready.
/// </summary>
public sealed class UIPackageArchive(byte[] bytes)
{
    private readonly List<ZipEntry> _files = [];
    private readonly Dictionary<string, Task<GNativeImage>> _pictures = [];
    private bool _open;

    /// <summary>Everything but the pictures.</summary>
    public IReadOnlyList<ZipEntry> Files => _files;

    public IReadOnlyDictionary<string, Task<GNativeImage>> Pictures => _pictures;

    public void Open()
    {
        if (_open)
            return;
        foreach (var (name, entry) in ZipReader.GetEntries(bytes))
        {
            if (IsPicture(name))
                _pictures.Add(name, Task.Run(() => GNativeImage.Decode(Zip.GetBytes(entry), name)));
            else
                _files.Add(entry);
        }
        _open = true;
    }

    private static bool IsPicture(string name) =>
        name.StartsWith(UIPackage.TexturePrefix, StringComparison.Ordinal)
        && !name.EndsWith(UIPackage.XmlSuffix, StringComparison.OrdinalIgnoreCase);
}
