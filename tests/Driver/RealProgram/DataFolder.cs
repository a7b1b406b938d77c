/*
 * Holds a city's saved state in a temporary directory that a ProgramProcess can start from. With
 * fills it by playing the city in this process and quitting into it; Copy lets one saved city
 * serve several runs. Whoever receives a folder must dispose it, which deletes everything inside.
 */
namespace Ostrel.Tests;

/// <summary>A data folder for the real program, on the real disk, that is thrown away afterwards.</summary>
internal sealed class DataFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("ostrel-program-").FullName;

    /// <summary>Warnings and errors of game and server.</summary>
    public string Log
    {
        get
        {
            var log = System.IO.Path.Combine(Path, "log.txt");
            // Only lines marked INFO are dropped, so the further lines of a stack trace stay.
            return File.Exists(log)
                ? string.Join('\n', File.ReadLines(log).Where(static line => !line.Contains(" INFO - ", StringComparison.Ordinal)))
                : "";
        }
    }

    public static DataFolder With(City city)
    {
        var folder = new DataFolder();
        using var player = GamePlayer.Play(city.AheadOfTheCalendar());
        player.QuitTo(folder.Path);
        return folder;
    }

    public static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(System.IO.Path.Combine(to, System.IO.Path.GetRelativePath(from, file)));
            copy.Directory!.Create();
            // Throws when the target file exists, so copy into an empty folder.
            File.Copy(file, copy.FullName);
        }
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
