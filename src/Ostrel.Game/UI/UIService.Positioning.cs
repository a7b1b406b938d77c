namespace Ostrel.Game.UI;

/// <content>Where the views stand: on the stage, or over a place of the scene that they follow.</content>
public sealed partial class UIService
{
    /// <summary>Up to here the main display has its narrow arrangement.</summary>
    public const double NarrowWidth = 1880;

    private const double SlideTime = 0.3;
    private const double CurtainTime = 0.3;

    /// <summary>In parts of the stage: no glide makes such a step within a frame.</summary>
    private const double FarthestStep = 0.5;
    private const double LargestZoomStep = 0.3;
    private const double RiseTime = 2.5;
    private const double RiseWay = 200;
    private const double FadeDelay = 1.5;
    private const double FadeTime = 1;

    /// <summary>Of the strips along the edges of the stage in which the main display stands. On a narrow one the player's experience hangs below the counters.</summary>
    private const int CountersHeight = 104, NarrowCountersHeight = 146, ColumnWidth = 142, RowHeight = 150;

    /// <summary>Of the row of buttons on the left of the lower edge, and of the large one in its right corner. Between them the scene can be seen.</summary>
    private const int RowWidth = 660, CornerWidth = 210;

    /// <summary>So far below the upper edge of its target the tip of a view beside the display still points.</summary>
    private const int Hold = 40;

    /// <summary>Below a high window.</summary>
    private const int LeastMargin = 14;

    private readonly Dictionary<ISceneScreen, Action<bool>> _screens = [];
    private ISceneScreen? _currentScreen;
    private GTweenStep? _curtain;

    /// <summary>Where the camera was last.</summary>
    private (double X, double Y, double Zoom) _camera;
    private int _stageWidth;
    private int _stageHeight;

    /// <summary>Another scene has begun; the windows over the last one are gone.</summary>
    public UISignal1<ISceneScreen> OnSceneChanged { get; } = new();

    /// <summary>
    /// What the main display leaves free of the stage, in units of the interface. Menus, hints and bubbles over a scene are kept in it.
    /// Signs stay with their things, and fade beyond it where a button lies over them.
    /// </summary>
    public GRectangle FreeArea { get; private set; }

    /// <summary>From now on the windows follow this scene while it is shown.</summary>
    public void RegisterScreen(ISceneScreen screen)
    {
        if (_screens.ContainsKey(screen))
            return;
        Action<bool> onStarted = started =>
        {
            if (started)
                OnScreenStarted(screen);
        };
        _screens.Add(screen, onStarted);
        screen.OnStarted.Add(onStarted);
        if (screen.IsRendered)
            Follow(screen);
    }

    /// <summary>Places the view anew, after a change of its id.</summary>
    public void UpdatePosition(UIView id)
    {
        if (Find(id) is { } shown)
            Place(shown);
        else
            Log.Debug("ID already removed: " + id.ModelName);
    }

    /// <summary>The view's target has moved.</summary>
    public void UpdateBounds(UIView id, double x, double y, double width, double height) => UpdateBounds(id, new UIRectangle(x, y, width, height));

    public void UpdateBounds(UIView id, UIRectangle bounds)
    {
        Find(id)?.Bounds = bounds;
        UpdatePosition(id);
    }

    /// <summary>Shows a view that stands on the upper edge of a control, or hangs from the lower one.</summary>
    public void ShowUIViewAtControl(object? data, IBaseControl control, UIView uiView, UILayerType layerType, bool hangs = false)
    {
        var corner = control.LocalToGlobal(default);
        ShowView(
            uiView.Clone().ViewRelative(0.5, hangs ? 0 : 1).TargetRelative(0.5, hangs ? 1 : 0),
            layerType,
            new UIRectangle(corner.X, corner.Y, control.Width, control.Height))?.SetData(data);
    }

