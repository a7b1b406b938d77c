/*
 * Keeps texts by key in memory and mirrors them to one file in the application storage directory.
 * ForAddress creates a store on first use, and its constructor reads the file. After that, lookups
 * use only _data, while each change rewrites the whole file. I/O and access errors are logged
 * rather than thrown, so the store goes on working from memory.
 */
using System.Text;

namespace Ostrel.Game.PreGame;

/// <summary>Remembers a few texts from one start to the next, in a file of one line each. There is one store for each file.</summary>
public sealed class VelmoraAIRStorage
{
    private const string KeyValueSeparator = "*#*";
    private const char ItemsSeparator = '\n';
    private const string NullValue = "null";

    private static readonly Logger Log = Logger.Of<VelmoraAIRStorage>();
    /// <summary>
    /// Two stores over one file would overwrite each other's changes, since each writes its own
    /// whole dictionary.
    /// </summary>
    private static readonly Dictionary<string, VelmoraAIRStorage> Roster = [];

    private readonly Dictionary<string, string?> _data = [];
    private readonly string _storageName;

    private VelmoraAIRStorage(string storageName)
    {
        _storageName = storageName;
        if (File.Exists(Filepath))
            Read();
    }

    private string Filepath => Path.Combine(GFileSystem.ApplicationStorageDirectory, _storageName);

    public static VelmoraAIRStorage ForAddress(string storageName)
    {
        if (!Roster.TryGetValue(storageName, out var storage))
            Roster.Add(storageName, storage = new VelmoraAIRStorage(storageName));
        return storage;
    }

    /// <summary>The next call reads the files anew, as the next start does.</summary>
    internal static void Reset() => Roster.Clear();

    public void SetItem(string key, string? value)
    {
        // A separator inside a text would break the format: the value "a*#*b" would be read back
        // as "a".
        if (!Fits(key) || !Fits(value))
        {
            Log.Warn("setItem: {0} does not fit into a line, the old value stays.", key);
            return;
        }
        // Each write waits for the disk, and most logins bring what is known.
        if (_data.TryGetValue(key, out var known) && known == value)
            return;
        // Memory changes before the file, so after a failed write the new value still holds, and
        // the next successful write saves it.
        _data[key] = value;
        Write();
    }

    /// <summary>
    /// An empty text comes back as null, just like a missing key.
    /// </summary>
    public string? GetItem(string key) => _data.GetValueOrDefault(key) is { Length: > 0 } value ? value : null;

    public bool HasItem(string key) => _data.GetValueOrDefault(key) is not null;

    public void RemoveItem(string key)
    {
        if (_data.Remove(key))
            Write();
    }

    private static bool Fits(string? text) =>
        text is null || !(text.Contains(ItemsSeparator, StringComparison.Ordinal) || text.Contains(KeyValueSeparator, StringComparison.Ordinal));

    private void Write()
    {
        var text = new StringBuilder();
        // The key "language" with the value "en" becomes "language*#*en" and a line break; a null
        // or empty value is written as "null".
        foreach (var (key, value) in _data)
            text.Append(key).Append(KeyValueSeparator).Append(string.IsNullOrEmpty(value) ? NullValue : value).Append(ItemsSeparator);
        try
        {
            GFileSystem.Write(Filepath, text.ToString());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info("write failed for {0} {1}", _storageName, error.Message);
        }
    }

    private void Read()
    {
        try
        {
            foreach (var line in GFileSystem.ReadText(Filepath).Split(ItemsSeparator))
            {
                // Skips the empty piece after the last line break and lines without a separator.
                // If a key occurs twice, the later line wins.
                if (line.Length > KeyValueSeparator.Length && line.Split(KeyValueSeparator) is [var key, var value, ..])
                    _data[key] = value == NullValue ? null : value;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info("read failed for {0} {1}", _storageName, error.Message);
            // The store then starts with whatever was read, possibly nothing, so the copy must be
            // made before any Write.
            KeepUnread();
        }
    }

    /// <summary>The next change writes the whole file anew: what could not be read must not be lost with it.</summary>
    private void KeepUnread()
    {
        try
        {
            File.Copy(Filepath, Filepath + ".unread", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info("copy failed for {0} {1}", _storageName, error.Message);
        }
    }
}
