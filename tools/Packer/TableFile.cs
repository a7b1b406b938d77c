/*
 * Reads a table line by line while the caller enumerates it. The first line becomes a map from
 * column name to index that all rows share, so a name may stand there only once.
 */
namespace Ostrel.Packer;

/// <summary>Text tables: columns parted by tabs, the first line names them.</summary>
public static class TableFile
{
    public static string[] Columns(string file) => (File.ReadLines(file).FirstOrDefault() ?? "").Split('\t');

    public static IEnumerable<TableRow> Read(string file)
    {
        Dictionary<string, int>? columns = null;
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            // Empty lines count as well, so that a row reports its true line in the file.
            line++;
            string[] cells = text.Split('\t');
            if (columns is null) columns = cells.Select((name, i) => (name, i)).ToDictionary(c => c.name, c => c.i);
            else if (text.Length > 0) yield return new TableRow(line, columns, cells);
        }
    }
}