    /// <summary>Lets the view rise and fade away. The step ends when it can no longer be seen.</summary>
    /// <param name="longer">Seconds that it takes longer than usual.</param>
    /// <param name="rises">False: it only fades.</param>
    public GTweenStep AnimateY(UIView id, double longer = 0, bool rises = true)
    {
        var shown = Get(id);
        if (rises)
        {
            var bounds = shown.Bounds ??= StageBounds();
            GTween.Create(shown)
                .Prop<ShownView>(
                    static s => s.Bounds!.Value.Y,
                    static (s, y) => s.Bounds = s.Bounds!.Value with { Y = y },
                    bounds.Y - (RiseWay / (_currentScreen?.CameraZoom ?? 1)),
                    RiseTime + longer,
                    ease: GQuad.EaseOut)
                .OnUpdate(() => Place(shown));
            Rise(id);
        }
        return GTween.Create(shown.View.Root.AnimationData).Delay(FadeDelay + longer)
            .Prop<UIAnimationData>(static look => look.Alpha, static (look, alpha) => look.Alpha = alpha, 0, FadeTime);
    }

    public GTweenStep AnimateLeftOpenSlide(UIView id) => SlideX(id, 1);

    public GTweenStep AnimateRightOpenSlide(UIView id) => SlideX(id, 0);

    public GTweenStep AnimateBottomOpenSlide(UIView id)
    {
        var shown = Get(id);
        return GTween.Create(shown.Id)
            .Prop<UIView>(static v => v.ViewRelativeY, static (v, y) => v.ViewRelativeY = y, 1, SlideTime, ease: GCubic.EaseOut)
            .OnUpdate(() => Place(shown));
    }

    private GTweenStep SlideX(UIView id, double to)
    {
        var shown = Get(id);
        return GTween.Create(shown.Id)
            .Prop<UIView>(static v => v.ViewRelativeX, static (v, x) => v.ViewRelativeX = x, to, SlideTime, ease: GCubic.EaseOut)
            .OnUpdate(() => Place(shown));
    }

    private ShownView Get(UIView id) => Find(id) ?? throw new UIError($"The view {id} is not shown.");

    private UIRectangle StageBounds() => new(0, 0, _stageWidth, _stageHeight);

    private void Place(ShownView shown)
    {
        var id = shown.Id;
        if (!id.AutoPosition)
            return;
        var root = shown.View.Root;
        var bounds = shown.Bounds ?? StageBounds();
        var scale = 1.0;
        if (!id.OnStage)
        {
            if (_currentScreen is not { } screen)
                return;
            // The camera looks at the middle of the stage.
            scale = screen.CameraZoom / _framework.DeviceScale;
            bounds = new UIRectangle(
                ((bounds.X - screen.CameraX) * scale) + (_stageWidth * 0.5),
                ((bounds.Y - screen.CameraY) * scale) + (_stageHeight * 0.5),
                bounds.Width * scale,
                bounds.Height * scale);
        }
        var x = bounds.X + (id.TargetRelativeX * (id.TargetRelativePercent ? bounds.Width : scale));
        var y = bounds.Y + (id.TargetRelativeY * (id.TargetRelativePercent ? bounds.Height : scale));
        var left = NumberUtils.Round(x - (root.Width * id.ViewRelativeX));
        var top = NumberUtils.Round(y - (root.Height * id.ViewRelativeY));
        if (id.StaysInSight || id.IsBubble)
        {
            // Above a window only the counters can be read.
            var (side, row) = id.OnStage ? (0, 0) : (FreeArea.X, RowBelow(left, root.Width));
            var (freeLeft, freeTop) = (Inside(left, root.Width, side, _stageWidth - side), Inside(top, root.Height, FreeArea.Y, _stageHeight - row));
            // The tip of a bubble keeps pointing at its target: what slides under the display takes it along. In the corners of the bounds stand
            // the neighbours.
            (left, top) = id.StaysInSight ? (freeLeft, freeTop) : (
                Towards(freeLeft, left, bounds.X + bounds.Width / 4 - root.Width / 2, bounds.X + bounds.Width * 3 / 4 - root.Width / 2),
                Towards(freeTop, top, bounds.Y + Math.Max(Hold, bounds.Height / 4) - root.Height, bounds.Y + bounds.Height * 3 / 4 - root.Height));
        }
        root.X = left + shown.Shift.X;
        root.Y = (shown is { Layer.IsModal: true, Id.OnStage: true, Bounds: null } ? top + RoomForCounters(top) : top) + shown.Shift.Y;
    }

    /// <summary>How much of the lower edge the display takes where something of that width stands.</summary>
    private double RowBelow(double left, double width) => Math.Clamp(Math.Max(RowWidth - left, left + width + CornerWidth - _stageWidth), 0, RowHeight);

