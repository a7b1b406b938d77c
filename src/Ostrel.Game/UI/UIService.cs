namespace Ostrel.Game.UI;

/// <summary>
/// The window manager: it opens every view of the game by its id, puts it on its layer, starts its controller, and takes it
/// down again. While a modal window is open the scene does not react.
/// </summary>
public sealed partial class UIService : ContextEventDispatcher, IDisposable
{
    private static readonly Logger Log = Logger.Of<UIService>();

    private readonly List<ShownView> _views = [];
    private readonly Dictionary<UILayerType, UILayer> _layers = [];
    private readonly List<WaitingView> _stackedViews = [];
    private readonly List<WaitingView> _lazyViews = [];
    private readonly IStage _stage;
    private readonly UIFactory _factory;
    private readonly UIFramework _framework;
    private bool _uiVisible = true;

    /// <param name="displayRoot">Takes the place of <see cref="Root"/> with the back-end of display lists.</param>
    public UIService(IStage stage, UIFactory factory, DisplayContainer? displayRoot = null)
    {
        _stage = stage;
        _factory = factory;
        _framework = factory.Framework;
        (_framework as DevariFramework)?.Root = Root;
        var tooltips = _framework.TooltipLayer ?? _framework.InitTooltipLayer();
        (_framework as FlashFramework)?.Root = displayRoot;
        foreach (var type in (UILayerType[])[UILayerType.TooltipLayer, UILayerType.DevariTooltipLayer])
            _layers.Add(type, new UILayer(tooltips, type, factory));
        _stage.OnResize.Add(OnResize);
        ListenToKeys(true);
        OnResize();
    }

    /// <summary>Everything that is shown hangs below it.</summary>
    public GUI Root { get; } = GNode.CreateWithComponent<GUI>();

    /// <summary>In the order in which they were shown.</summary>
    public IReadOnlyList<ShownView> Views => _views;

    /// <summary>The session ends, and with it all windows.</summary>
    public bool IsDisposing { get; private set; }

    /// <summary>The player is led elsewhere: a window that closes now brings no other one back.</summary>
    public bool IsLeading { get; private set; }

    /// <summary>Shows the view at once, at a place of the stage or of the world. Null when nothing drives it.</summary>
    public BaseViewController? ShowView(UIView id, UILayerType layerType, UIRectangle? bounds = null, object? target = null)
    {
        id = id.Clone();
        id.OnStage = layerType.OnStage;
        if (IsDisposing)
            return new BaseViewController();
        if (!_factory.UIPackage!.Models.Contains(id.ModelName))
        {
            Log.Info("Missing ui descriptor: " + id.ModelName);
            return new BaseViewController();
        }
        if (!id.OnStage && bounds is null)
            throw new UIError("Not implemented yet.");
        var view = _factory.GenerateView(id.ModelName);
        ParseConfig(id, view.Config);
        var shown = new ShownView(id, view, GetLayer(layerType)) { Target = target, Bounds = bounds };
        _views.Add(shown);
        try
        {
            Open(shown);
        }
        catch
        {
            // Half a window would keep its shade over the game, with no button that takes it away.
            shown.Controller?.Abandon();
            Hide(id, closeControl: false);
            throw;
        }
        return shown.Controller;
    }

    /// <summary>Shows the view at once and hands it its data.</summary>
    public BaseViewController? Show(UIView id, UILayerType layerType, object? data, UIRectangle? bounds = null, object? target = null)
    {
        var controller = ShowView(id, layerType, bounds, target);
        controller?.SetData(data);
        return controller;
    }

    /// <summary>Shows the view once nothing covers the screen; views that wait come one after the other.</summary>
    public void ShowViewIfPossible(
        UIView id, UILayerType layerType, UIRectangle? bounds = null, object? target = null, object? data = null)
    {
        if (IsSomethingCoveringScreen())
            _stackedViews.Add(new WaitingView(id, layerType, bounds, target, data));
        else
            ShowView(id, layerType, bounds, target)?.SetData(data);
    }

