namespace Ostrel.Game.Windows;

/// <summary>
/// Keeps readable what hangs over the scene. Names, pins, bubbles and snores fade where the display lies over them: half a name between two
/// counters reads like a fault, and a pin behind a button invites to a tap that goes to the button. Times of neighbours at work keep clear of each other.
/// </summary>
public sealed class ReadableSigns : HudTrait
{
    /// <summary>So far a name reaches under the display before it begins to fade, and until it is gone.</summary>
    private const double NameMargin = 2, NameFade = 8;

    /// <summary>A pin still tells something while most of it can be seen.</summary>
    private const double PinMargin = 24, PinFade = 24;

    /// <summary>So far a visiting ship's sign steps aside, and still belongs to her.</summary>
    private const double LongestStep = 64;

    /// <summary>The height of a bar over a busy building, without its tail, and so far one steps down.</summary>
    private const double BarHeight = 76, LowestStep = 2 * BarHeight;

    /// <summary>So far a time steps aside, in parts of its width: past a bubble right in front of it.</summary>
    private const double LongestWay = 0.75;

    private readonly List<GRectangle> _display = [], _bubbles = [], _times = [];
    private readonly List<ShownView> _bars = [];
    private (double X, double Y, double Zoom, int Views, double Width, double Panels) _last;

    public override void Start()
    {
        base.Start();
        MapTicker(Follow);
        // A sign that is drawn anew, and a button that comes or goes, move nothing.
        MapTrigger(Update, 1, repeat: true);
    }

    public override void StateChanged() => _last = default;

    /// <summary>How much of something that reaches so far under the display can still be seen.</summary>
    private static double Fade(double depth, double margin, double way) => Math.Clamp(1 - ((depth - margin) / way), 0, 1);

    /// <summary>The list of the fleet slides in and out, and stays a view all the time.</summary>
    private static double PlaceOfPanels()
    {
        var (views, place) = (GameContext.UI.Views, 0.0);
        for (var i = 0; i < views.Count; i++)
            place += views[i].Layer.LayerType == UILayerType.LastWorldLayer ? views[i].View.Root.X : 0;
        return place;
    }

    private static GRectangle AreaOf(IBaseControl control)
    {
        var corner = control.LocalToGlobal(default);
        return new GRectangle(corner.X, corner.Y, control.Width, control.Height);
    }

    private void Follow(double deltaTime)
    {
        ISceneScreen? scene = GameContext.MapScreen is { IsRendered: true } map ? map : GameContext.CityScreen;
        if (scene is not { IsRendered: true } screen)
            return;
        var now = (screen.CameraX, screen.CameraY, screen.CameraZoom, GameContext.UI.Views.Count, View.Root!.Width, PlaceOfPanels());
        if (now == _last)
            return;
        _last = now;
        Update();
    }

    private void Update()
    {
        _display.Clear();
        _bars.Clear();
        _bubbles.Clear();
        _times.Clear();
        var views = GameContext.UI.Views;
        for (var i = 0; i < views.Count; i++)
        {
            if (views[i].Layer.LayerType == UILayerType.MainHud || views[i].Layer.LayerType == UILayerType.LastWorldLayer)
                Gather(views[i].View.Root);
        }
        for (var i = 0; i < views.Count; i++)
        {
            var root = views[i].View.Root;
            switch (views[i].Controller)
            {
                case MapLocationInfo sign:
                    root.Alpha = Fade(DepthOf(AreaOf(sign.BtnInteraction)), PinMargin, PinFade);
                    for (var plate = 0; plate < sign.Words?.NumChildren; plate++)
                        sign.Words.GetChildAt(plate)!.Alpha = Fade(DepthOf(AreaOf(sign.Words.GetChildAt(plate)!)), NameMargin, NameFade);
                    break;
                case OfferCountdown offer:
                    root.Alpha = StepAside(offer) ? 1 : 0;
                    break;
                case BoatIdleInfo or BuildingIdleInfo:
                    root.Alpha = Fade(DepthOf(AreaOf(root)), NameMargin, NameFade);
                    break;
                case BuildingUpgradeProgress or BuildingProductionProgress or DecorationRenovationProgressController:
                    _bars.Add(views[i]);
                    break;
                case not null when views[i].Id.IsBubble:
                    root.Alpha = Fade(DepthOf(AreaOf(root)), PinMargin, PinFade);
                    if (root is { Visible: true, Alpha: > 0 })
                        _bubbles.Add(AreaOf(root));
                    break;
            }
        }
        // Just below the counters several stand equally high, and their buildings do not.
        _bars.Sort(static (one, other) => (one.View.Root.Y, one.Bounds?.Y).CompareTo((other.View.Root.Y, other.Bounds?.Y)));
        foreach (var bar in _bars)
            PartBar(bar.View.Root);
    }

