using System.Drawing;
using System.Text.Json;
using Devari2D;
using Devari2D.Desktop;

namespace Ostrel;

/// <summary>What a player may change in settings.json beside the program. A missing file or value means the usual one.</summary>
internal sealed record Settings(int Width = 1280, int Height = 720, int? Samples = null, double FrameRate = 60)
{
    /// <summary>The address of a server to play on; by default the game is its own.</summary>
    public string Server { get; init; } = "";

    /// <summary>The text that such a server wants under every batch.</summary>
    public string Signature { get; init; } = "";

    /// <summary>The tester's world on the game's own server: his tools, and a store and adverts to practise with.</summary>
    public bool Tester { get; init; }

    /// <summary>Features of the game's own server that are switched on or off, by their names.</summary>
    public Dictionary<string, bool>? Features { get; init; }

    /// <summary>Pages for the browser; "{lang}" in one stands for the player's language.</summary>
    public Addresses? Addresses { get; init; }

    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>The pages grow with the window's height and need a third more than that in width. No text can be read on a smaller window.</summary>
    public WindowOptions Window => new("Ostrel", new Size(Math.Clamp(Width, 640, 16384), Math.Clamp(Height, 480, 16384)), Samples)
    {
        Smallest = new Size(640, 480),
        NarrowestAspect = 4 / 3f,
        Icon = ReadIcon(),
    };

    public static Settings Load(string path)
    {
        try
        {
            if (File.Exists(path) && JsonSerializer.Deserialize<Settings>(File.ReadAllText(path), Options) is { } settings)
                return settings.FrameRate is >= 1 and <= 1000 ? settings : settings with { FrameRate = 60 };
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Logger.Of<Settings>().Warn("{0} is not used: {1}", path, error.Message);
        }
        return new Settings();
    }

    private static byte[] ReadIcon()
    {
        using var file = new BinaryReader(typeof(Settings).Assembly.GetManifestResourceStream("Icon.png")!);
        return file.ReadBytes((int)file.BaseStream.Length);
    }
}
