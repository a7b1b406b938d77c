/*
 * Runs one whole build of the content: Run calls Pack, which makes each kind of output in turn,
 * gathers it in one PackedFiles and gathers mistakes in one ErrorList shared by the steps. The
 * interface packages are made on background tasks while the main path does texts, art and
 * definitions, and are joined before the final check. The definitions come after the other files
 * because they are checked against the paths collected so far. An empty error list at the end
 * leads to the lists and the saved index; otherwise Run reports the mistakes and returns false.
 */
namespace Ostrel.Packer;

/// <summary>Packs the whole content folder into what the game and its local server read.</summary>
/// <param name="askedFor">The files that the game's code names.</param>
/// <param name="views">The views that it names.</param>
public sealed class ContentPacker(string content, string output, string cacheFolder, IEnumerable<string> askedFor, IEnumerable<(string Name, string Package)> views)
{
    /// <summary>
    /// Returns false when the content has mistakes or a source cannot be read. An exception with
    /// any other cause passes through to the caller.
    /// </summary>
    public bool Run(TextWriter log)
    {
        try
        {
            return Pack(log);
        }
        catch (Exception error) when (Causes(error).All(c => c is BrokenFileException))
        {
            // Both interface tasks may fail on the same source, so equal messages are written
            // once.
            foreach (string broken in Causes(error).Select(c => c.Message).Distinct()) log.WriteLine(broken);
            return false;
        }
    }

    /// <summary>
    /// Waiting on the tasks wraps their failures in an AggregateException, while the main path
    /// throws directly; both become one flat collection here.
    /// </summary>
    private static IReadOnlyCollection<Exception> Causes(Exception error) => error is AggregateException several ? several.Flatten().InnerExceptions : [error];

    private bool Pack(TextWriter log)
    {
        // The folder must exist before WaitForTurn: a missing folder also raises an IOException,
        // which would keep that loop waiting.
        Directory.CreateDirectory(cacheFolder);
        using FileStream turn = WaitForTurn();
        var errors = new ErrorList();
        var sources = new SourceIndex(content, Path.Combine(cacheFolder, "sources.tsv"));
        var cache = new BuildCache(Path.Combine(cacheFolder, "steps"));
        var texts = new TextTable(sources.In("texts/").Where(f => f.Name.EndsWith(".tsv", StringComparison.Ordinal)), errors);
        var pictures = new PictureStock(sources, errors);
        var ui = new UiPackager(sources, cache, pictures, texts, errors);
        // Both tasks are handed the same cache, pictures, texts and error list that the main path
        // goes on using. The result keeps the order of the arguments: 0 is "outer", 1 is "main".
        Task<byte[][]> interfaces = Task.WhenAll(Task.Run(() => ui.Pack("outer", views)), Task.Run(() => ui.Pack("main", views)));

        var files = new PackedFiles(output);
        foreach (string language in texts.LanguageCodes) files.Add($"CSV/{language}/localization2.csv", texts.ToFile(language));
        foreach (string language in texts.LanguageCodes) files.Add($"CSV/{language}/museum.csv", texts.ToFile(language, IsShipStory));
        new ArtPackager(sources, cache, pictures, files, errors).Pack();
        foreach (SourceFile file in sources.In("render/")) files.Add($"json/{file.Name["render/".Length..]}", file);
        foreach (TableRow row in sources.In("also.tsv").SelectMany(f => TableFile.Read(f.Path))) files.AddOtherPaths(row["path"], row["also"]);
        TextureIds.Check(files, errors);
        // Needs the art and the other paths in place, since a record may name any of them.
        new DefinitionPackager(sources, cache, files, pictures, texts, errors).Pack();
        // Waits for both tasks, so that the error list is complete before it is read below.
        byte[][] packages = interfaces.Result;
        files.Add("ui/ui-pkg-mobile.zip", packages[1]);
        // Comes after the last Add, or files still to be made would be reported as absent.
        foreach (string file in askedFor.Where(f => !files.Contains(f))) errors.Add(file, 1, "file", "the game asks for this file, and nothing makes it");
        byte[] builtInTexts = ZipFiles.Write(texts.LanguageCodes.Select(l => ($"{l}/localization.csv", texts.ToFile(l))));

        errors.Write(log, content);
        // Leaves before the lists and the source index are written and before unused cache entries
        // are dropped.
        if (errors.All.Count > 0) return false;
        files.WriteBeside("outer-ui.zip", packages[0]);
        files.WriteBeside("localizations.zip", builtInTexts);
        files.WriteLists();
        sources.Save();
        cache.DropUnused();
        log.WriteLine($"content: {files.Count} files");
        return true;
    }

    /// <summary>The museum asks for these texts in a file of its own.</summary>
    private static bool IsShipStory(string code) => code.StartsWith("SHIP_", StringComparison.Ordinal) && code.EndsWith("_D", StringComparison.Ordinal);

    /// <summary>Builds that run side by side share the cache: they pack one after another.</summary>
    private FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                // FileShare.None makes this fail while another build holds the file. The caller's
                // using keeps it open until Pack returns, which ends the turn.
                return new FileStream(Path.Combine(cacheFolder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
        }
    }
}
