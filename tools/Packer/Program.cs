/*
 * Checks the arguments, reads the wanted files and views from the tables beside the program, and
 * hands them to ContentPacker. The exit code is 2 for wrong arguments, 0 when Run answers true and
 * 1 otherwise.
 */
using Ostrel.Game.UI;
using Ostrel.Packer;

if (args is not ["pack", var content, var output, var cache])
{
    Console.Error.WriteLine("usage: Packer pack CONTENT OUTPUT CACHE");
    return 2;
}
var askedFor = Table("files.tsv").Select(row => row["file"]);
var views = Table("views.tsv").Select(row => (row["view"], row["package"])).Concat(UIView.ModelNames.Select(name => (name, "main")));
return new ContentPacker(content, output, cache, askedFor, views).Run(Console.Out) ? 0 : 1;

static IEnumerable<TableRow> Table(string name) => TableFile.Read(Path.Combine(AppContext.BaseDirectory, "Data", name));
