using System.Data.Common;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Server;

/// <summary>
/// What the server remembers of its players. Whoever gets an answer from a saving method can rely on the disk holding it.
/// One lock for all: there is one player at a time, and one file.
/// </summary>
internal sealed class PlayerStore(string folder, Action<string> log) : IDisposable
{
    private const int KeptDocuments = 10;
    private const int KeptSessions = 20;
    private const int KeptTokens = 10;

    private readonly Lock _lock = new();
    private readonly Database _database = new(folder, log);

    /// <summary>The latest moment that any saved thing knows of; 0 before the first.</summary>
    public long NewestTime => Locked(() => _database.Number("SELECT max(saved_at) FROM document") ?? 0);

    public Recovery Recovery => _database.Recovery;

    /// <summary>By how many seconds the game's time is ahead of the device's.</summary>
    public long Lead => Locked(() => _database.Number("SELECT lead FROM clock") ?? 0);

    /// <summary>A disk that refuses this refuses the saves too, and those tell the player.</summary>
    public void KeepLead(long seconds)
    {
        try
        {
            if (seconds != Lead)
                Locked(() => _database.Change("INSERT OR REPLACE INTO clock VALUES (1, $1)", seconds));
        }
        catch (DbException error)
        {
            log($"The clock could not be saved: {error.Message}");
        }
    }

    /// <summary>For a start that finds the file damaged.</summary>
    public void KeepCopy()
    {
        lock (_lock)
            _database.KeepCopy();
    }

    /// <summary>Waits for a request that is still being worked off.</summary>
    public void Dispose()
    {
        lock (_lock)
            _database.Dispose();
    }

    // Accounts

    public int CreatePlayer(SavedCity city, Random random) => Locked(() => _database.Together(() =>
    {
        int playerId;
        do
        {
            // Seven digits: rewards are drawn with seeds that end in them.
            playerId = random.Next(1_000_000, 10_000_000);
        }
        while (_database.Run("INSERT OR IGNORE INTO player VALUES ($1, 0)", playerId) == 0);
        AddDocument(playerId, city.ToRow(), city.SavedAt);
        return playerId;
    }));

    /// <summary>The folder belongs to one person: a device that is not known is his, with a key that was lost or damaged.</summary>
    public int? FindByDevice(string deviceId) =>
        Locked(() => (int?)_database.Number("SELECT pid FROM device ORDER BY hash = $1 DESC LIMIT 1", Hash(deviceId)));

    public void BindDevice(string deviceId, int playerId) => Locked(() => _database.Together(() =>
        _database.Run("DELETE FROM device") + _database.Run("INSERT INTO device VALUES ($1, $2)", Hash(deviceId), playerId)));

    public int? FindByToken(string token) =>
        Locked(() => (int?)_database.Number("SELECT pid FROM token WHERE hash = $1", Hash(token)));

    public void BindToken(string token, int playerId) => Locked(() => _database.Together(() =>
    {
        _database.Run("DELETE FROM token WHERE hash = $1", Hash(token));
        _database.Run("INSERT INTO token (hash, pid) VALUES ($1, $2)", Hash(token), playerId);
        return _database.Run(
            "DELETE FROM token WHERE pid = $1 AND number NOT IN (SELECT number FROM token WHERE pid = $1 ORDER BY number DESC LIMIT $2)",
            playerId,
            KeptTokens);
    }));

    public EmailAccount? FindEmail(string address) => Locked(() => _database.Rows(
        row => new EmailAccount(address, row.GetInt32(0), row.GetFieldValue<byte[]>(1), row.GetFieldValue<byte[]>(2)),
        "SELECT pid, salt, password FROM email WHERE address = $1",
        address).FirstOrDefault());

    public bool HasEmail(int playerId) => EmailOf(playerId) is not null;

    /// <summary>Of several addresses the first in the alphabet.</summary>
    public string? EmailOf(int playerId) =>
        Locked(() => _database.Rows(static row => row.GetString(0), "SELECT address FROM email WHERE pid = $1 ORDER BY address", playerId).FirstOrDefault());

    public void SaveEmail(EmailAccount account) => Locked(() => _database.Change(
        "INSERT OR REPLACE INTO email VALUES ($1, $2, $3, $4)", account.Address, account.PlayerId, account.Salt, account.PasswordHash));

