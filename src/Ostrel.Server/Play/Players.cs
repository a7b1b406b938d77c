using System.Collections.Concurrent;

namespace Ostrel.Server;

/// <summary>The players whom this run of the server has seen: their sessions, and their newest saves, also those that the disk has refused.</summary>
internal sealed class Players : IDisposable
{
    private readonly PlayerStore _store;
    private readonly ServerClock _clock;
    private readonly ContentFiles _content;
    private readonly ServerOptions _options;
    private readonly DocumentQueue _saves;
    private readonly ConcurrentDictionary<string, long> _seasons = new();
    private readonly ConcurrentDictionary<string, string> _languages = new();
    private readonly ConcurrentDictionary<int, PlaySession> _sessions = new();
    private readonly ConcurrentDictionary<int, SavedCity> _newest = new();
    private readonly ConcurrentQueue<string> _notices = new();
    private readonly Lock _entering = new();

    public Players(PlayerStore store, ServerClock clock, ContentFiles content, ServerOptions options)
    {
        (_store, _clock, _content, _options) = (store, clock, content, options);
        _saves = new DocumentQueue(Write, () => Tell("ACCOUNT_NO_ROOM"), options.TryLastSaveAgain, options.Log);
    }

    public bool HasNotice => !_notices.IsEmpty;

    private int Now => (int)_clock.Now;

    public int Create()
    {
        var random = _options.Seed is { } seed ? new Random(seed) : Random.Shared;
        return _store.CreatePlayer(NewPlayer.City(Now, random, _options.NewCity), random);
    }

    /// <summary>Shows whoever plays a text, with the next answer.</summary>
    public void Tell(string textCode) => _notices.Enqueue(textCode);

    /// <summary>A session keeps the season in which it began, for the game's definitions and for the server's alike.</summary>
    public long SeasonOf(string sessionId) => _seasons.GetOrAdd(sessionId, _ => SeasonCalendar.StartOf(Now));

    public void SetLanguage(string sessionId, string language) => _languages[sessionId] = language;

    public SavedCity Newest(int playerId) => _newest.GetValueOrDefault(playerId) ?? _store.Read(playerId);

    /// <summary>Makes the session the one that counts for its player.</summary>
    public PlaySession Enter(PlayerSession session)
    {
        lock (_entering)
        {
            // The answer to any try of a request may be the one that the game takes, so all must be the same.
            if (Find(session) is { IsFresh: true } repeated)
                return repeated;
            _store.MakeCurrent(session);
            var language = _languages.GetValueOrDefault(session.Id, "");
            var world = new World(_options, SeasonOf(session.Id), _content.RulesOf) { Text = code => _content.GetText(code, language) };
            var play = _sessions[session.PlayerId] = new PlaySession(session, Newest(session.PlayerId), world, Now);
            _content.ForgetBefore(world.Season);
            return play;
        }
    }

    /// <summary>Null unless the session is logged in and no other has taken over.</summary>
    public PlaySession? Find(PlayerSession session) => _sessions.GetValueOrDefault(session.PlayerId) is { } play && play.Session == session ? play : null;

    /// <inheritdoc cref="PlaySession.Answer"/>
    public string? Answer(PlaySession play, TaskBatch batch) => play.Answer(batch, Now, TakeNotices);

    /// <inheritdoc cref="StandInServer.SaveDocument"/>
    public Task<bool> Save(string sessionId, int answered, ReadOnlySpan<byte> document)
    {
        foreach (var (playerId, play) in _sessions)
        {
            if (play.Session.Id == sessionId && play.Pair(document.ToArray(), answered, Now) is { } city)
                return _saves.Save(playerId, _newest[playerId] = city);
        }
        return Task.FromResult(false);
    }

    /// <summary>Writes what still waits.</summary>
    public void Dispose() => _saves.Dispose();

    private void Write(int playerId, SavedCity city)
    {
        _store.Save(playerId, city);
        _store.KeepLead(_clock.Lead);
    }

    private IEnumerable<string> TakeNotices()
    {
        while (_notices.TryDequeue(out var notice))
            yield return notice;
    }
}
