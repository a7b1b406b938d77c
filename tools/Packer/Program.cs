using Ostrel.Packer;

if (args is not ["pack", var content, var output, var cache])
{
    Console.Error.WriteLine("usage: Packer pack CONTENT OUTPUT CACHE");
    return 2;
}
var askedFor = TableFile.Read(Path.Combine(AppContext.BaseDirectory, "Data", "files.tsv")).Select(row => row["file"]);
return new ContentPacker(content, output, cache, askedFor).Run(Console.Out) ? 0 : 1;
