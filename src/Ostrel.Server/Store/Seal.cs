using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Ostrel.Server;

/// <summary>
/// A digest of all that the file holds, written with every change. SQLite notices a broken page, but not a wrong bit inside a row.
/// The saves themselves are large and have a checksum each, which stands in for them here.
/// </summary>
internal static class Seal
{
    public const string Everything = """
        SELECT name, tbl_name, sql FROM sqlite_schema WHERE type = 'table' ORDER BY name;
        SELECT * FROM player ORDER BY 1;
        SELECT pid, sequence, saved_at, checksum FROM document ORDER BY 1, 2;
        SELECT * FROM session ORDER BY 1;
        SELECT * FROM device ORDER BY 1;
        SELECT * FROM token ORDER BY 1;
        SELECT * FROM email ORDER BY 1;
        SELECT * FROM clock ORDER BY 1;
        SELECT * FROM sqlite_sequence ORDER BY 1;
        """;

    /// <param name="everything">The command of <see cref="Everything"/>, which is dear to prepare: whoever seals often keeps it.</param>
    public static byte[] Of(SqliteCommand everything)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        using var rows = everything.ExecuteReader();
        do
        {
            while (rows.Read())
            {
                for (var column = 0; column < rows.FieldCount; column++)
                {
                    var value = rows.GetValue(column);
                    hash.AppendData(value as byte[] ?? Encoding.UTF8.GetBytes(FormattableString.Invariant($"{value.GetType().Name} {value};")));
                }
            }
        }
        while (rows.NextResult());
        return hash.GetHashAndReset();
    }
}
