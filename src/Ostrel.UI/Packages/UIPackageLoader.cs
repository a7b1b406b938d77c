/*
 * Fills a package from an archive and reports through one of two callbacks. Load sorts the text
 * files into the package during the call itself, then has OnDecoded gather the pictures until the
 * last one starts Finish. Finish lets the subclass make the textures and reports success. Errors
 * in reading, decoding or making textures go through Fail, which clears the loader, so pictures
 * that arrive afterwards are ignored.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Fills a package from its archive: text files at once, pictures when all of them are decoded. The back-end makes textures
/// of them.
/// </summary>
public abstract class UIPackageLoader
{
    private const int BadArchive = 9111;

    private readonly Dictionary<string, byte[]> _atlasDescriptions = [];
    private readonly List<(string Path, GNativeImage Image)> _images = [];
    private Action<UIPackage>? _onSuccess;
    private Action<UIError>? _onFail;
    /// <summary>
    /// Is not set back, so each load needs a loader of its own.
    /// </summary>
    private bool _isCleared;

    protected UIPackage Package { get; private set; } = null!;

    protected int ImageCount => _images.Count;

    public void Load(UIPackageArchive archive, UIPackage? package, Action<UIPackage> onSuccess, Action<UIError> onFail)
    {
        // A given package is added to, and files read before an error stay in it.
        Package = package ?? new UIPackage();
        _onSuccess = onSuccess;
        _onFail = onFail;
        try
        {
            archive.Open();
            foreach (var file in archive.Files)
                ProcessFile(file.FileName, Zip.GetBytes(file));
        }
        catch (Exception error)
        {
            FailToRead(error);
            return;
        }
        // Without pictures no OnDecoded would come to call Finish, and the loop below has nothing
        // to do.
        if (archive.Pictures.Count == 0)
            Finish();
        foreach (var (path, picture) in archive.Pictures)
            Workers.After(picture, decoded => OnDecoded(path, decoded, archive.Pictures.Count));
    }

    /// <summary>Ends the work: nothing is reported any more.</summary>
    public virtual void Clear()
    {
        _isCleared = true;
        _onSuccess = null;
        _onFail = null;
        _images.Clear();
    }

    /// <summary>Makes the package's textures; a description belongs to the picture of the same short name.</summary>
    protected abstract void CreateTextures(IReadOnlyList<(string Path, GNativeImage Image)> images, IReadOnlyDictionary<string, byte[]> atlasDescriptions);

    protected virtual void ProcessFile(string name, byte[] bytes)
    {
        // Only descriptions come here: the archive keeps other files with the texture prefix apart
        // as pictures.
        if (Is(name, UIPackage.TexturePrefix, UIPackage.XmlSuffix))
        {
            _atlasDescriptions[UIPackage.ShortNameFromFile(name)] = bytes;
        }
        else if (Is(name, UIPackage.ModelsPrefix, UIPackage.TextSuffix) || Is(name, UIPackage.ModelsPrefix, UIPackage.XmlSuffix))
        {
            Package.AddModelFile(name, bytes);
        }
        else if (Is(name, UIPackage.StylesPrefix, UIPackage.TextSuffix) || Is(name, UIPackage.StylesPrefix, UIPackage.XmlSuffix))
        {
            Package.AddStyles(name, bytes);
        }
        else if (Is(name, UIPackage.AnimationPrefix, UIPackage.XmlSuffix))
        {
            // Spine paths begin with this prefix too, and the suffix tells them apart:
            // "animation/spine/guard.json" does not end in .xml and goes on to the next case.
            Package.AddAnimation(name, bytes);
        }
        else if (Is(name, UIPackage.SpinePrefix, UIPackage.SpineSuffix))
        {
            Package.AddSpineAnimation(name, bytes);
        }
        else if (name.Equals(UIPackage.ConfigFile, StringComparison.OrdinalIgnoreCase))
        {
            Package.AddConfig(name, bytes);
        }
        else if (name.Equals(UIPackage.PropertyMapFile, StringComparison.OrdinalIgnoreCase))
        {
            Package.AddPropertyMap(System.Text.Encoding.UTF8.GetString(bytes));
        }
        else
        {
            Package.AddRawFile(name, bytes);
        }
    }

    /// <summary>
    /// Case matters in the prefix but not in the suffix: "style/Main.XML" is a style file,
    /// "Style/main.xml" is not.
    /// </summary>
    protected static bool Is(string name, string prefix, string suffix) =>
        name.StartsWith(prefix, StringComparison.Ordinal) && Ends(name, suffix);

    /// <summary>All pictures are decoded.</summary>
    protected virtual void Finish()
    {
        // The workers end in any order; textures are always made in the same one.
        _images.Sort(static (first, second) => string.CompareOrdinal(first.Path, second.Path));
        try
        {
            CreateTextures(_images, _atlasDescriptions);
        }
        catch (Exception error)
        {
            FailToRead(error);
            return;
        }
        // Stands outside the try, so an error thrown by the caller's callback is not reported as a
        // bad archive.
        _onSuccess?.Invoke(Package);
    }

    private static bool Ends(string name, string suffix) => name.EndsWith(suffix, StringComparison.OrdinalIgnoreCase);

    private void OnDecoded(string path, Task<GNativeImage> picture, int total)
    {
        if (_isCleared)
            return;
        // Asked before Result, which would throw for a failed task.
        if (picture.Exception is { } error)
        {
            Fail(new UIError("UI Texture loading failed: Failed to load texture " + path, cause: error.InnerException));
            return;
        }
        _images.Add((path, picture.Result));
        // A failed picture is never added, so the total is reached only when all of them
        // succeeded.
        if (_images.Count == total)
            Finish();
    }

    /// <summary>
    /// Serves reading and texture making alike, so both report BadArchive; a picture that fails to
    /// decode is reported without it.
    /// </summary>
    private void FailToRead(Exception error) =>
        Fail(new UIError("Failed to read ZIP: " + (error is UIError ? error.ToString() : error.Message), BadArchive, error));

    private void Fail(UIError error)
    {
        // Clear drops the callback, so it is taken out first. The loader is already cleared when
        // the caller hears of the error.
        var onFail = _onFail;
        Clear();
        onFail?.Invoke(error);
    }
}
