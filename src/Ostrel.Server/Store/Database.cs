using Microsoft.Data.Sqlite;

namespace Ostrel.Server;

/// <summary>The one file behind everything the server remembers, held by one process at a time. Callers take turns through <see cref="PlayerStore"/>.</summary>
internal sealed class Database : IDisposable
{
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS player (
            pid INTEGER PRIMARY KEY, current_session INTEGER NOT NULL, last_login INTEGER NOT NULL, owned TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS document (
            pid INTEGER NOT NULL, sequence INTEGER NOT NULL, saved_at INTEGER NOT NULL, checksum BLOB NOT NULL, text BLOB NOT NULL,
            PRIMARY KEY (pid, sequence));
        CREATE TABLE IF NOT EXISTS session (
            number INTEGER PRIMARY KEY AUTOINCREMENT, hash BLOB NOT NULL UNIQUE, pid INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS answer (
            session INTEGER NOT NULL, task_id INTEGER NOT NULL, text TEXT NOT NULL, PRIMARY KEY (session, task_id)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS device (hash BLOB PRIMARY KEY, pid INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS token (number INTEGER PRIMARY KEY AUTOINCREMENT, hash BLOB NOT NULL UNIQUE, pid INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS email (
            address TEXT PRIMARY KEY, pid INTEGER NOT NULL, salt BLOB NOT NULL, password BLOB NOT NULL) WITHOUT ROWID;
        """;

    private readonly FileStream _claim;
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _prepared = [];

    public Database(string folder)
    {
        CreatePrivateFolder(folder);
        _claim = Claim(folder);
        try
        {
            var address = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "players.db"), Pooling = false };
            _connection = new SqliteConnection(address.ToString());
            _connection.Open();
            Run(Schema);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Runs a statement with the values for $1, $2 and so on; answers the number of rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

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

    /// <summary>All of the action's changes reach the disk, or none.</summary>
    public T Together<T>(Func<T> action)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            var result = action();
            Run("COMMIT");
            return result;
        }
        catch
        {
            Run("ROLLBACK");
            throw;
        }
    }

    public void Dispose()
    {
        foreach (var command in _prepared.Values)
            command.Dispose();
        _connection?.Dispose();
        _claim.Dispose();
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
        catch (IOException error)
        {
            throw new DataFolderInUseException(folder, error);
        }
    }
}
