using System.Collections.Frozen;
using System.Security.Cryptography;
using System.Text;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// The game's own server, for a player who needs no other: it keeps his city on his machine and speaks the same protocol
/// as a server far away. It runs on threads of its own and is reached over HTTP alone, but for the saves.
/// <code>
/// using var server = StandInServer.Start(new ServerOptions { DataFolder = data, ContentFolder = content });
/// // Give the game server.Address as its server and server.SignatureText as the text it signs batches with.
/// // Hand the server to the game as the sink of its documents. Disposing writes what still waits, then closes.
/// </code>
/// A second game on the same data folder gets a <see cref="DataFolderInUseException"/> with a message for the player.
/// </summary>
public sealed class StandInServer : IPlayerDocumentSink, IDisposable
{
    /// <summary>Statistics that a server for many players would gather. Here they are thanked for and forgotten.</summary>
    private static readonly string[] Ignored =
    [
        "ajax.friend_sync", "log", "tracking.device_info", "tracking.finished_loading", "tracking.gem_pop_up",
        "tracking.appsflyer_id_obtained", "tracking.appsflyer", "tracking.add_id_obtained", "tracking.notification_action",
    ];

    private readonly PlayerStore _store;
    private readonly ServerClock _clock;
    private readonly Task _firstCopy;
    private readonly Players _players;
    private readonly HttpPort _port;
    private readonly ContentFiles _content;
    private readonly WebSite _site;
    private readonly byte[] _secret = Encoding.ASCII.GetBytes(Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)));
    private readonly string _host;
    private readonly FrozenDictionary<string, Func<ServerRequest, ServerAnswer>> _posts;
    private bool _disposed;

    private StandInServer(ServerOptions options)
    {
        _store = new PlayerStore(options.DataFolder, options.Log);
        var clock = _clock = new ServerClock(options.Clock, _store.NewestTime, _store.Lead);
        _store.DeleteDue(clock.Now);
        var isClockWrong = clock.Lead != 0 && Math.Abs(clock.Lead - _store.Lead) > ServerClock.SecondsPerHour;
        // Beside the first page, which does not need the store.
        _firstCopy = Task.Run(KeepForNextStart);
        _content = new ContentFiles(options, clock.Now);
        _site = new WebSite(_content, clock, options.Clock.LocalTimeZone);
        _players = new Players(_store, clock, _content, options);
        if (_store.Recovery != Recovery.None)
            _players.Tell(_store.Recovery == Recovery.NewCity ? "ACCOUNT_LOST" : "ACCOUNT_RESTORED");
        if (isClockWrong)
            _players.Tell("ACCOUNT_CLOCK");
        foreach (var feature in options.Features.Keys.Where(static name => !FeatureFlags.IsKnown(name)))
            options.Log($"There is no feature \"{feature}\".");
        _port = new HttpPort(Refusal, Answer, options.Log);
        _host = $"127.0.0.1:{_port.Number}";
        Address = $"http://{_host}/{Encoding.ASCII.GetString(_secret)}/";
        SignatureText = options.SignatureText ?? Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(4));

        var accounts = new AccountRequests(_store, _players, _content, _site, Address, options);
        var play = new PlayRequests(_store, _players, clock, SignatureText);
        var posts = new Dictionary<string, Func<ServerRequest, ServerAnswer>>
        {
            ["client.remote_config"] = _ => ServerAnswer.Json("{}"),
            ["mobile.login"] = accounts.Login,
            ["mobile.connect"] = accounts.Connect,
            ["mobile.choose"] = accounts.Choose,
            ["mobile.forgotten"] = accounts.Forgotten,
            ["client.login"] = play.Login,
            ["client.update"] = play.Update,
            ["client.synchronize"] = play.Synchronize,
            ["client.friend_list"] = play.FriendList,
        };
        foreach (var name in Ignored)
            posts.Add(name, _ => ServerAnswer.Ok);
        _posts = posts.ToFrozenDictionary();
    }

    /// <summary>The base address, ending in "/". It holds a secret, so that only who was told it gets an answer: never log it.</summary>
    public string Address { get; }

    /// <summary>Of its page with the terms of use, in whatever language the game puts in.</summary>
    public string TermsAddress => $"{Address}{WebPages.LanguageMark}/{WebSite.Terms}";

    /// <summary>The same for its page about the player's data.</summary>
    public string PrivacyAddress => $"{Address}{WebPages.LanguageMark}/{WebSite.Privacy}";

    /// <summary>The text that both sides put under a signed batch.</summary>
    public string SignatureText { get; }

    public bool HasNotice => _players.HasNotice;

    /// <summary>Opens the data folder and listens. Takes a moment, so call it beside what else a start does.</summary>
    public static StandInServer Start(ServerOptions options)
    {
        var server = new StandInServer(options);
        server._port.Open();
        return server;
    }

    public Task<bool> SaveDocument(string sessionId, int answered, ReadOnlySpan<byte> document) => _players.Save(sessionId, answered, document);

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        _port.Dispose();
        _players.Dispose();
        _firstCopy.Wait();
        KeepForNextStart();
        _store.Dispose();
    }

    /// <summary>At the start too, for the run that was killed.</summary>
    private void KeepForNextStart()
    {
        _store.KeepLead(_clock.Lead);
        _store.KeepCopy();
    }

    /// <summary>
    /// Any web page that the player opens, and any program on his machine, can call a loopback port. None of them knows the
    /// address, and a page also gives itself away by its headers.
    /// </summary>
    private ServerAnswer? Refusal(ServerRequest request)
    {
        var path = request.Path.Split('/', 3);
        if (path.Length < 3 || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(path[1]), _secret))
            return ServerAnswer.Refused(404);
        if (request.Header("Host") != _host || request.Header("Origin") is not null)
            return ServerAnswer.Refused(403);
        return request.Method == "POST" && request.Header("VLM-PLATFORM") != "mobile" ? ServerAnswer.Refused(403) : null;
    }

    private ServerAnswer Answer(ServerRequest request)
    {
        var path = request.Path.Split('/', 3);
        switch (request.Method)
        {
            case "GET":
                return _site.Get(path[2]) ?? _content.Get(path[2]);
            case "POST" when _posts.TryGetValue(path[2], out var answer):
                return answer(request);
            default:
                return ServerAnswer.Refused(404);
        }
    }
}
