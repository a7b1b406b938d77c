using Ostrel.UI;

namespace Ostrel.Tests;

/// <content>Pictures of what a story sees. Only these frames are drawn.</content>
public sealed partial class GamePlayer
{
    /// <summary>The names that this run of the tests has written.</summary>
    private static readonly HashSet<string> Pictured = [];

    /// <summary>Keeps the screen as it is now under this name, in a run with pictures.</summary>
    public void Picture(string name)
    {
        if (Display.PictureFolder is { } folder && _display.CanDraw)
            SavePicture(Path.Combine(folder, name + ".png"));
    }

    public void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        _display.Save(path);
    }

    /// <summary>Of every view in a state that has no picture yet.</summary>
    private void TakePictures()
    {
        if (Display.PictureFolder is not { } folder || !_display.CanDraw)
            return;
        string? drawn = null;
        foreach (var shown in Views)
        {
            var states = shown.View.CurrentStates.Where(static state => state != ParsingContext.DefaultState);
            var name = string.Join('-', states.Prepend(shown.Id.ModelName.Replace('/', '.')));
            if (ControlTree.IsShown(shown.View.Root) && Pictured.Add(name))
            {
                var path = Path.Combine(folder, name + ".png");
                if (drawn is null)
                    SavePicture(drawn = path);
                else
                    File.Copy(drawn, path, overwrite: true);
            }
            // What lies under a shade gets its picture when it is seen.
            if (shown.Layer.IsModal)
                break;
        }
    }
}
