using System.Text;

namespace Devari2D;

/// <summary>The folder of packaged files, the folder the game may write to, and operations on whole files in them.</summary>
public static class GFileSystem
{
    /// <summary>The packaged files of this program. They lie apart, so that a player finds the program beside them at once.</summary>
    public static string InstalledContent { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Packaged files, read only.</summary>
    public static string ApplicationDirectory { get; private set; } = InstalledContent;

    /// <summary>Files of this user and this game.</summary>
    public static string ApplicationStorageDirectory { get; private set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ostrel");

    public static void Initialise(string applicationDirectory, string storageDirectory)
    {
        ApplicationDirectory = applicationDirectory;
        ApplicationStorageDirectory = storageDirectory;
        Directory.CreateDirectory(storageDirectory);
        KeepPrivate(storageDirectory);
    }

    public static bool IsReadOnly(string path) => File.Exists(path) && File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly);

    public static byte[] Read(string path) => File.ReadAllBytes(path);

    public static string ReadText(string path) => File.ReadAllText(path, Encoding.UTF8);

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes beside the file and renames, so that a crash leaves the old or the new file, never half of one.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = $"{path}.{Guid.NewGuid():N}.tmp";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(temporary, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>Deletes a file, or a folder with all it holds; nothing when there is none.</summary>
    public static void Delete(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        else if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>The folder holds the keys to the player's city. On Windows it inherits its rights from his profile.</summary>
    private static void KeepPrivate(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            var mode = File.GetUnixFileMode(folder);
            // A folder that is meant for everybody, like that of temporary files, is not the game's to close.
            if (!mode.HasFlag(UnixFileMode.StickyBit))
                File.SetUnixFileMode(folder, mode & (UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.Of(typeof(GFileSystem)).Warn("The data folder stays open to other users: {0}", error.Message);
        }
    }
}
