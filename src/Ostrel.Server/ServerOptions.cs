using System.Text.Json.Nodes;

namespace Ostrel.Server;

public sealed class ServerOptions
{
    /// <summary>Where the players live. One running game per folder.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The packed content that the game may ask for, with its "filelist.json"; nothing is handed out without it.</summary>
    public string? ContentFolder { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The world of a tester: his tools, adverts and a store to practise with, and the records made for these.</summary>
    public bool Tester { get; init; }

    /// <summary>Features that are on or off whatever the server would say.</summary>
    public IReadOnlyDictionary<string, bool> Features { get; init; } = new Dictionary<string, bool>();

    /// <summary>Changes what a new player begins with, in the shape of "NewPlayer.json".</summary>
    public Action<JsonObject>? NewCity { get; init; }

    /// <summary>With it, the same play gives the same player id and the same draws.</summary>
    public int? Seed { get; init; }

    /// <summary>The eight characters under every signed batch; by default new ones for every start.</summary>
    public string? SignatureText { get; init; }

    /// <summary>Called at the end while the newest city is not on the disk: whether to try once more.</summary>
    public Func<bool> TryLastSaveAgain { get; init; } = static () => false;

    /// <summary>Called from the server's own threads. Never given a password, token or session id.</summary>
    public Action<string> Log { get; init; } = message => Console.Error.WriteLine($"SERVER - {message}");
}
