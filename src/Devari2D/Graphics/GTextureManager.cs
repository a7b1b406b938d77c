using System.Globalization;
using System.Xml.Linq;

namespace Devari2D;

/// <summary>All textures of the process by their ids.</summary>
public static class GTextureManager
{
    private static readonly Logger Log = Logger.Of(typeof(GTextureManager));
    private static readonly Dictionary<string, GTexture> Textures = [];

    /// <summary>How the textures made next are filtered when they are scaled.</summary>
    public static GTextureFilteringType DefaultFilteringType { get; set; } = GTextureFilteringType.Linear;

    public static IReadOnlyCollection<string> Ids => Textures.Keys;

    public static GTexture CreateTexture(string id, GNativeImage source, double scaleFactor = 1, bool repeat = false)
    {
        var page = source.Upload(Engine.Instance.Context.Graphics, repeat, DefaultFilteringType);
        var region = new GRectangle(0, 0, source.Width, source.Height);
        return Register(new GTexture(id, source, page, region, scaleFactor, null, false));
    }

    public static GTexture? GetTexture(string id) => Textures.GetValueOrDefault(id);

    /// <summary>
    /// A part of a page. The region is in pixels of the page, also when the parent is a part itself; the frame is the untrimmed
    /// rectangle in pixels, relative to the region. Of two parts with one id the first stays, so that an atlas with a slip in it
    /// still has all its other pictures.
    /// </summary>
    public static GTexture CreateSubTexture(
        string id, GTexture parent, GRectangle region, GRectangle? frame = null, bool rotate = false)
    {
        if (GetTexture(id) is { } known)
        {
            Log.Warn("The picture {0} is there twice, and the first is taken.", id);
            return known;
        }
        var image = parent.NativeImage;
        if (region.X < 0 || region.Y < 0 || region.Width < 0 || region.Height < 0
            || region.Right > image.Width || region.Bottom > image.Height)
        {
            throw new InvalidDataException($"Texture {id}: {region} does not lie on its page of {image.Width} x {image.Height} pixels");
        }
        return Register(new GTexture(id, image, parent.Page, region, parent.ScaleFactor, frame, rotate));
    }

    /// <summary>One part for each child element of the description, named by the texture's id, "_" and the element's name.</summary>
    public static void CreateSubTextures(GTexture texture, XElement description)
    {
        foreach (var entry in description.Elements())
        {
            var name = (string?)entry.Attribute("name")
                ?? throw new InvalidDataException($"Atlas {texture.Id}: an entry has no name");
            var region = new GRectangle(
                Number(entry, "x"), Number(entry, "y"), Number(entry, "width"), Number(entry, "height"));
            GRectangle? frame = null;
            if (entry.Attribute("frameX") is not null && entry.Attribute("frameY") is not null
                && entry.Attribute("frameWidth") is not null && entry.Attribute("frameHeight") is not null)
            {
                frame = new GRectangle(
                    Number(entry, "frameX"), Number(entry, "frameY"), Number(entry, "frameWidth"), Number(entry, "frameHeight"));
            }
            CreateSubTexture(texture.Id + "_" + name, texture, region, frame);
        }

        int Number(XElement entry, string attribute) =>
            int.TryParse(entry.Attribute(attribute)?.Value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
                ? value
                : throw new InvalidDataException(
                    $"Atlas {texture.Id}: entry {entry.Attribute("name")?.Value} has no whole number as {attribute}");
    }

    /// <summary>Frees a page with all textures that are parts of it.</summary>
    public static void DisposePage(GNativeImage page)
    {
        foreach (var (id, texture) in Textures)
        {
            if (texture.NativeImage == page)
                Textures.Remove(id);
        }
        page.Dispose();
    }

    public static void DisposeAll()
    {
        foreach (var texture in Textures.Values)
            texture.NativeImage.Dispose();
        Textures.Clear();
    }

    internal static void Remove(GTexture texture)
    {
        if (Textures.GetValueOrDefault(texture.Id) == texture)
            Textures.Remove(texture.Id);
    }

    private static GTexture Register(GTexture texture)
    {
        if (!Textures.TryAdd(texture.Id, texture))
            throw new InvalidOperationException("Duplicate textures id: " + texture.Id);
        return texture;
    }
}
