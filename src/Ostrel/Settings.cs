using System.Drawing;
using System.Text.Json;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Game.App;
using Ostrel.Game.Foundation;

namespace Ostrel;

/// <summary>What a player may change in settings.json beside the program. A missing file or value means the usual one.</summary>
internal sealed record Settings(int? Width = null, int? Height = null, int? Samples = null, double FrameRate = 60)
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
    /// <param name="place">Where the player left it. A size that he has written down himself goes before.</param>
    public WindowOptions Window(WindowPlace? place) => new("Ostrel", new Size(Math.Clamp(Width ?? 1280, 640, 16384), Math.Clamp(Height ?? 720, 480, 16384)), Samples)
    {
        Place = Width is null && Height is null ? place : null,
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
            // There is no log yet.
            LogFile.Write($"{DateTime.Now:HH:mm:ss} {path} is not used: {error.Message}");
            AppConfig.MistakenSetting = (int?)(error as JsonException)?.LineNumber + 1;
        }
        return new Settings();
    }

    private static byte[] ReadIcon()
    {
        using var file = new BinaryReader(typeof(Settings).Assembly.GetManifestResourceStream("Icon.png")!);
        return file.ReadBytes((int)file.BaseStream.Length);
    }
}
