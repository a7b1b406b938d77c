using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Fills a package from its archive: text files at once, pictures side by side on workers. The back-end makes textures
/// of the pictures when all of them are there.
/// </summary>
public abstract class UIPackageLoader(UIFramework framework)
{
    private const int BadArchive = 9111;
    private const int ParallelLoaders = 10;

    private readonly Dictionary<string, byte[]> _atlasDescriptions = [];
    private readonly Queue<ZipEntry> _pendingImages = [];
    private readonly List<(string Path, object Image)> _images = [];
    private Action<UIPackage>? _onSuccess;
    private Action<UIError>? _onFail;
    private int _running;

    protected UIPackage Package { get; private set; } = null!;

    protected bool IsCleared { get; private set; }

    public void Load(byte[] bytes, UIPackage? package, Action<UIPackage> onSuccess, Action<UIError> onFail)
    {
        Package = package ?? new UIPackage();
        _onSuccess = onSuccess;
        _onFail = onFail;
        try
        {
            foreach (var (name, entry) in ZipReader.GetEntries(bytes))
            {
                if (name.StartsWith(UIPackage.TexturePrefix, StringComparison.Ordinal) && !Ends(name, UIPackage.XmlSuffix))
                    _pendingImages.Enqueue(entry);
                else
                    ProcessFile(name, Zip.GetBytes(entry));
            }
        }
        catch (Exception error)
        {
            FailToRead(error);
            return;
        }
        LoadNextImages();
    }

    /// <summary>Ends the work: nothing is reported any more.</summary>
    public virtual void Clear()
    {
        IsCleared = true;
        _onSuccess = null;
        _onFail = null;
        _pendingImages.Clear();
        _images.Clear();
    }

    /// <summary>Decodes a picture; runs on a worker.</summary>
    protected abstract object Decode(string name, byte[] bytes);

    /// <summary>Makes the package's textures; a description belongs to the picture of the same short name.</summary>
    protected abstract void CreateTextures(IReadOnlyList<(string Path, object Image)> images, IReadOnlyDictionary<string, byte[]> atlasDescriptions);

    protected virtual void ProcessFile(string name, byte[] bytes)
    {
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
        _onSuccess?.Invoke(Package);
    }

    private static bool Ends(string name, string suffix) => name.EndsWith(suffix, StringComparison.OrdinalIgnoreCase);

    private void LoadNextImages()
    {
        while (_running < ParallelLoaders && _pendingImages.TryDequeue(out var next))
        {
            _running++;
            LoadImage(next);
        }
        if (_running == 0 && !IsCleared)
            Finish();
    }

    private void LoadImage(ZipEntry file)
    {
        var mainThread = framework.Engine.MainThread;
        Task.Run(() =>
        {
            try
            {
                var image = Decode(file.FileName, Zip.GetBytes(file));
                mainThread.Post(() => OnImageLoaded(file.FileName, image));
            }
            catch (Exception error)
            {
                mainThread.Post(() => Fail(new UIError("UI Texture loading failed: Failed to load texture " + file.FileName, cause: error)));
            }
        });
    }

    private void OnImageLoaded(string path, object image)
    {
        _running--;
        if (IsCleared)
            return;
        _images.Add((path, image));
        LoadNextImages();
    }

    private void FailToRead(Exception error) =>
        Fail(new UIError("Failed to read ZIP: " + (error is UIError ? error.ToString() : error.Message), BadArchive, error));

    private void Fail(UIError error)
    {
        var onFail = _onFail;
        Clear();
        onFail?.Invoke(error);
    }
}
