using Microsoft.Data.Sqlite;

namespace Ostrel.Server;

/// <summary>The one file behind everything the server remembers, held by one process at a time. Callers take turns through <see cref="PlayerStore"/>.</summary>
internal sealed class Database : IDisposable
{
    private const string Schema = """
        CREATE TABLE IF NOT EXISTS player (pid INTEGER PRIMARY KEY, current_session INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS document (
            pid INTEGER NOT NULL, sequence INTEGER NOT NULL, saved_at INTEGER NOT NULL, checksum BLOB NOT NULL, text BLOB NOT NULL,
            PRIMARY KEY (pid, sequence));
        CREATE TABLE IF NOT EXISTS session (
            number INTEGER PRIMARY KEY AUTOINCREMENT, hash BLOB NOT NULL UNIQUE, pid INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS device (hash BLOB PRIMARY KEY, pid INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS token (number INTEGER PRIMARY KEY AUTOINCREMENT, hash BLOB NOT NULL UNIQUE, pid INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS email (
            address TEXT PRIMARY KEY, pid INTEGER NOT NULL, salt BLOB NOT NULL, password BLOB NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS clock (one INTEGER PRIMARY KEY, lead INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS seal (one INTEGER PRIMARY KEY, digest BLOB NOT NULL);
        """;

    /// <summary>Files from the time before cities were saved kept these beside the documents.</summary>
    private const string FormerParts = """
        ALTER TABLE player DROP COLUMN owned;
        ALTER TABLE player DROP COLUMN last_login;
        DROP TABLE IF EXISTS answer;
        """;

    // The systems' numbers for a file that another process holds.
    private const int HeldOnLinux = 11;
    private const int HeldOnWindows = 32;
    private const int HeldOnMac = 35;

    private static readonly string[] Parts = ["", "-wal", "-shm"];

    private readonly string _path;
    private readonly string _copyPath;
    private readonly Action<string> _log;
    private readonly FileStream _claim;
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _prepared = [];

    public Database(string folder, Action<string> log)
    {
        _path = Path.Combine(folder, "players.db");
        _copyPath = Path.Combine(folder, "players-copy.db");
        _log = log;
        CreatePrivateFolder(folder);
        _claim = Claim(folder);
        _connection = Connect(_path);
        try
        {
            DemandWritable();
            Open(ChooseFile()?.Lost ?? []);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public Recovery Recovery { get; private set; }

    public static SqliteConnection Connect(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());

    /// <summary>Keeps the file as it is now beside itself. The next start falls back on that when the file turns out damaged.</summary>
    public void KeepCopy()
    {
        var unfinished = _copyPath + ".tmp";
        try
        {
            File.Delete(unfinished);
            Run("VACUUM INTO $1", unfinished);
            using (var file = new FileStream(unfinished, FileMode.Open, FileAccess.ReadWrite))
                file.Flush(flushToDisk: true);
            if (FileHealth.Of(unfinished) is not { IsSealed: true, Lost: [] })
                throw new IOException("What was copied is damaged.");
            File.Move(unfinished, _copyPath, overwrite: true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            _log($"The saved cities have no fresh copy: {error.Message}");
            File.Delete(unfinished);
        }
    }

    /// <summary>Runs a statement with the values for $1, $2 and so on; answers the number of rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>A change of one statement.</summary>
    public int Change(string sql, params object[] values) => Together(() => Run(sql, values));

    /// <summary>The rows of a query, each read by the given function.</summary>
    public List<T> Rows<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first column of the first row as a whole number; null when there is no row.</summary>
    public long? Number(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar() as long?;

    /// <summary>All of the action's changes reach the disk, or none. Every change goes through here, for the seal's sake.</summary>
    public T Together<T>(Func<T> action)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            var result = action();
            Run("INSERT INTO seal VALUES (1, $1) ON CONFLICT DO UPDATE SET digest = $1 WHERE digest IS NOT $1", Seal.Of(Prepare(Seal.Everything, [])));
            Run("COMMIT");
            return result;
        }
        catch
        {
            Undo();
            throw;
        }
    }

    public void Dispose()
    {
        foreach (var command in _prepared.Values)
            command.Dispose();
        _connection.Dispose();
        _claim.Dispose();
    }

    private void Undo()
    {
        try
        {
            Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // A full disk has ended the transaction already; what it did wrong is the error that counts.
        }
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!_prepared.TryGetValue(sql, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = sql;
            _prepared.Add(sql, command);
        }
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    /// <summary>
    /// A damaged file makes room for its copy where that is the better one, and else for an empty file. Nothing is deleted: someone may
    /// still save what it holds.
    /// </summary>
    private FileHealth? ChooseFile()
    {
        var file = FileHealth.Of(_path);
        if (file is { IsSound: true } || !(File.Exists(_copyPath) || new FileInfo(_path) is { Exists: true, Length: > 0 }))
            return file;
        if (FileHealth.Of(_copyPath) is { } copy && copy.IsBetterThan(file))
        {
            _log("The saved cities are damaged; their copy is used.");
            SetAside(_path);
            File.Copy(_copyPath, _path);
            file = copy;
        }
        else if (file is null)
        {
            _log("The saved cities are damaged and have no sound copy; a new one begins.");
            SetAside(_path);
            SetAside(_copyPath);
        }
        else
        {
            _log("The saved cities are damaged and their copy is no better; what can be read is used.");
        }
        Recovery = file is { Lost: [] } ? Recovery.OlderState : Recovery.NewCity;
        return file;
    }

    private void Open(IReadOnlyList<long> lostPlayers)
    {
        _connection.Open();
        // A save is one large row, and each of its pages is written by itself; the log stays at 4 MB. The size holds for a new file only.
        Run("PRAGMA page_size = 16384; PRAGMA wal_autocheckpoint = 250; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
        Together(() =>
        {
            Run(Schema);
            if (Number("SELECT 1 FROM pragma_table_info('player') WHERE name = 'owned'") is not null)
                Run(FormerParts);
            // Their keys would only lead to an error, at every start.
            foreach (var playerId in lostPlayers)
            {
                foreach (var table in (string[])["session", "device", "token", "email", "player"])
                    Run($"DELETE FROM {table} WHERE pid = $1", playerId);
            }
            return 0;
        });
    }

    /// <summary>SQLite would open such a file for reading and only fail at the first save.</summary>
    private void DemandWritable()
    {
        foreach (var path in Parts.Select(part => _path + part).Append(_copyPath).Where(File.Exists))
            File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose();
    }

    private static void SetAside(string path)
    {
        var number = 1;
        while (File.Exists($"{path}.damaged{number}"))
            number++;
        foreach (var part in Parts)
        {
            if (File.Exists(path + part))
                File.Move(path + part, $"{path}.damaged{number}{part}", overwrite: true);
        }
    }

    private static void CreatePrivateFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    private static FileStream Claim(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        // What else goes wrong here, like a full disk, has nothing to do with another game.
        catch (IOException error) when ((error.HResult & 0xffff) is HeldOnLinux or HeldOnWindows or HeldOnMac)
        {
            throw new DataFolderInUseException(folder, error);
        }
    }
}
