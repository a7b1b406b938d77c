using System.Text;

namespace Ostrel.Packer;

/// <summary>A run that is stopped in the middle leaves no half file behind for the next one to believe.</summary>
public static class WholeFile
{
    public static void Write(string path, byte[] bytes)
    {
        // Both packages may draw the same picture at the same time.
        string unfinished = path + Path.GetRandomFileName();
        File.WriteAllBytes(unfinished, bytes);
        File.Move(unfinished, path, overwrite: true);
    }

    public static void Write(string path, IEnumerable<string> lines) =>
        Write(path, Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + '\n'))));
}
