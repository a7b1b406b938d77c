using System.Text.Json;
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Files as the build packed them beside this program.</summary>
internal static class PackedContent
{
    /// <summary>Which path is stored under which name.</summary>
    public static JsonElement FileList { get; } =
        JsonSerializer.Deserialize<JsonElement>(File.ReadAllBytes(Path.Combine(GFileSystem.InstalledContent, "content-server", "filelist.json")));

    /// <summary>The names of all stored files, separated by commas.</summary>
    public static string StoredNames => File.ReadAllText(Path.Combine(GFileSystem.InstalledContent, "hashed_files", "_filelist"));

    public static byte[] Read(string path)
    {
        var name = FileList.GetProperty("files").EnumerateArray()
            .Single(file => file.GetProperty("file").GetString() == path)
            .GetProperty("hash").GetString()!;
        return File.ReadAllBytes(Path.Combine(GFileSystem.InstalledContent, "hashed_files", name));
    }
}
