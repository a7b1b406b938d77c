using System.IO.Compression;
using System.Xml.Linq;
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Pictures, fonts and other files of the game for the scenes.</summary>
internal static class GalleryAssets
{
    private const string Page = "texture/1_outer";
    private static readonly Dictionary<string, GTextureFont> Fonts = [];
    private static readonly string Content = FindContent();

    /// <summary>The path of a file in the content folder.</summary>
    public static string PathOf(string name) => Path.Combine(Content, name);

    public static byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    /// <summary>A picture of the content folder as a texture with the same id.</summary>
    public static GTexture Texture(string name, bool repeat = false) =>
        GTextureManager.GetTexture(name)
        ?? GTextureManager.CreateTexture(name, GNativeImage.Decode(Read(name), name, mipmaps: true), repeat: repeat);

    /// <summary>A font of the pages before the game, such as "Title_32".</summary>
    public static GTextureFont Font(string name)
    {
        if (Fonts.TryGetValue(name, out var font))
            return font;
        var region = Part(name).Region;
        using var package = OpenPackage();
        var description = XElement.Parse(ReadText(package, $"font/{name}.fnt"));
        return Fonts[name] = GFontManager.CreateTextureFont(
            name, GTextureManager.GetTexture(Page)!, description, (int)region.X, (int)region.Y);
    }

    /// <summary>A picture of the interface before the game, such as "panel_dialog".</summary>
    public static GTexture Part(string name)
    {
        if (GTextureManager.GetTexture(Page) is null)
        {
            using var package = OpenPackage();
            var page = GTextureManager.CreateTexture(Page, GNativeImage.Decode(ReadAll(package, Page + ".png"), Page));
            GTextureManager.CreateSubTextures(page, XElement.Parse(ReadText(package, Page + ".xml")));
        }
        return GTextureManager.GetTexture($"{Page}_{name}")!;
    }

    /// <summary>A picture of the interface with borders that keep their width, as an element.</summary>
    public static GUIElement Panel(string name, double x, double y, double width, double height, double border)
    {
        var picture = Part(name);
        return new GUIElement
        {
            AnchorX = x,
            AnchorY = y,
            PreferredWidth = width,
            PreferredHeight = height,
            Skin = new GUITextureSkin(name, picture)
            {
                SliceLeft = border,
                SliceRight = picture.Width - border,
                SliceTop = border,
                SliceBottom = picture.Height - border,
            },
        };
    }

    /// <summary>A line of text as an element.</summary>
    public static GUIElement Label(string text, double x, double y, string font = "Text_24")
    {
        var label = new GUIElement { AnchorX = x, AnchorY = y, MouseEnabled = false, Skin = new GUIFontSkin(font, Font(font)) };
        ((GUIFontSkin)label.Skin!).TextRenderer.Text = text;
        return label;
    }

    private static ZipArchive OpenPackage() => ZipFile.OpenRead(Path.Combine(GFileSystem.InstalledContent, "outer-ui.zip"));

    private static byte[] ReadAll(ZipArchive package, string name)
    {
        using var entry = package.GetEntry(name)!.Open();
        using var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }

    private static string ReadText(ZipArchive package, string name)
    {
        using var reader = new StreamReader(package.GetEntry(name)!.Open());
        return reader.ReadToEnd();
    }

    private static string FindContent()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ostrel.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The gallery runs inside the repository only.");
        return Path.Combine(folder, "content");
    }
}
