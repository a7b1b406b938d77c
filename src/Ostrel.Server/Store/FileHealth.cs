using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Ostrel.Server;

/// <summary>What a file of cities is worth. Looking changes nothing in it.</summary>
/// <param name="Lost">The players of whom no save can be read.</param>
/// <param name="Progress">How many saves were made up to the newest that can be read, of all players together.</param>
/// <param name="HasNewest">The newest save of every player can be read.</param>
internal sealed record FileHealth(bool IsSealed, IReadOnlyList<long> Lost, long Progress, bool HasNewest)
{
    // SQLite's codes. The file and its folder are known to be writable, so "read only" is what a damaged head says.
    private const int NotUnderstood = 1;
    private const int ReadOnly = 8;
    private const int Damaged = 11;
    private const int TooBig = 18;
    private const int NoDatabase = 26;

    public bool IsSound => IsSealed && HasNewest;

    /// <summary>Null when the file is missing, empty or broken.</summary>
    public static FileHealth? Of(string path)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
            return null;
        using var connection = Database.Connect(path);
        try
        {
            connection.Open();
            if (Ask(connection, "BEGIN IMMEDIATE; ROLLBACK; PRAGMA integrity_check(1)") is not "ok")
                return null;
            // Files from before the seal are taken on trust.
            using var everything = new SqliteCommand(Seal.Everything, connection);
            var isSealed = Ask(connection, "SELECT 1 FROM sqlite_schema WHERE name = 'seal'") is null
                || (Ask(connection, "SELECT digest FROM seal") is byte[] digest && digest.AsSpan().SequenceEqual(Seal.Of(everything)));
            return ReadSaves(connection, isSealed);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is NotUnderstood or Damaged or TooBig or NoDatabase
            || error.SqliteExtendedErrorCode == ReadOnly)
        {
            return null;
        }
        catch (InvalidOperationException)
        {
            // A value is missing that the tables demand.
            return null;
        }
    }

    public bool IsBetterThan(FileHealth? other) =>
        other is null || (IsSealed, -Lost.Count, Progress).CompareTo((other.IsSealed, -other.Lost.Count, other.Progress)) > 0;

    private static FileHealth ReadSaves(SqliteConnection connection, bool isSealed)
    {
        using var command = new SqliteCommand(
            "SELECT pid, sequence, checksum, text FROM player LEFT JOIN document USING (pid) ORDER BY pid, sequence DESC", connection);
        using var rows = command.ExecuteReader();
        var (lost, found) = (new HashSet<long>(), new HashSet<long>());
        var (progress, hasNewest) = (0L, true);
        while (rows.Read())
        {
            var playerId = rows.GetInt64(0);
            if (found.Contains(playerId))
                continue;
            if (rows.GetValue(2) is byte[] checksum && rows.GetValue(3) is byte[] text && SHA256.HashData(text).AsSpan().SequenceEqual(checksum))
            {
                progress += rows.GetInt64(1);
                found.Add(playerId);
            }
            else
            {
                hasNewest = false;
                lost.Add(playerId);
            }
        }
        return new FileHealth(isSealed, [.. lost.Except(found)], progress, hasNewest);
    }

    private static object? Ask(SqliteConnection connection, string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        return command.ExecuteScalar();
    }
}
