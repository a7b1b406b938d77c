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
    public byte[][] GetOrMake(string step, IEnumerable<string> sources, Func<byte[][]> make)
    {
        string name = $"{step}-{ContentHash.Of(sources.Prepend(PackerVersion.Text))}";
        lock (_used) _used.Add(name);
        string file = Path.Combine(_folder, name);
        if (File.Exists(file)) return Read(file);
        byte[][] results = make();
        Write(file, results);
        return results;
    }

    public void DropUnused()
    {
        foreach (string file in Directory.EnumerateFiles(_folder))
        {
            if (!_used.Contains(Path.GetFileName(file))) File.Delete(file);
        }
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
        // Both packages may draw the same picture at the same time.
        string unfinished = file + Path.GetRandomFileName();
        using (var writer = new BinaryWriter(File.Create(unfinished)))
        {
            writer.Write(results.Length);
            foreach (byte[] result in results)
            {
                writer.Write(result.Length);
                writer.Write(result);
            }
        }
        File.Move(unfinished, file, overwrite: true);
    }
}
