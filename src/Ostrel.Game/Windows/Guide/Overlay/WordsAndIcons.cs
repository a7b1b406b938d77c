namespace Ostrel.Game.Windows;

/// <summary>Where there is anything to read or to recognise, in units of the interface.</summary>
public static class WordsAndIcons
{
    /// <summary>A larger picture is a ground, or too large to be hidden by a hand.</summary>
    private const int LargestIcon = 170;

    /// <summary>Parts of a line or an icon that may be hidden: it is still known by the rest.</summary>
    private const double Margin = 0.2;

    private static readonly string[] Landmarks = ["lblTitle", "btnClose"];

    /// <summary>Pictures of people. They are larger than an icon, but nobody likes a hand in his face.</summary>
    private static readonly string[] Faces = ["imgContractor", "imgDealer"];

    /// <summary>In the front window, or on the open screen.</summary>
    /// <param name="withButtons">Whole buttons as well, if they can be pressed.</param>
    public static IReadOnlyList<GRectangle> Find(bool withButtons = false)
    {
        var things = new List<GRectangle>();
        var front = FindFront();
        foreach (var shown in GameContext.UI.Views.Where(static shown => IsBelowTheGuide(shown)))
        {
            if (front is null || shown.Layer.LayerType.Id >= front.Layer.LayerType.Id)
                Add(shown.View.Root, things, withButtons);
        }
        return things;
    }

    /// <summary>The title, the close button and the face in the front window, and the counters above it.</summary>
    public static IReadOnlyList<GRectangle> FindLandmarks()
    {
        var things = new List<GRectangle>();
        foreach (var shown in GameContext.UI.Views.Where(static shown => shown.Id.ModelName == UIView.MainHud.ModelName || shown.Id.ModelName == UIView.MainHudGuide.ModelName))
            Add(shown.View.Root, things, withButtons: false);
        things.RemoveAll(static thing => thing.Bottom > GameContext.UI.FreeArea.Y);
        if (FindFront() is { View: var front })
        {
            foreach (var id in Landmarks)
            {
                if (front.Find<IBaseControl>(id) is { } landmark)
                    Add(landmark, things, withButtons: true);
            }
            foreach (var id in Faces)
            {
                if (front.Find<IBaseControl>(id) is { } face && face.IsShown() && GuideGeometry.BoundsOf(new GuideTarget(face)) is var place)
                    things.Add(HeartOf(place.X, place.Y, place.Width, place.Height, Margin));
            }
        }
        return things;
    }

    /// <summary>What can be pressed in the front window.</summary>
    public static IReadOnlyList<GRectangle> FindButtons()
    {
        var buttons = new List<GRectangle>();
        if (FindFront() is { View: var front })
            Add(front.Root, buttons, withButtons: true, withWords: false);
        return buttons;
    }

    private static ShownView? FindFront() =>
        GameContext.UI.Views.Where(static shown => shown.Layer.IsModal && IsBelowTheGuide(shown)).MaxBy(static shown => shown.Layer.LayerType.Id);

    private static bool IsBelowTheGuide(ShownView shown) => shown.Layer.LayerType.Id < UILayerType.PersonalGuide.Id;

    private static void Add(IBaseControl control, List<GRectangle> things, bool withButtons, bool withWords = true)
    {
        if (!control.Visible || control.Alpha == 0)
            return;
        var corner = control.LocalToGlobal(default);
        if (withWords && control is Image { Width: <= LargestIcon, Height: <= LargestIcon })
        {
            things.Add(HeartOf(corner.X, corner.Y, control.Width, control.Height, Margin));
        }
        else if (withWords && control is Label { TextWidth: > 0 } label)
        {
            var room = label.Width - label.TextWidth;
            var indent = label.TextFormat?.Align switch { "center" => room / 2, "right" => room, _ => 0 };
            things.Add(HeartOf(corner.X + indent, corner.Y, label.TextWidth, label.TextHeight, 0));
        }
        else if (withButtons && control is Button { Enabled: true, Height: <= LargestIcon } button && IsHeard(button))
        {
            things.Add(new GRectangle(corner.X, corner.Y, control.Width, control.Height));
        }
        var group = control is GroupUIControl whole ? whole.Container : control as ICanHaveChildren;
        for (var i = 0; i < group?.NumChildren; i++)
            Add(group.GetChildAt(i)!, things, withButtons, withWords);
    }

    /// <summary>The plate under a ship's name is a button too, only for its two looks.</summary>
    private static bool IsHeard(Button button) => button is ToggleButton || button.OnTriggered.HasListeners || button.OnMouseDown.HasListeners;

    private static GRectangle HeartOf(double x, double y, double width, double height, double side) =>
        new(x + width * side, y + height * Margin, width * (1 - 2 * side), height * (1 - 2 * Margin));
}
