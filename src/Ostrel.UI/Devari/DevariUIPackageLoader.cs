/*
 * Turns the files of a package into engine textures, atlas parts and bitmap fonts. ProcessFile
 * sets font descriptions aside as text while files come in, and Finish holds back the base class's
 * step until the framework is active or need not be. CreateTextures builds all textures in a local
 * dictionary and only then adds them to Package, so a failure on the way adds nothing. Fonts
 * follow the textures, because each looks up its page in Package by its own name.
 */
using System.Text;
using System.Xml.Linq;
using Devari2D;

namespace Ostrel.UI;

/// <summary>Makes the engine's textures, atlases and fonts of a package.</summary>
public sealed class DevariUIPackageLoader(DevariFramework framework) : UIPackageLoader
{
    private const string WhitePixel = "single-white-pixel";
    private const int RetryDelay = 1000;

    private static readonly Logger Log = Logger.Of<DevariUIPackageLoader>();
    private static int _atlasCounter;

    /// <summary>
    /// Description text by short file name. A texture of the same name must be in Package, or the
    /// font is not registered.
    /// </summary>
    private readonly Dictionary<string, string> _fontDescriptions = [];
    /// <summary>
    /// Handle of the waiting retry, null when none waits.
    /// </summary>
    private int? _retry;

    public override void Clear()
    {
        // Otherwise a waiting Finish would still run after the loader was cleared.
        if (_retry is { } timer)
            framework.UITime.ClearTimeout(timer);
        _retry = null;
        base.Clear();
    }

    protected override void ProcessFile(string name, byte[] bytes)
    {
        base.ProcessFile(name, bytes);
        if (Is(name, UIPackage.FontPrefix, UIPackage.FontSuffix))
            _fontDescriptions[UIPackage.ShortNameFromFile(name)] = Encoding.UTF8.GetString(bytes);
    }

    protected override void Finish()
    {
        _retry = null;
        // Checked again after each RetryDelay, with no limit, until it holds or Clear cancels the
        // timer.
        if (framework.IsActive || !framework.MustBeActive)
        {
            base.Finish();
            return;
        }
        Log.Info("Device not ready, try later: {0}", ImageCount);
        _retry = framework.UITime.SetTimeout(Finish, RetryDelay);
    }

    protected override void CreateTextures(
        IReadOnlyList<(string Path, GNativeImage Image)> images, IReadOnlyDictionary<string, byte[]> atlasDescriptions)
    {
        Log.Info("Create textures: {0}", images.Count);
        // Parsed ahead of the textures, so a description that cannot be parsed throws before
        // Package gets anything.
        var fonts = _fontDescriptions.ToDictionary(static font => font.Key, static font => XmlUtils.Parse(font.Value));
        foreach (var (name, texture) in MakeTextures(images, atlasDescriptions))
            Package.AddTexture(name, texture);
        foreach (var (name, description) in fonts)
        {
            // A font whose page is missing or of another kind is passed over in silence.
            if (Package.GetTexture(name) is DevariUITexture { Texture: var page })
                framework.AddBitmapFont(name, page, description, LettersOn(page));
        }
        if (Package.GetTexture(WhitePixel) is DevariUITexture white)
            framework.SingleWhitePixel = white.Texture;
    }

    /// <summary>Where the corner of the untrimmed page of letters lies on the picture, in pixels.</summary>
    private static GPoint LettersOn(GTexture page) =>
        new(page.Region.X + page.NativePivotX, page.Region.Y + page.NativePivotY);

    /// <summary>All of them or none: a package that is in use keeps what it has.</summary>
    private Dictionary<string, UITexture> MakeTextures(
        IReadOnlyList<(string Path, GNativeImage Image)> images, IReadOnlyDictionary<string, byte[]> atlasDescriptions)
    {
        var textures = new Dictionary<string, UITexture>();
        try
        {
            foreach (var (path, image) in images)
            {
                var name = UIPackage.ShortNameFromFile(path);
                if (atlasDescriptions.TryGetValue(name, out var description))
                    CreateAtlas(name, image, XmlUtils.Parse(Encoding.UTF8.GetString(description)), textures);
                else
                    textures[name] = framework.TextureFrom(image);
            }
            return textures;
        }
        catch
        {
            // Releases the images the loop had not reached as well, since no texture of this batch
            // gets to Package.
            foreach (var (_, image) in images)
                GTextureManager.DisposePage(image);
            throw;
        }
    }

    private void CreateAtlas(string name, GNativeImage image, XElement description, Dictionary<string, UITexture> textures)
    {
        // The setting is static and shared, so it is linear for this page only and put back before
        // the parts are made.
        var previous = GTextureManager.DefaultFilteringType;
        GTextureManager.DefaultFilteringType = GTextureFilteringType.Linear;
        // The counter is shared by all loaders, so two atlases of one name still get different
        // ids, the first ending in 0 and the next in 1.
        var atlas = GTextureManager.CreateTexture($"GUI_ATLAS_{name}_{UIText.Of(_atlasCounter++)}", image);
        GTextureManager.DefaultFilteringType = previous;
        framework.RegisterAtlas(atlas);
        foreach (var entry in description.Elements("SubTexture"))
        {
            var id = (string?)entry.Attribute("name") ?? throw new UIError($"An entry of atlas {name} has no name.");
            // Counts only when both sides are above zero: a frame of 40 by 0 is dropped, and the
            // part is made without one.
            var frame = Read(entry, "frameX", "frameY", "frameWidth", "frameHeight");
            var texture = GTextureManager.CreateSubTexture(
                framework.Prefix + "GUI_ST_" + id,
                atlas,
                Read(entry, "x", "y", "width", "height"),
                frame is { Width: > 0, Height: > 0 } ? frame : null);
            // The part is owned, so disposing the wrapper disposes it. The page goes too only if
            // the part is as large as the whole image: a 64 by 64 part leaves a 512 by 512 page
            // alone.
            textures[id] = new DevariUITexture(texture, owner: true);
        }
    }

    private static GRectangle Read(XElement entry, string x, string y, string width, string height) => new(
        XmlUtils.GetNumber(entry, x),
        XmlUtils.GetNumber(entry, y),
        XmlUtils.GetNumber(entry, width),
        XmlUtils.GetNumber(entry, height));
}
