namespace Ostrel.Game.Services;

/// <summary>The content files on this device: those downloaded before, and those that came with the program.</summary>
public static class StoredFiles
{
    private static readonly Logger Log = Logger.Of(typeof(StoredFiles));

    private static HashSet<string> _packaged = [];

    /// <summary>Where downloaded files are kept.</summary>
    public static string CacheFolder => Path.Combine(GFileSystem.ApplicationStorageDirectory, Filelist.HashedFilesDir);

    private static string PackagedFolder => Path.Combine(GFileSystem.ApplicationDirectory, Filelist.HashedFilesDir);

    /// <summary>Takes over the list of the files that came with the program, separated by commas, and gives their number.</summary>
    public static int SetPackagedFiles(string list)
    {
        _packaged = list.Contains(',', StringComparison.Ordinal) ? [.. list.Split(',')] : [];
        return _packaged.Count;
    }

    /// <summary>The file, or null when it has to be downloaded.</summary>
    internal static string? FindPath(string name)
    {
        var cached = Path.Combine(CacheFolder, name);
        if (File.Exists(cached))
            return cached;
        var packaged = Path.Combine(PackagedFolder, name);
        return _packaged.Contains(name) && File.Exists(packaged) ? packaged : null;
    }

    /// <summary>Keeps a downloaded file. Without room on the disk the game goes on with what it has in memory.</summary>
    internal static async Task WriteAsync(string name, byte[] bytes)
    {
        try
        {
            await Workers.Run(() => GFileSystem.Write(Path.Combine(CacheFolder, name), bytes));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn("onRequestSuccess: Write failed {0}", error.Message);
        }
    }

    /// <summary>The copy is of no use: the file is downloaded the next time.</summary>
    internal static void Discard(string name)
    {
        _packaged.Remove(name);
        try
        {
            GFileSystem.Delete(Path.Combine(CacheFolder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn("Damaged file {0} stays: {1}", name, error.Message);
        }
    }
}
