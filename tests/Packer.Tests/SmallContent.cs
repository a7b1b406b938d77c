/*
 * Gives the packer's tests a small content folder they can change, and reads back what the packer
 * made of it. The constructor writes a starting set of files; a test may replace or add some,
 * calls Pack, and then looks at the result through the reading methods. Those read the output
 * folder from disk, so they need a Pack before them. Each instance owns a temporary folder that
 * Dispose deletes, while the cache outlives it.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Ostrel.Packer.Tests;

/// <summary>A content folder of a few files with one real font, packed into a folder of its own.</summary>
public sealed class SmallContent : IDisposable
{
    public static readonly string Fonts = Path.Combine(RepositoryRoot(), "content", "ui", "font");

    // Drawing the letters is slow: all tests share them.
    private static readonly string Cache = Path.Combine(AppContext.BaseDirectory, "cache");

    /// <summary>
    /// Content and output both lie in here, so tests that run side by side do not overwrite each
    /// other's files.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("packer").FullName;

    public SmallContent()
    {
        foreach (string file in Directory.EnumerateFiles(Fonts, "*-900-*.woff")) Write($"ui/font/{Path.GetFileName(file)}", File.ReadAllBytes(file));
        Write("ui/font/fonts.tsv", "name\tface\tweight\tsize\toutline\tdrop\tpackage\nTitle_32\tTitle\t900\t32\t3\t2\tboth\n");
        Write("ui/font/letters.txt", "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyzäöüß.0123456789\n");
        Write("ui/skin/panel.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="20" height="20"><rect width="20" height="20" rx="8" fill="#2C6FA5"/></svg>""");
        Write("ui/icon/gem.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64"><rect x="8" y="16" width="40" height="20" fill="#A947DC"/></svg>""");
        Write("texts/texts.tsv", "code\tEnglish\tGerman\nBUY\tBuy\tKaufen\n");
        // The page puts two spaces before this text, so three more bring it level with "width 160"
        // under the button. Further lines would get no indent from the page and need all five
        // themselves.
        WriteErrorPage("   text ${BUY}");
    }

    public string Output => Path.Combine(_folder, "out");

    /// <summary>The views that the game is taken to show.</summary>
    public List<(string Name, string Package)> Views { get; } = [("error", "outer")];

    /// <summary>Writes the page that tells of an error, with more lines for its button.</summary>
    public void WriteErrorPage(string buttonLines) => Write("ui/outer/model/error.txt", $"""
        error
          Group
           width 300
            Label
             id lblTitle
            Label
             id lblText
            Button
             id btnReload
             textFormat @TextFormat('Title',32,0xFFFFFF)
             width 160
          {buttonLines}

        """);

    public void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Takes a name relative to the content folder, makes missing folders and replaces a file of
    /// the same name, which is how a test changes a starting file.
    /// </summary>
    public void Write(string name, byte[] bytes)
    {
        string file = Path.Combine(_folder, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Packs and answers what the packer said, with paths inside the content folder.</summary>
    public string Pack(params string[] askedFor)
    {
        using var log = new StringWriter();
        new ContentPacker(Path.Combine(_folder, "content"), Output, Cache, askedFor, Views).Run(log);
        // Without the temporary root the text is the same in each run, so a test can compare it
        // literally.
        return log.ToString().Replace(Path.Combine(_folder, "content") + Path.DirectorySeparatorChar, "", StringComparison.Ordinal);
    }

    /// <summary>
    /// Maps the name in the list to the name under "hashed_files"; a name listed twice throws.
    /// </summary>
    public Dictionary<string, string> HashedNames() =>
        JsonDocument.Parse(File.ReadAllText(Path.Combine(Output, "content-server", "filelist.json"))).RootElement.GetProperty("files")
            .EnumerateArray().ToDictionary(f => f.GetProperty("file").GetString()!, f => f.GetProperty("hash").GetString()!);

    public byte[] ReadOuter(string name) => ReadArchive(File.ReadAllBytes(Path.Combine(Output, "outer-ui.zip")), name);

    public byte[] ReadHashed(string listPath) => File.ReadAllBytes(Path.Combine(Output, "hashed_files", HashedNames()[listPath]));

    public static byte[] ReadArchive(byte[] archiveBytes, string name)
    {
        using var archive = new ZipArchive(new MemoryStream(archiveBytes));
        using Stream stream = archive.GetEntry(name)!.Open();
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static string RepositoryRoot()
    {
        // Climbs from the test program's folder to the first one that holds the solution file. The
        // drive's root has no parent, so outside the repository this throws.
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ostrel.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
