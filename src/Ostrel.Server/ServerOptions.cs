namespace Ostrel.Server;

public sealed class ServerOptions
{
    /// <summary>Where the players live. One running game per folder.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The packed content that the game may ask for, with its "filelist.json"; nothing is handed out without it.</summary>
    public string? ContentFolder { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The eight characters under every signed batch; by default new ones for every start.</summary>
    public string? SignatureText { get; init; }

    /// <summary>Called from the server's own threads. Never given a password, token or session id.</summary>
    public Action<string> Log { get; init; } = message => Console.Error.WriteLine($"SERVER - {message}");
}
