using System.Text;

namespace Ostrel.Packer;

/// <summary>
/// The game waits for every file that it asks for, without end. Files that nobody has made yet are therefore packed
/// as empty ones of their kind.
/// </summary>
public static class Placeholders
{
    private static readonly byte[] EmptyScene = [.. "G3D1"u8, 1, 0, 0, 0, 0, 0];
    // One frame of 32 kbit/s at 44.1 kHz in mono, all silence.
    private static readonly byte[] SilentSound = [0xFF, 0xFB, 0x10, 0xC4, .. new byte[100]];
    private const string EmptySkeleton = """{"skeleton":{"width":1,"height":1},"bones":[{"name":"root"}],"slots":[],"skins":{"default":{}},"animations":{}}""";
    private const string EmptyPage = "empty.png\nsize: 2, 2\nformat: RGBA8888\nfilter: Linear, Linear\nrepeat: none\n";

    /// <summary>Adds the files of the list that are missing and answers how many these are.</summary>
    public static int Fill(PackedFiles files, string list)
    {
        string[] missing = [.. TableFile.Read(list).Select(r => r["file"]).Where(f => !files.Contains(f))];
        foreach (string file in missing) files.Add(file, Make(file));
        return missing.Length;
    }

    private static byte[] Make(string file) => Path.GetExtension(file) switch
    {
        ".pngq" => new Picture(2, 2).ToPng(),
        ".xml" => Encoding.UTF8.GetBytes("<TextureAtlas/>"),
        ".g3d" => EmptyScene,
        ".mp3" => SilentSound,
        ".atlas" => Encoding.UTF8.GetBytes(EmptyPage),
        ".json" when file.StartsWith("spine/", StringComparison.Ordinal) => Encoding.UTF8.GetBytes(EmptySkeleton),
        ".json" => "{}"u8.ToArray(),
        _ => throw new InvalidOperationException($"{file} has no empty form"),
    };
}