    /// <summary>
    /// The time of a busy building stands beside what its neighbours have ready, and below the times of those behind it. It goes when it would
    /// have to leave the free area with its building.
    /// </summary>
    private void PartBar(IBaseControl bar)
    {
        var home = AreaOf(bar) with { Height = BarHeight };
        var place = BesideBubbles(home);
        foreach (var behind in _times)
        {
            if (place.Intersects(behind))
                place = place with { Y = behind.Bottom };
        }
        if (place.Y - home.Y > LowestStep)
            place = place with { Y = home.Y };
        _times.Add(place);
        (bar.AnimationData.X, bar.AnimationData.Y) = (place.X - home.X, place.Y - home.Y);
        bar.Alpha = Math.Min(Fade(DepthOf(place), PinMargin, PinFade), Fade(GameContext.UI.FreeArea.Y - place.Y, NameMargin, NameFade));
    }

    /// <summary>The nearest place to the left or right that no bubble covers, or its own where that would be too far away.</summary>
    private GRectangle BesideBubbles(GRectangle home)
    {
        if (!IsBehindBubble(home))
            return home;
        var (nearest, way) = (home, LongestWay * home.Width);
        foreach (var bubble in _bubbles)
        {
            foreach (var x in (ReadOnlySpan<double>)[bubble.X - home.Width, bubble.Right])
            {
                var place = home with { X = x };
                if (Math.Abs(x - home.X) <= way && !IsBehindBubble(place))
                    (nearest, way) = (place, Math.Abs(x - home.X));
            }
        }
        return nearest;
    }

    private bool IsBehindBubble(GRectangle place)
    {
        foreach (var bubble in _bubbles)
        {
            if (place.Intersects(bubble))
                return true;
        }
        return false;
    }

    /// <summary>To the left or upwards, whichever is shorter. False when the sign would have to go too far.</summary>
    private bool StepAside(OfferCountdown offer)
    {
        offer.Sign.X = offer.Sign.Y = 0;
        foreach (var over in _display)
        {
            var (time, top) = (AreaOf(offer.Time), AreaOf(offer.Sign).Y);
            var (left, up) = (time.X + time.Width - over.X, time.Y + time.Height - over.Y);
            if (left <= 0 || up <= 0 || time.X >= over.X + over.Width || top >= over.Y + over.Height)
                continue;
            if (left < up)
                offer.Sign.X -= left;
            else
                offer.Sign.Y -= up;
        }
        return Math.Max(-offer.Sign.X, -offer.Sign.Y) <= LongestStep;
    }

    /// <summary>All that has a picture of its own; the groups around are mostly air.</summary>
    private void Gather(IBaseControl control)
    {
        if (!control.Visible || control.Alpha == 0)
            return;
        // What is as wide as the stage is a shade.
        if (control is Button or ProgressBar or IHaveSkin { Skin: not null } && control.Width < View.Root!.Width)
        {
            _display.Add(AreaOf(control));
        }
        else if (control is ICanHaveChildren group)
        {
            for (var i = 0; i < group.NumChildren; i++)
                Gather(group.GetChildAt(i)!);
        }
    }

    /// <summary>How far something there reaches under what lies over it most.</summary>
    private double DepthOf(GRectangle area)
    {
        var deepest = 0.0;
        foreach (var over in _display)
        {
            var hidden = area.Intersect(over);
            deepest = Math.Max(deepest, Math.Min(hidden.Width, hidden.Height));
        }
        return deepest;
    }
}
