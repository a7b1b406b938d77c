namespace Ostrel.Game.App;

/// <summary>
/// Keeps warnings, errors and the ledger in the data folder, for whoever helps the player: his own server keeps no remote log.
/// </summary>
public sealed class LogFile : ILogTarget
{
    private const int LargestSize = 512 * 1024;

    private static readonly Lock Writing = new();

    public static void Write(string text)
    {
        var path = Path.Combine(GFileSystem.ApplicationStorageDirectory, "log.txt");
        try
        {
            lock (Writing)
            {
                if (new FileInfo(path) is { Exists: true, Length: > LargestSize })
                    File.Move(path, Path.ChangeExtension(path, "old.txt"), overwrite: true);
                File.AppendAllLines(path, [$"{DateTime.Now:yyyy-MM-dd} {Secrets.Mask(Secrets.MaskAddress(text))}"]);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full or closed folder may be the very thing that is reported.
        }
    }

    public void Log(LogEntry entry)
    {
        if (entry.Level <= LogLevel.Warn || entry.ShortName == nameof(Ledger))
            Write($"{LogMessageFormatter.Format(entry)}\n{entry.Cause}".TrimEnd());
    }
}