    /// <summary>Shows the view once no window is open, together with all others that wait for that. Null while it waits.</summary>
    public BaseViewController? LazyShowView(UIView id, UILayerType layerType, UIRectangle? bounds = null, object? target = null)
    {
        if (!IsWindowOpen())
            return ShowView(id, layerType, bounds, target);
        _lazyViews.Add(new WaitingView(id, layerType, bounds, target, null));
        return null;
    }

    /// <summary>Takes down the one view that the id stands for; its controller closes first, unless it is closing already.</summary>
    public void Hide(UIView id, bool closeControl = true)
    {
        if (Find(id) is not { } shown)
            return;
        Log.Info("Hiding UI view {0}", id.ModelName);
        _views.Remove(shown);
        if (closeControl)
            shown.Controller?.Close();
        TakeFromLayer(shown);
        ShowWaitingViews(shown.Layer);
        DispatchEvent(new UIServiceEvent(UIServiceEvent.HideView, id, shown.Layer.LayerType, shown.Target));
    }

    /// <summary>Hides all views of this kind.</summary>
    public void HideAll(UIView id) => HideWhere(shown => IsKind(shown, id));

    /// <summary>Hides the views of this kind that belong to the target.</summary>
    public void HideOnTarget(UIView id, object target) => HideWhere(shown => IsKind(shown, id) && Equals(shown.Target, target));

    /// <summary>Closes what the player has opened. The guide stays, and so does what speaks of faults.</summary>
    public void HideWindows()
    {
        IsLeading = true;
        try
        {
            HideWhere(static shown => shown.Layer is { IsModal: true, LayerType: var layer } && layer != UILayerType.MaxLayer);
        }
        finally
        {
            IsLeading = false;
        }
    }

    /// <summary>Whether the one view that the id stands for is there.</summary>
    public bool IsShown(UIView id) => Find(id) is not null;

    public bool IsAnyShown(UIView id) => CountViews(id) > 0;

    public int CountViews(UIView id)
    {
        var count = 0;
        foreach (var shown in _views)
        {
            if (IsKind(shown, id))
                count++;
        }
        return count;
    }

    public BaseViewController? ControllerFor(UIView id) => _views.Find(shown => IsKind(shown, id))?.Controller;

    public IReadOnlyList<BaseViewController> AllControllersFor(UIView id) =>
        [.. _views.Where(shown => IsKind(shown, id)).Select(static shown => shown.Controller).OfType<BaseViewController>()];

    public BaseViewController? ControllerForBuildingMenu() =>
        ControllerFor(UIView.BuildingMenu) ?? ControllerFor(UIView.BuildingMenuNew);

    public static bool IsBuildingMenuId(UIView id) =>
        id.ModelName == UIView.BuildingMenu.ModelName || id.ModelName == UIView.BuildingMenuNew.ModelName;

    public static bool IsDecorationMenuId(UIView id) =>
        id.ModelName == UIView.DecorationOverlay.ModelName || id.ModelName == UIView.DecorationShop.ModelName;

    public static bool IsBuildingOrDecorationMenuId(UIView id) => IsBuildingMenuId(id) || IsDecorationMenuId(id);

    public bool ViewHasTarget(UIView id, object target) => FindOnTarget(id, target) is not null;

    public BaseViewController? GetControllerForTarget(UIView id, object target) => FindOnTarget(id, target)?.Controller;

    public bool BuildingMenuHasTarget(object target) =>
        ViewHasTarget(UIView.BuildingMenu, target) || ViewHasTarget(UIView.BuildingMenuNew, target);

    /// <summary>The view stays, but belongs to nothing any more.</summary>
    public void RemoveViewTarget(UIView id) => Find(id)?.Target = null;

    /// <param name="exclude">Names of layouts that do not count.</param>
    public bool IsSomethingCoveringScreen(params ReadOnlySpan<string> exclude)
    {
        foreach (var shown in _views)
        {
            if (shown.Id.IsCoveringScreen && !exclude.Contains(shown.Id.ModelName))
                return true;
        }
        return false;
    }

