using System.Buffers;
using System.Text.Json;

namespace Ostrel.Game.Services;

/// <summary>
/// Under which name and with which check sum every content file is stored at present. The names change with the content,
/// so a stored file never grows old.
/// </summary>
public sealed class Filelist(SessionData sessionData)
{
    public const string HashedFilesDir = "hashed_files";

    private static readonly Logger Log = Logger.Of<Filelist>();
    private static readonly SearchValues<char> NameLetters =
        SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._-");

    private readonly Dictionary<string, StoredFile> _files = [];
    private HashSet<string>? _names;

    /// <summary>
    /// The name under which a file is kept on this device. Lists come from servers: what could lead out of its folder gives null.
    /// </summary>
    public static string? GetCleanHash(string? hash)
    {
        var name = hash?[(hash.LastIndexOf('/') + 1)..];
        return name is null or "" or "." or ".." || name.AsSpan().ContainsAnyExcept(NameLetters) ? null : name;
    }

    /// <summary>Adds a list; of two entries for the same path the later one counts.</summary>
    public void ParseData(JsonView data)
    {
        if (data.Value("files") is not { ValueKind: JsonValueKind.Array } files)
            return;
        _files.EnsureCapacity(_files.Count + files.GetArrayLength());
        foreach (var file in files.EnumerateArray())
        {
            var entry = new JsonView(file);
            if (entry.Text("file") is { } path && entry.Text("hash") is { } hash && GetCleanHash(hash) is not null)
                _files[path] = new StoredFile(hash, ToCrc(entry.Number("crc")));
            else
                Log.Warn("parseData: Skipping file {0} with hash {1}", entry.Text("file"), entry.Text("hash"));
        }
        _names = null;
    }

    /// <summary>The file's name on the content server. A path that no list knows stands for itself.</summary>
    public string GetHash(string path) => _files.TryGetValue(path, out var file) ? file.Hash : path;

    /// <summary>0 means that the file is not checked.</summary>
    public uint GetCRC32(string path) => sessionData.EnabledCRCChecks && _files.TryGetValue(path, out var file) ? file.Crc : 0;

    /// <summary>Whether a file that is kept on this device under that name is still in use.</summary>
    public bool HasHash(string name) => (_names ??= [.. _files.Values.Select(static file => GetCleanHash(file.Hash)!)]).Contains(name);

    public void Replace(string path, string? hash, double crc)
    {
        if (GetCleanHash(hash) is null || !_files.ContainsKey(path))
        {
            Log.Warn("replace: Trying to replace non-existing path {0} hash {1}", path, hash);
            return;
        }
        _files[path] = new StoredFile(hash!, ToCrc(crc));
        _names = null;
    }

    // Some lists write the sum as a signed number, others as an unsigned one.
    private static uint ToCrc(double value) => unchecked((uint)(long)value);

    private readonly record struct StoredFile(string Hash, uint Crc);
}
