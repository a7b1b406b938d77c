using System.Globalization;

namespace Ostrel.UI;

/// <summary>
/// Makes what layouts write with "@": textures of the package, plain colours, pictures with fixed edges and text
/// formats. Each distinct tag is built once; textures are shared, every use of a text format gets its own.
/// </summary>
public sealed class UIResourceFactory(UIFramework framework, UIPackage package)
{
    /// <summary>
    /// By tag without its first character. A null result is remembered too.
    /// </summary>
    private readonly Dictionary<string, object?> _cache = [];
    /// <summary>
    /// Only textures built here belong in it, because ClearCache disposes all of them.
    /// </summary>
    private readonly Dictionary<string, UITexture?> _made = [];

    /// <summary>Whether all controls that name the tag get the same object.</summary>
    public static bool IsShared(string tag) =>
        tag[1..] is "blue" or "green" or "red" || KindOf(tag[1..]) is "Quad" or "Scale3Texture" or "Scale9Texture" or "Texture";

    /// <summary>
    /// The cached descriptor of a text format is only a template; Create is called on it for every
    /// request.
    /// </summary>
    public object? GetResource(string tag) => Find(tag) switch
    {
        TextFormatDescriptor format => format.Create(),
        var shared => shared,
    };

    /// <summary>
    /// A texture tag is built and cached by Find before it is refused here.
    /// </summary>
    public BaseDescriptor GetResourceDescriptor(string tag) =>
        Find(tag) as BaseDescriptor ?? throw new UIError("Item is shared resource and not Descriptive value: " + tag);

    /// <summary>Ends the pictures made here. The package's own textures belong to the package.</summary>
    public void ClearCache()
    {
        foreach (var texture in _made.Values)
            texture?.Dispose();
        _made.Clear();
        _cache.Clear();
    }

    /// <summary>
    /// Empty when there is no bracket or nothing stands before it; Make then refuses the tag.
    /// </summary>
    private static string KindOf(string tag) => tag.IndexOf('(') is var end and > 0 ? tag[..end] : "";

    private object? Find(string tag)
    {
        var key = tag[1..];
        // When Make throws, nothing is stored, so a tag that failed for want of a texture is tried
        // again next time.
        if (!_cache.TryGetValue(key, out var resource))
            _cache[key] = resource = Make(key);
        return resource;
    }

    private object? Make(string tag)
    {
        switch (tag)
        {
            case "blue":
                return Quad("0xff0000ff");
            case "green":
                return Quad("0xff00ff00");
            case "red":
                return Quad("0xffff0000");
        }
        var kind = KindOf(tag);
        if (kind is not ("Quad" or "Texture" or "Scale3Texture" or "Scale9Texture" or "TextFormat") || !tag.EndsWith(')'))
            throw new UIError("Unrecognized tag " + tag);
        // Takes what stands between the brackets: "Scale3Texture('bar',4,8,'horizontal')" gives
        // "'bar'", "4", "8" and "'horizontal'". Empty brackets still give one empty argument, so
        // the first one can be read without a check. A comma inside quotes splits as well.
        var arguments = tag[(kind.Length + 1)..^1].Split(',');
        return kind switch
        {
            "Quad" => Quad(arguments[0]),
            "Texture" => package.GetTexture(Name(arguments))?.SetDebugId(Name(arguments)) ?? throw new UIError("Not a valid texture " + tag),
            "Scale3Texture" => Scale3(Name(arguments), Number(arguments, 1), Number(arguments, 2), Word(arguments, 3)?.Trim() == "'horizontal'"),
            "Scale9Texture" => Scale9(Name(arguments), new UIRectangle(Number(arguments, 1), Number(arguments, 2), Number(arguments, 3), Number(arguments, 4))),
            _ => TextFormat(tag, arguments),
        };
    }

    private UITexture? Quad(string color)
    {
        if (!_made.TryGetValue(color, out var quad))
        {
            quad = framework.QuadFrom(ColorUtils.ParseColorHex(color), ColorUtils.ParseAlpha(color))?.SetDebugId("Q" + color);
            _made[color] = quad;
        }
        return quad;
    }

    private UITexture? Scale3(string name, double first, double second, bool horizontal)
    {
        // Built from parsed values: "'bar',4,8,'horizontal'" and "'bar', 4, 8, 'horizontal'" both
        // become "bar#4#8#true". The invariant culture keeps the decimal point the same on every
        // system.
        var key = string.Create(CultureInfo.InvariantCulture, $"{name}#{first}#{second}#{(horizontal ? "true" : "false")}");
        if (!_made.TryGetValue(key, out var texture))
        {
            var source = package.GetTexture(name) ?? throw new UIError("Not a valid scale3 texture: " + key);
            texture = framework.Scale3From(framework.TextureFrom(source.Source!), first, second, horizontal).SetDebugId(name);
            _made[key] = texture;
        }
        return texture;
    }

    private UITexture? Scale9(string name, UIRectangle edges)
    {
        // Four numbers follow the name here, against two and a word in Scale3, which keeps the
        // keys of both kinds apart in the shared table.
        var key = string.Create(CultureInfo.InvariantCulture, $"{name}#{edges.X}#{edges.Y}#{edges.Width}#{edges.Height}");
        if (!_made.TryGetValue(key, out var texture))
        {
            var source = package.GetTexture(name) ?? throw new UIError("Not a valid scale9 texture: " + key);
            texture = framework.Scale9From(framework.TextureFrom(source.Source!), edges).SetDebugId(name);
            _made[key] = texture;
        }
        return texture;
    }

    private TextFormatDescriptor TextFormat(string tag, string[] arguments)
    {
        // Font, size and colour are required; weight and alignment may be left out.
        if (arguments.Length < 3)
            throw new UIError("Malformed tag: " + tag);
        // "TextFormat('main',14.5,0,true)" gives font "main", size 14 because the cast drops the
        // fraction, bold, and left alignment by default.
        var format = new UITextFormat
        {
            Font = Name(arguments),
            Size = (int)Number(arguments, 1),
            Color = LeadingNumber.ParseInt(arguments[2]) ?? 0,
            Bold = Word(arguments, 3) == "true",
            Align = Word(arguments, 4) ?? UITextFormat.Left,
        };
        return new TextFormatDescriptor(format, framework.DescriptorFactory);
    }

    /// <summary>The first argument, which stands between single quotes.</summary>
    private static string Name(string[] arguments) => arguments[0].Trim(' ').Trim('\'');

    /// <summary>
    /// Gives the argument untrimmed, with any quotes still on it; null when the tag has fewer.
    /// </summary>
    private static string? Word(string[] arguments, int index) => index < arguments.Length ? arguments[index] : null;

    private static double Number(string[] arguments, int index)
    {
        var text = Word(arguments, index)?.TrimStart() ?? "";
        // Text that starts with "0x" is read as a whole number, everything else as a fraction. A
        // missing argument arrives as empty text.
        var value = text.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? LeadingNumber.ParseInt(text) ?? 0 : LeadingNumber.ParseFloat(text);
        // Infinity and NaN become 0, so no such value reaches a size, an edge or a key.
        return double.IsFinite(value) ? value : 0;
    }
}
