namespace Ostrel.Tests;

/// <content>Pictures of what a story sees. Only these frames are drawn.</content>
public sealed partial class GamePlayer
{
    /// <summary>The views and states that this run of the tests has a picture of.</summary>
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

    /// <summary>The corners of each place, in pixels of the stage, at which the last frame has drawn that picture.</summary>
    public IReadOnlyList<Vertex2D[]> Drawn(GTexture picture)
    {
        var (page, region, places) = (picture.NativeImage, picture.Region, new List<Vertex2D[]>());
        foreach (var draw in Graphics.Frame.Commands)
        {
            if (draw.Kind == DrawKind.Quads && draw.State.Texture == picture.Page)
                places.AddRange(Graphics.Frame.Vertices.Slice(draw.First * 4, draw.Count * 4).ToArray().Chunk(4).Where(IsPicture));
        }
        return places;

        bool IsPicture(Vertex2D[] quad) => HasCorner(quad, region.X, region.Y) && HasCorner(quad, region.Right, region.Bottom);

        bool HasCorner(Vertex2D[] quad, double x, double y) => quad.Any(corner => Math.Abs(corner.U * page.Width - x) < 0.1 && Math.Abs(corner.V * page.Height - y) < 0.1);
    }

    /// <summary>
    /// After the view and the state of its first group; later ones also after what is new in its other groups, of which some views
    /// have too many to name them all. Null when nothing is new.
    /// </summary>
    private static string? NameOfNewPicture(ShownView shown)
    {
        const int MostStates = 3;
        var states = shown.View.CurrentStates;
        var name = shown.Id.ModelName.Replace('/', '.') + (states[0] == ParsingContext.DefaultState ? "" : $"-{states[0]}");
        var fresh = states.Skip(1).Where(state => Pictured.Add($"{name}-{state}")).ToList();
        return Pictured.Add(name) ? name : fresh.Count > 0 ? string.Join('-', fresh.Take(MostStates).Prepend(name)) : null;
    }

    /// <summary>Of every view in a state that has no picture yet.</summary>
    private void TakePictures()
    {
        if (Display.PictureFolder is not { } folder || !_display.CanDraw)
            return;
        string? drawn = null;
        foreach (var shown in Views)
        {
            if (ControlTree.IsShown(shown.View.Root) && NameOfNewPicture(shown) is { } name)
            {
                var path = Path.Combine(folder, name + ".png");
                if (drawn is null)
                    SavePicture(drawn = path);
                else
                    File.Copy(drawn, path, overwrite: true);
                ReportWideTexts(shown, folder, name);
            }
            // What lies under a shade gets its picture when it is seen.
            if (shown.Layer.IsModal)
                break;
        }
    }
}
