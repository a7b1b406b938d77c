using System.Globalization;

namespace Ostrel.Packer;

/// <summary>A row of a table; a column that the row does not reach is empty.</summary>
public sealed class TableRow(int line, Dictionary<string, int> columns, string[] cells)
{
    public int Line => line;

    public string this[string column] => columns.TryGetValue(column, out int i) && i < cells.Length ? cells[i] : "";

    public int Int(string column) => int.Parse(this[column], CultureInfo.InvariantCulture);
}
