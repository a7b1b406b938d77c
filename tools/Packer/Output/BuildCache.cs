using System.Globalization;
using Devari2D;

namespace Ostrel.Packer;

/// <summary>
/// Keeps results of slow steps under a hash of everything they were made from. What a run did not ask for is dropped.
/// </summary>
public sealed class BuildCache
{
    private readonly string _folder;
    private readonly HashSet<string> _used = [];

    public BuildCache(string folder)
    {
        _folder = folder;
        Directory.CreateDirectory(folder);
    }

    /// <param name="sources">Names and hashes of all inputs, and whatever else changes the result.</param>
    /// <param name="isSound">Whether the results are worth keeping, asked after they were made.</param>
    public byte[][] GetOrMake(string step, IEnumerable<string> sources, Func<byte[][]> make, Func<bool>? isSound = null)
    {
        string file = Use($"{step}-{ContentHash.Of(sources.Prepend(PackerVersion.Text))}");
        if (File.Exists(file)) return Read(file);
        byte[][] results = make();
        if (isSound?.Invoke() != false) Write(file, results);
        return results;
    }

    /// <summary>
    /// The same for results that are packed as they are: the game's folder has them already after the first time, so that nobody
    /// reads them again.
    /// </summary>
    public SourceFile[] GetOrMakeFiles(string step, IEnumerable<string> sources, Func<byte[][]> make)
    {
        string name = $"{step}-{ContentHash.Of(sources.Prepend(PackerVersion.Text))}", index = Use(name);
        if (!File.Exists(index))
        {
            byte[][] results = make();
            for (int i = 0; i < results.Length; i++) File.WriteAllBytes($"{index}.{i}", results[i]);
            // Last, so that a run that is stopped in between begins anew.
            WholeFile.Write(index, results.Select(r => string.Create(CultureInfo.InvariantCulture, $"{ContentHash.Of(r)} {Digest.Crc32(r)}")));
        }
        return [.. File.ReadLines(index).Select((line, i) => new SourceFile(Use($"{name}.{i}"), $"{name}.{i}", line.Split(' ')[0], uint.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture)))];
    }

    public void DropUnused()
    {
        foreach (string file in Directory.EnumerateFiles(_folder))
        {
            if (!_used.Contains(Path.GetFileName(file))) File.Delete(file);
        }
    }

    private string Use(string name)
    {
        lock (_used) _used.Add(name);
        return Path.Combine(_folder, name);
    }

    private static byte[][] Read(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        var results = new byte[reader.ReadInt32()][];
        for (int i = 0; i < results.Length; i++) results[i] = reader.ReadBytes(reader.ReadInt32());
        return results;
    }

    private static void Write(string file, byte[][] results)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(results.Length);
        foreach (byte[] result in results)
        {
            writer.Write(result.Length);
            writer.Write(result);
        }
        WholeFile.Write(file, bytes.ToArray());
    }
}
