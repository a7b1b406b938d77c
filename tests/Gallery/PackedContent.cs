using System.Text.Json;

namespace Ostrel.Gallery;

/// <summary>Files as the build packed them beside this program.</summary>
internal static class PackedContent
{
    public static byte[] Read(string path)
    {
        using var list = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content-server", "filelist.json")));
        var name = list.RootElement.GetProperty("files").EnumerateArray()
            .Single(file => file.GetProperty("file").GetString() == path)
            .GetProperty("hash").GetString()!;
        return File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "hashed_files", name));
    }
}
