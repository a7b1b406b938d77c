/*
 * Holds what the other parts of the city control share: the models, the builder for placement, and
 * the way views are put over the city. Start must run first, as it creates the builder and sets
 * the markers, pointer and decorations going; Stop forgets all targets and tooltips. Views shown
 * through ShowOver and ShowAt pass through ShowViewTest, which gives null while the control is not
 * started, so callers must be ready for null.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Makes the city answer the player: taps collect, open or explain, and whatever wants a tap wears a bubble.</summary>
public sealed partial class CityScreenUIControl(CityScreen screen) : BaseScreenControl(screen), ICityControl
{
    private static readonly Logger Log = Logger.Of<CityScreenUIControl>();

    private readonly CityScreen _cityScreen = screen;
    /// <summary>
    /// The models are taken from GameContext when the control is constructed, so they must be in
    /// place there by then.
    /// </summary>
    private readonly BuildablesModel _buildablesModel = GameContext.BuildablesModel;
    private readonly VesselsModel _vesselsModel = GameContext.VesselsModel;
    private readonly OffersModel _offersModel = GameContext.OffersModel;
    private readonly BarrelsModel _barrelsModel = GameContext.Barrels;
    private readonly UIService _uiService = GameContext.UI;
    private readonly DecorationsUIControl _decorationsControl = new(screen);

    /// <summary>Null until the city has been built.</summary>
    public static CityScreenUIControl? Current => GameContext.Control.Get<CityScreenUIControl>();

    /// <summary>There is a new one for every visit to the city, and none before the first.</summary>
    public BuildingBuilderBase? Builder { get; private set; }

    /// <summary>
    /// True with a building in hand as well as during decorating, though the two are kept by
    /// different objects.
    /// </summary>
    public bool IsBuilding => Builder?.Building is not null || _decorationsControl.IsDecorating;

    public bool BuildingWasMoved => Builder is { WasMoved: true };

    public override void Start()
    {
        base.Start();
        // The cast gives null if another kind of view, or none, comes back. The placement methods
        // below then do nothing, as they call through a null check.
        Builder = _uiService.ShowView(UIView.BuildingBuilder, UILayerType.AlwaysOn, new UIRectangle(0, 0, 10, 10)) as BuildingBuilderBase;
        StartMarkers();
        StartPointer();
        _decorationsControl.Start();
    }

    /// <summary>Hides nothing: the window manager takes down what lies over a scene when another one begins.</summary>
    public override void Stop()
    {
        // A remembered target would make HandleMouseOver take the same thing for unchanged on the
        // next visit, and show no tooltip for it.
        _rememberMouseDown = _contextMenuTarget = MouseOverTarget = null;
        _contextMenu = null;
        _tooltipBuildingContextMenu = _tooltipBuildingOver = null;
        // Started is read before base.Stop, so the decorations are stopped only if this control
        // was running.
        if (Started)
            _decorationsControl.Stop();
        base.Stop();
    }

    public override void Dispose()
    {
        base.Dispose();
        _decorationsControl.Dispose();
        OnMouseUpSignal.RemoveAll();
    }

    public void StartBuildingPlacement(BuildingModel building) => Builder?.StartPlacement(building);

    public void FinishBuildingPlacement() => Builder?.FinishPlacement();

    public void CancelBuildingPlacement() => Builder?.CancelPlacement();

    public void SetNotBuilding() => Builder?.SetNotBuilding(oneFrameDelay: false);

    public void GlideTo(double x, double y, double seconds) => _cityScreen.GlideTo(x, y, seconds);

    /// <summary>
    /// Shows a gain at its source and changes no amounts itself; callers such as TapCatch have
    /// executed their command by then. A negative targetOffsetY such as the -2 for ship cargo
    /// shifts the anchor away from the default 0.
    /// </summary>
    public void ShowResourceAndXpChange(
        IInteractable target,
        BaseChangeData changeData,
        double viewOffsetX = 0.5,
        double viewOffsetY = 1,
        double targetOffsetX = 0.5,
        double targetOffsetY = 0)
    {
        if (!Started)
            return;
        // Cloned first, so the offsets go to a copy and not to the id that all callers share.
        var id = UIView.CollectResourceAndXp.Clone().ViewRelative(viewOffsetX, viewOffsetY).TargetRelative(targetOffsetX, targetOffsetY);
        // A view that does not appear is only logged, since the gain itself does not depend on it.
        if (ShowOver(target, id, UILayerType.AlwaysOn, changeData) is null)
            Log.Verbose(LogLevel.Warn, "Material Gained failed for: {0}", tags: ["showResourceAndXpChange.CityScreenUIControl"], parameters: [target]);
    }

    /// <summary>Shows a view over the city, unless another scene is on screen.</summary>
    public BaseViewController? ShowViewTest(UIView id, UILayerType layerType, UIRectangle? bounds, object? target) =>
        Started ? _uiService.ShowView(id, layerType, bounds, target) : null;

    private BaseViewController? ShowAt(GRectangle bounds, UIView id, UILayerType layerType, object? target, object? data)
    {
        var controller = ShowViewTest(id, layerType, bounds, target);
        // Data follows once the view exists; with no view this step is skipped and null is
        // returned.
        controller?.SetData(data);
        return controller;
    }

    /// <summary>
    /// Passes the thing both as place and as target, so ViewHasTarget and HideOnTarget can find the
    /// view by it later.
    /// </summary>
    private BaseViewController? ShowOver(IInteractable target, UIView id, UILayerType layerType, object data) =>
        ShowAt(target.Bounds, id, layerType, target, data);
}
