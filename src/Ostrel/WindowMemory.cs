using System.Text.Json;
using Devari2D;
using Devari2D.Desktop;

namespace Ostrel;

/// <summary>Keeps the window where the player has put it from one start to the next.</summary>
internal static class WindowMemory
{
    private static string Path => System.IO.Path.Combine(GFileSystem.ApplicationStorageDirectory, "window.json");

    /// <summary>Null before the first end of the game, or when nothing sensible is kept.</summary>
    public static WindowPlace? Read()
    {
        try
        {
            return File.Exists(Path) && JsonSerializer.Deserialize<WindowPlace>(File.ReadAllText(Path)) is { Width: > 0, Height: > 0 } place
                ? place
                : null;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Write(WindowPlace place)
    {
        try
        {
            GFileSystem.Write(Path, JsonSerializer.Serialize(place));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.Of(typeof(WindowMemory)).Warn("The place of the window is not kept: {0}", error.Message);
        }
    }
}
