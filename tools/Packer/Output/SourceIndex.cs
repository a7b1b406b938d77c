using System.Globalization;
using Devari2D;

namespace Ostrel.Packer;

/// <summary>
/// Knows the hash of every source file. Files whose size and time are those of the last run are not read again.
/// </summary>
public sealed class SourceIndex
{
    private readonly string _root;
    private readonly string _stampFile;
    private readonly Dictionary<string, (string Stamp, string Hash, uint Crc)> _known = [];
    private readonly Dictionary<string, SourceFile> _files = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string> _stamps = [];

    public SourceIndex(string root, string stampFile)
    {
        _root = Path.GetFullPath(root);
        _stampFile = stampFile;
        if (File.Exists(stampFile))
        {
            foreach (string[] cells in File.ReadLines(stampFile).Select(line => line.Split('\t')))
                _known[cells[0]] = (cells[1], cells[2], uint.Parse(cells[3], CultureInfo.InvariantCulture));
        }
        Parallel.ForEach(new DirectoryInfo(_root).EnumerateFiles("*", SearchOption.AllDirectories), Add);
    }

    /// <summary>Files below a folder in the order of their names.</summary>
    public IEnumerable<SourceFile> In(string folder) =>
        _files.Values.Where(f => f.Name.StartsWith(folder, StringComparison.Ordinal)).OrderBy(f => f.Name, StringComparer.Ordinal);

    public SourceFile? Find(string name) => _files.GetValueOrDefault(name);

    /// <summary>With the times from before the files were read: one that is changed during the run is read again by the next.</summary>
    public void Save() => WholeFile.Write(_stampFile, _files.Values.Select(f => string.Create(CultureInfo.InvariantCulture, $"{f.Name}\t{_stamps[f.Name]}\t{f.Hash}\t{f.Crc}")));

    private void Add(FileInfo info)
    {
        string name = Path.GetRelativePath(_root, info.FullName).Replace('\\', '/'), stamp = string.Create(CultureInfo.InvariantCulture, $"{info.Length}-{info.LastWriteTimeUtc.Ticks}");
        SourceFile file;
        if (_known.TryGetValue(name, out var known) && known.Stamp == stamp)
        {
            file = new SourceFile(info.FullName, name, known.Hash, known.Crc);
        }
        else
        {
            byte[] bytes = File.ReadAllBytes(info.FullName);
            file = new SourceFile(info.FullName, name, ContentHash.Of(bytes), Digest.Crc32(bytes));
        }
        lock (_files) (_files[name], _stamps[name]) = (file, stamp);
    }
}