    /// <summary>Lets everything that led to one player lead to another.</summary>
    public void MoveKeys(int fromPlayer, int toPlayer) => Locked(() => _database.Together(() =>
        _database.Run("UPDATE device SET pid = $2 WHERE pid = $1", fromPlayer, toPlayer)
        + _database.Run("UPDATE token SET pid = $2 WHERE pid = $1", fromPlayer, toPlayer)
        + _database.Run("UPDATE email SET pid = $2 WHERE pid = $1", fromPlayer, toPlayer)));

    /// <summary>Forgets all that is known of players who asked for it and have not changed their minds.</summary>
    public void DeleteDue(long now) => Locked(() => _database.Together(() =>
    {
        var due = _database.Rows(row => row.GetInt32(0), "SELECT pid FROM player")
            .FindAll(playerId => NewestSound(playerId) is { } city && Account.IsDueForDeletion(city.Owned, now));
        foreach (var playerId in due)
        {
            foreach (var table in (string[])["session", "document", "device", "token", "email", "player"])
                _database.Run($"DELETE FROM {table} WHERE pid = $1", playerId);
        }
        return due.Count;
    }));

    // Sessions

    public void AddSession(string sessionId, int playerId) => Locked(() => _database.Together(() =>
    {
        _database.Run("INSERT INTO session (hash, pid) VALUES ($1, $2)", Hash(sessionId), playerId);
        return _database.Run(
            "DELETE FROM session WHERE pid = $1 AND number NOT IN (SELECT number FROM session WHERE pid = $1 ORDER BY number DESC LIMIT $2)",
            playerId,
            KeptSessions);
    }));

    public PlayerSession? FindSession(string sessionId) => Locked(() => _database.Rows(
        row => new PlayerSession(row.GetInt64(0), row.GetInt32(1), sessionId),
        "SELECT number, pid FROM session WHERE hash = $1",
        Hash(sessionId)).FirstOrDefault());

    public bool PlayerExists(int playerId) => Locked(() => _database.Number("SELECT 1 FROM player WHERE pid = $1", playerId) is not null);

    /// <summary>From now on all older sessions of the player are replaced.</summary>
    public void MakeCurrent(PlayerSession session) =>
        Locked(() => _database.Change("UPDATE player SET current_session = $2 WHERE pid = $1", session.PlayerId, session.Number));

    public bool IsReplaced(PlayerSession session) => Locked(() => CurrentSession(session.PlayerId) > session.Number);

    // The player's state

    public SavedCity Read(int playerId) =>
        Locked(() => NewestSound(playerId)) ?? throw new InvalidDataException($"No saved game of player {playerId} can be read.");

    public void Save(int playerId, SavedCity city)
    {
        var row = city.ToRow();
        Locked(() => _database.Together(() => AddDocument(playerId, row, city.SavedAt)));
    }

    private static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    private long CurrentSession(int playerId) =>
        _database.Number("SELECT current_session FROM player WHERE pid = $1", playerId) ?? 0;

    private long AddDocument(int playerId, byte[] row, long savedAt)
    {
        var sequence = (_database.Number("SELECT max(sequence) FROM document WHERE pid = $1", playerId) ?? 0) + 1;
        _database.Run("INSERT INTO document VALUES ($1, $2, $3, $4, $5)", playerId, sequence, savedAt, SHA256.HashData(row), row);
        _database.Run("DELETE FROM document WHERE pid = $1 AND sequence <= $2", playerId, sequence - KeptDocuments);
        return sequence;
    }

    private SavedCity? NewestSound(int playerId)
    {
        var sequences = _database.Rows(row => row.GetInt64(0), "SELECT sequence FROM document WHERE pid = $1 ORDER BY sequence DESC", playerId);
        foreach (var sequence in sequences)
        {
            var (savedAt, checksum, text) = _database.Rows(
                row => (row.GetInt64(0), row.GetValue(1) as byte[], row.GetValue(2) as byte[] ?? []),
                "SELECT saved_at, checksum, text FROM document WHERE pid = $1 AND sequence = $2",
                playerId,
                sequence)[0];
            if (SHA256.HashData(text).AsSpan().SequenceEqual(checksum) && SavedCity.Parse(text, savedAt) is { } city)
                return city;
            log($"The saved game of player {playerId}, number {sequence}, is damaged; the one before it is used.");
        }
        return null;
    }

    private T Locked<T>(Func<T> action)
    {
        lock (_lock)
            return action();
    }
}
