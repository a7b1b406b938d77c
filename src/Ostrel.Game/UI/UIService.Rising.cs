namespace Ostrel.Game.UI;

/// <content>Words and figures that rise over the game and fade: each of them can be read.</content>
public sealed partial class UIService
{
    private const double GapBetweenRising = 4;

    /// <summary>Of a view in a frame, in UI units: one that is on its way already moves over quickly, but doesn't jump.</summary>
    private const double LongestStep = 24;

    private readonly List<ShownView> _rising = [];

    /// <summary>From now on the view gives way to others that rise: where two meet, the upper one hurries ahead.</summary>
    public void Rise(UIView id)
    {
        if (_rising.Count == 0)
            _framework.AddFrameListener(KeepRisingApart);
        _rising.Add(Get(id));
        KeepRisingApart();
    }

    /// <summary>What the eye sees of a control, from the corner of its parent: groups without a skin are often smaller than what they hold.</summary>
    public static GRectangle? InkOf(IBaseControl control, double left = 0, double top = 0)
    {
        if (!control.Visible || control.Alpha == 0)
            return null;
        (left, top) = (left + control.X, top + control.Y);
        if (control is not ICanHaveChildren group || control is IHaveSkin { Skin: not null })
            return control is IHaveText { Text: "" } ? null : new GRectangle(left, top, control.Width, control.Height);
        GRectangle? ink = null;
        for (var i = 0; i < group.NumChildren; i++)
        {
            if (InkOf(group.GetChildAt(i)!, left, top) is { } part)
                ink = ink is { } others ? Around(others, part) : part;
        }
        return ink;
    }

    private void KeepRisingApart()
    {
        _rising.RemoveAll(shown => !_views.Contains(shown));
        if (_rising.Count == 0)
        {
            _framework.RemoveFrameListener(KeepRisingApart);
            return;
        }
        // Of two at the same height the later one is where the player has just clicked.
        var places = _rising.AsEnumerable().Reverse()
            .Select(static shown => (Shown: shown, Ink: InkOf(shown.View.Root)))
            .Where(static place => place.Ink is not null)
            .Select(static place => (place.Shown, Ink: place.Ink!.Value))
            .OrderByDescending(static place => place.Ink.Bottom).ToArray();
        for (var i = 0; i < places.Length; i++)
        {
            var (shown, ink) = places[i];
            var lift = 0.0;
            foreach (var (_, below) in places.AsSpan(0, i))
            {
                if (below.Intersects(ink with { Y = ink.Y - lift, Height = ink.Height + GapBetweenRising }))
                    lift = ink.Bottom + GapBetweenRising - below.Y;
            }
            if (lift == 0 && !shown.Id.OnStage)
                lift = WayPastName(ink);
            // What has stepped past a name on its way stops below the counters, unless another one pushes it on.
            if (lift == 0 && shown.Id.StaysInSight && ink.Y < FreeArea.Y)
            {
                var inSight = ink with { Y = FreeArea.Y, Height = ink.Height + GapBetweenRising };
                if (!places.Take(i).Any(below => below.Ink.Intersects(inSight)))
                    lift = ink.Y - FreeArea.Y;
            }
            var aside = shown.Id.OnStage || ink.Right < FreeArea.X ? 0 : Math.Max(0, FreeArea.X - ink.X);
            if (lift == 0 && aside == 0)
                continue;
            lift = Math.Min(lift, LongestStep);
            shown.Shift = new GPoint(shown.Shift.X + aside, shown.Shift.Y - lift);
            shown.View.Root.X += aside;
            shown.View.Root.Y -= lift;
            places[i].Ink = ink with { X = ink.X + aside, Y = ink.Y - lift };
        }
    }

    /// <summary>Past the name of the building under the pointer: upwards, and downwards where only the counters are above it.</summary>
    private double WayPastName(GRectangle ink)
    {
        if (_views.Find(static shown => IsKind(shown, UIView.TooltipBuilding)) is not { } tooltip || InkOf(tooltip.View.Root) is not { } name || !name.Intersects(ink))
            return 0;
        var above = ink.Bottom + GapBetweenRising - name.Y;
        return ink.Y - above >= FreeArea.Y ? above : ink.Y - GapBetweenRising - name.Bottom;
    }

    private static GRectangle Around(GRectangle one, GRectangle other)
    {
        var (left, top) = (Math.Min(one.X, other.X), Math.Min(one.Y, other.Y));
        return new GRectangle(left, top, Math.Max(one.Right, other.Right) - left, Math.Max(one.Bottom, other.Bottom) - top);
    }
}
