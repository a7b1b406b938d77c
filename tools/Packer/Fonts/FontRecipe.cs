namespace Ostrel.Packer;

/// <summary>A row of the table of fonts: which bitmap font is made from which weight, and how.</summary>
/// <param name="Name">File name; also the name of the font's page among the package's pictures.</param>
/// <param name="Face">The name by which layouts ask for the font.</param>
/// <param name="Drop">How far below the outline a second one lies, as a lip.</param>
/// <param name="Package">Package that gets the font: "main", "outer" or "both".</param>
public sealed record FontRecipe(string Name, string Face, int Weight, int Size, int Outline, int Drop, string Package)
{
    public static FontRecipe[] ReadAll(string file) =>
        [.. TableFile.Read(file).Select(row => new FontRecipe(row["name"], row["face"], row.Int("weight"), row.Int("size"), row.Int("outline"), row.Int("drop"), row["package"]))];
}
