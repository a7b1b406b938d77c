using System.Text.Json;
using Devari2D;

namespace Ostrel.Packer;

/// <summary>
/// The game's folder of content files. Each file is named by the hash of its bytes; a list says which name belongs
/// to which path. Files that are there already are not written again.
/// </summary>
public sealed class PackedFiles
{
    private const string HashedFolder = "hashed_files";
    private const string ServerFolder = "content-server";

    private readonly string _output;
    private readonly string _hashed;
    private readonly SortedDictionary<string, (string Name, uint Crc)> _files = new(StringComparer.Ordinal);

    public PackedFiles(string output)
    {
        _output = output;
        _hashed = Path.Combine(output, HashedFolder);
        Directory.CreateDirectory(_hashed);
    }

    public int Count => _files.Count;

    public IEnumerable<string> Paths => _files.Keys;

    public bool Contains(string listPath) => _files.ContainsKey(listPath);

    /// <summary>The same for all paths that stand for the same bytes.</summary>
    public string NameOf(string listPath) => _files[listPath].Name;

    /// <summary>Makes a packed file, or all files below a folder, known under a second path.</summary>
    public void AddOtherPaths(string path, string also)
    {
        foreach (var (listPath, file) in _files.Where(f => f.Key.StartsWith(path, StringComparison.Ordinal)).ToArray())
            _files[also + listPath[path.Length..]] = file;
    }

    public void Add(string listPath, byte[] bytes)
    {
        string name = ContentHash.Of(bytes) + Path.GetExtension(listPath);
        _files[listPath] = (name, Digest.Crc32(bytes));
        string target = Path.Combine(_hashed, name);
        if (!File.Exists(target)) WholeFile.Write(target, bytes);
    }

    public void Add(string listPath, SourceFile file)
    {
        string name = file.Hash + Path.GetExtension(listPath);
        _files[listPath] = (name, file.Crc);
        string target = Path.Combine(_hashed, name);
        if (!File.Exists(target)) WholeFile.Write(target, File.ReadAllBytes(file.Path));
    }

    /// <summary>Writes a file that the game reads by its own name.</summary>
    public void WriteBeside(string name, byte[] bytes) => WholeFile.Write(Path.Combine(_output, name), bytes);

    /// <summary>Writes both lists and deletes files of earlier runs that no list names any more.</summary>
    public void WriteLists()
    {
        HashSet<string> names = [.. _files.Values.Select(f => f.Name)];
        foreach (string old in Directory.EnumerateFiles(_hashed))
        {
            if (!names.Contains(Path.GetFileName(old))) File.Delete(old);
        }
        File.WriteAllText(Path.Combine(_hashed, "_filelist"), string.Join(',', names.Order(StringComparer.Ordinal)));
        string server = Path.Combine(_output, ServerFolder);
        Directory.CreateDirectory(server);
        WholeFile.Write(Path.Combine(server, "filelist.json"), JsonSerializer.SerializeToUtf8Bytes(new
        {
            files = _files.Select(f => new { file = f.Key, hash = f.Value.Name, crc = f.Value.Crc }),
        }));
    }
}