    /// <summary>Where something of that size is between these edges, or at the first when it is larger.</summary>
    public static double Inside(double place, double size, double first, double last) => Math.Clamp(place, first, Math.Max(first, last - size));

    /// <summary>From its place to another one, but no further than between these.</summary>
    private static double Towards(double other, double place, double first, double last) =>
        NumberUtils.Round(Math.Clamp(other, Math.Min(place, first), Math.Max(place, last)));

    /// <summary>How far a high window is moved down, so that its title hides no counter.</summary>
    private static double RoomForCounters(double top) => Math.Max(0, Math.Min(CountersHeight, (2 * top) - LeastMargin) - top);

    private void OnViewResized(IBaseControl control)
    {
        foreach (var shown in _views)
        {
            if (shown.View.Root != control)
                continue;
            Place(shown);
            return;
        }
    }

    /// <summary>The layout was drawn for another stage.</summary>
    private void FitToStage(IBaseControl root)
    {
        var drawn = _factory.Config!;
        root.Width = NumberUtils.Round(_stageWidth * root.Width / drawn.Width);
        root.Height = NumberUtils.Round(_stageHeight * root.Height / drawn.Height);
    }

    private void OnResize(int width, int height) => OnResize();

    private void OnResize()
    {
        (_stageWidth, _stageHeight) = ((int)Math.Ceiling(_framework.StageArea.Width), (int)Math.Ceiling(_framework.StageArea.Height));
        var top = _stageWidth > NarrowWidth ? CountersHeight : NarrowCountersHeight;
        FreeArea = new GRectangle(ColumnWidth, top, _stageWidth - 2 * ColumnWidth, _stageHeight - top - RowHeight);
        foreach (var layer in _layers.Values)
            layer.Resize(_stageWidth, _stageHeight);
        // A view that changes its size may open or close others.
        foreach (var shown in _views.ToArray())
        {
            if (shown.Id.AutoResize)
            {
                shown.View.Root.Width = _stageWidth;
                shown.View.Root.Height = _stageHeight;
            }
            Place(shown);
        }
    }

    private void OnScreenStarted(ISceneScreen screen)
    {
        if (screen == _currentScreen)
            return;
        HideWhere(static shown => !shown.Id.OnStage);
        Follow(screen);
        LiftCurtain();
        OnSceneChanged.Dispatch(screen);
    }

    /// <summary>What is new comes out of the colour of the sea. The main display above it stays.</summary>
    private void LiftCurtain()
    {
        var curtain = GetLayer(UILayerType.Curtain).Group;
        curtain.Skin ??= (UITexture?)_factory.ResourceFactory!.GetResource("@Quad(0xFF2B88A6)");
        (curtain.Visible, curtain.Alpha) = (true, 1);
        GTween.Abort(_curtain);
        _curtain = GTween.Create(curtain).FadeTo(0, CurtainTime, GQuad.EaseOut).OnComplete(() => curtain.Visible = false);
    }

    private void Follow(ISceneScreen screen)
    {
        _currentScreen?.OnCameraUpdate.Remove(OnCameraUpdate);
        _currentScreen = screen;
        _camera = (screen.CameraX, screen.CameraY, screen.CameraZoom);
        screen.OnCameraUpdate.Add(OnCameraUpdate);
    }

    /// <summary>To the eyes another place is another scene.</summary>
    private bool IsLeap(double x, double y, double zoom) =>
        Math.Abs(x - _camera.X) * zoom > _stage.StageWidth * FarthestStep
        || Math.Abs(y - _camera.Y) * zoom > _stage.StageHeight * FarthestStep
        || Math.Abs(Math.Log(zoom / _camera.Zoom)) > LargestZoomStep;

    private void OnCameraUpdate(double x, double y, double zoom)
    {
        if (IsLeap(x, y, zoom))
            LiftCurtain();
        _camera = (x, y, zoom);
        for (var i = 0; i < _views.Count; i++)
        {
            if (!_views[i].Id.OnStage)
                Place(_views[i]);
        }
    }

    private void ForgetScreens()
    {
        _currentScreen?.OnCameraUpdate.Remove(OnCameraUpdate);
        _currentScreen = null;
        foreach (var (screen, onStarted) in _screens)
            screen.OnStarted.Remove(onStarted);
        _screens.Clear();
        OnSceneChanged.RemoveAll();
    }
}