    /// <summary>How many views lie on these layers and those between them.</summary>
    public int CountShownViews(int bottomLayer, int topLayer = int.MaxValue)
    {
        var count = 0;
        foreach (var (type, layer) in _layers)
        {
            if (type.Id >= bottomLayer && type.Id <= topLayer)
                count += layer.Count;
        }
        return count;
    }

    /// <summary>Whether a touch there, in pixels of the stage, is meant for the interface.</summary>
    public bool HitTest(double x, double y) => HitTest(x, y, static _ => true);

    /// <summary>Whether a drag or a turn of the wheel there is kept from the scene. Signs and bubbles over its things move with it.</summary>
    public bool HoldsScene(double x, double y) => HitTest(x, y, static id => id.OnStage || id.IsCoveringScreen);

    private bool HitTest(double x, double y, Func<UIView, bool> counts)
    {
        foreach (var layer in _layers.Values)
        {
            if (layer.IsBlocking)
                return true;
        }
        foreach (var shown in _views)
        {
            if (shown.Id.FailHitTest || !counts(shown.Id))
                continue;
            if (shown.Controller is { DoCustomHitTest: true } controller
                ? controller.HitTest(x, y)
                : _framework.HitTest(shown.View.Root, x, y))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Shows or hides a layer that has views.</summary>
    public void LayerVisible(UILayerType layerType, bool visible)
    {
        if (_layers.TryGetValue(layerType, out var layer) && layer.Count > 0)
            layer.Visible = visible;
    }

    public void ToggleUIVisible()
    {
        _uiVisible = !_uiVisible;
        foreach (var shown in _views)
            shown.Layer.Visible = _uiVisible;
    }

    /// <summary>
    /// Gives the shade between the scene and the lowest window one colour; null gives it its own again. A window under another one
    /// stays in the shade. What speaks of faults lies over the guide, who asks for this.
    /// </summary>
    public void ChangeColorOfModalLayers(string? color = null)
    {
        var isLowest = true;
        foreach (var layer in _layers.Values.Where(static layer => layer.IsModal && layer.LayerType != UILayerType.MaxLayer).OrderBy(static layer => layer.LayerType.Id))
        {
            layer.SetModalColor(isLowest && layer.Count < 2 ? color : null);
            isLowest &= layer.Count == 0;
        }
    }

    public void Dispose()
    {
        if (IsDisposing)
            return;
        IsDisposing = true;
        _lazyViews.Clear();
        _stackedViews.Clear();
        _stage.OnResize.Remove(OnResize);
        ListenToKeys(false);
        HideWhere(static _ => true);
        ForgetScreens();
        foreach (var layer in _layers.Values)
            layer.Dispose();
        GTween.Abort(_curtain);
        Root.Node.Dispose();
        Clear();
    }

    private static bool IsKind(ShownView shown, UIView id) => shown.Id.ModelName == id.ModelName;

    private static void ParseConfig(UIView id, Dictionary<string, string?>? config)
    {
        if (config is null)
            return;
        id.AutoResize = config.TryGetValue("autoResize", out var resize) ? resize == "true" : id.AutoResize;
        id.AutoPosition = config.TryGetValue("autoPosition", out var position) ? position == "true" : id.AutoPosition;
        if (ParsePoint("targetPosition") is (var targetX, var targetY))
            id.TargetRelative(targetX, targetY);
        if (ParsePoint("viewPosition") is (var viewX, var viewY))
            id.ViewRelative(viewX, viewY);

        (double X, double Y)? ParsePoint(string key) =>
            config.TryGetValue(key, out var text) && text?.Split(';') is [var x, var y]
                ? (double.Parse(x), double.Parse(y))
                : null;
    }

    private void Open(ShownView shown)
    {
        var (id, view, layer) = (shown.Id, shown.View, shown.Layer);
        if (id.AutoResize)
            FitToStage(view.Root);
        Place(shown);
        shown.Controller = id.CreateController() ?? (layer.IsModal ? new PlainWindow() : null);
        shown.Controller?.SetView(view, id);
        // The controller may close its window at once, and so may whoever hears of it below.
        if (!IsShown(id))
            return;
        layer.AddChild(view, id.Fades, swells: layer.IsModal && !id.AutoResize);
        ShowCloseButtons();
        if (layer.IsModal)
        {
            Log.Info("Window open: " + id.ModelName);
            _currentScreen?.PauseInteraction();
        }
        TellClickGuard(shown);
        // A view that changes its size keeps its place, also while it moves.
        view.Root.OnRightBoundMoved.Add(OnViewResized);
        view.Root.OnBottomBoundMoved.Add(OnViewResized);
        DispatchEvent(new UIServiceEvent(UIServiceEvent.ShowView, id, layer.LayerType, shown.Target));
        if (IsShown(id))
            shown.Controller?.Start();
    }

    private ShownView? Find(UIView id)
    {
        foreach (var shown in _views)
        {
            if (shown.Id == id)
                return shown;
        }
        return null;
    }

    private ShownView? FindOnTarget(UIView id, object target) =>
        _views.Find(shown => IsKind(shown, id) && Equals(shown.Target, target));

    // Closing one window may close or open others.
    private void HideWhere(Predicate<ShownView> condition)
    {
        foreach (var shown in _views.FindAll(condition))
            Hide(shown.Id);
    }

    /// <summary>A menu of the scene moves the view, and with it what lies under the pointer.</summary>
    private static void TellClickGuard(ShownView shown)
    {
        if (shown.Layer.IsModal)
            Engine.Instance.ClickGuard.Change();
        else if (shown.Id.IsCoveringScreen)
            Engine.Instance.ClickGuard.Spend();
    }

    private bool IsWindowOpen() => CountShownViews(UILayerType.Window.Id) > 0;

    private UILayer GetLayer(UILayerType type)
    {
        if (_layers.TryGetValue(type, out var layer))
            return layer;
        var group = _framework.CreateLayer();
        layer = new UILayer(group, type, _factory);
        // The tooltips count twice, but only for the one layer above them.
        _framework.AddChildAt(group, _layers.Keys.Count(other => other.Id < type.Id));
        layer.Resize(_stageWidth, _stageHeight);
        _layers.Add(type, layer);
        return layer;
    }

    private void TakeFromLayer(ShownView shown)
    {
        var layer = shown.Layer;
        layer.RemoveChild(shown.View, atOnce: IsDisposing);
        ShowCloseButtons();
        TellClickGuard(shown);
        if (layer.IsModal)
        {
            Log.Info("Window close: " + shown.Id.ModelName);
            if (!IsDisposing && !_layers.Values.Any(static other => other.IsModal && other.Count > 0))
                _currentScreen?.ResumeInteraction();
        }
    }

    /// <summary>What lies under a window takes no click, and shows no cross that promises otherwise.</summary>
    private void ShowCloseButtons()
    {
        foreach (var shown in _views)
        {
            if (shown.View.Find<Button>("btnClose") is { } cross)
                cross.Alpha = IsUnderModal(shown.Id) ? 0 : 1;
        }
    }

    private void ShowWaitingViews(UILayer left)
    {
        if (_lazyViews.Count > 0 && left.LayerType.Id >= UILayerType.Window.Id && !IsWindowOpen())
        {
            WaitingView[] lazy = [.. _lazyViews];
            _lazyViews.Clear();
            foreach (var (id, layerType, bounds, target, _) in lazy)
                ShowView(id, layerType, bounds, target);
        }
        if (_stackedViews.Count == 0 || IsSomethingCoveringScreen())
            return;
        var next = _stackedViews[0];
        _stackedViews.RemoveAt(0);
        ShowView(next.Id, next.LayerType, next.Bounds, next.Target)?.SetData(next.Data);
    }

    private sealed record WaitingView(UIView Id, UILayerType LayerType, UIRectangle? Bounds, object? Target, object? Data);
}
