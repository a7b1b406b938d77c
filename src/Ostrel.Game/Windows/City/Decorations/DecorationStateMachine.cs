/*
 * Runs the views of one decoration slot as a state machine. SwitchToState closes the views
 * recorded for the old state, and Enter opens those of the new one through Show, which records
 * them for the next switch. Entering RenovatedSelect also moves the camera to the slot, and
 * leaving it moves the camera back. A switch does not call onShopClosed itself; the overlay and
 * the shop's controls get it as their close method.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>What stands over a decoration slot.</summary>
public enum DecorationViewState
{
    Idle,
    RuinNonRenovable,
    RuinRenovable,
    Renovating,
    RenovatingFinished,

    /// <summary>It has been tapped, and offers its skins.</summary>
    Renovated,

    /// <summary>Its shop is open.</summary>
    RenovatedSelect,

    /// <summary>It has skins that the player has not seen.</summary>
    Notification,
}

/// <summary>The views of one slot. It closes what it has opened itself, and nothing of another slot.</summary>
public sealed class DecorationStateMachine(DecorationViewData slot, Action onShopClosed)
{
    private const double CameraSeconds = 1;

    private readonly List<BaseViewController> _views = [];
    /// <summary>
    /// Written on entering RenovatedSelect and read on leaving it; it has no meaning before the
    /// first entry.
    /// </summary>
    private (double X, double Y, double Zoom) _previousCamera;

    public DecorationViewData Slot { get; } = slot;

    /// <summary>
    /// Begins as Idle, the enum's zero value, so a first switch to Idle does nothing.
    /// </summary>
    public DecorationViewState CurrentState { get; private set; }

    /// <summary>The rest of the city is shaded, and the next tap on it only ends that.</summary>
    public bool IsDecorating => CurrentState is DecorationViewState.Renovated or DecorationViewState.RenovatedSelect;

    private static CityScreen City => GameContext.CityScreen!;

    public void SwitchToState(DecorationViewState next)
    {
        // Callers ask for the same state again on many model changes; returning here keeps the
        // open views instead of reopening them.
        if (next == CurrentState)
            return;
        var previous = CurrentState;
        CurrentState = next;
        // The list is copied and emptied before anything closes. A Close that leads back into this
        // method then finds no old views to close twice, and can add new ones without disturbing
        // the loop.
        BaseViewController[] views = [.. _views];
        _views.Clear();
        foreach (var view in views)
            view.Close();
        if (previous == DecorationViewState.RenovatedSelect)
            TweenCameraToPreviousSettings();
        // If a nested call has changed the state meanwhile, it has already entered its own;
        // entering next as well would mix the views of two states.
        if (CurrentState == next)
            Enter(next);
    }

    private static UIView? BubbleOf(DecorationViewState state) => state switch
    {
        DecorationViewState.RuinNonRenovable => UIView.DecorationRenovationLocked,
        DecorationViewState.RuinRenovable => UIView.DecorationRenovationInfo,
        DecorationViewState.Renovating => UIView.DecorationRenovationProgress,
        DecorationViewState.RenovatingFinished => UIView.DecorationRenovationFinished,
        DecorationViewState.Renovated => UIView.DecorationRenovatedInfo,
        DecorationViewState.Notification => UIView.DecorationNotificationInfo,
        _ => null,
    };

    private void Enter(DecorationViewState state)
    {
        if (BubbleOf(state) is { } bubble)
            Show(bubble, bubble.FailHitTest ? UILayerType.BeforeAlwaysOn : UILayerType.AlwaysOn);
        if (IsDecorating)
            CityScreenUIControl.Current?.HideContextMenu();
        if (IsDecorating && Show(UIView.DecorationOverlay, UILayerType.BuildingOverlay) is DecorationOverlay overlay)
        {
            overlay.Show();
            overlay.AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(onShopClosed));
        }
        if (state != DecorationViewState.RenovatedSelect)
            return;
        Show(UIView.DecorationShop, UILayerType.LastWorldLayer);
        Show(UIView.DecorationShopControls, UILayerType.AlwaysOn)?.AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(onShopClosed));
        TweenCameraToShowContextMenu();
    }

    private BaseViewController? Show(UIView id, UILayerType layer)
    {
        var view = layer.OnStage ? GameContext.UI.ShowView(id, layer) : GameContext.UI.ShowView(id, layer, Slot.Position.Bounds, Slot.Position);
        // A view that was not shown is not recorded, so the later closing loop meets no null.
        if (view is null)
            return null;
        _views.Add(view);
        view.SetData(Slot);
        return view;
    }

    /// <summary>The slot comes to the left of the screen's middle, and its panel to the right.</summary>
    private void TweenCameraToShowContextMenu()
    {
        var bounds = Slot.Position.Bounds;
        // The zoom at which the slot's height fills the stage, kept within the limits: a stage of
        // 800 and a slot of 200 give 4, which a MaxScale of 2 cuts to 2.
        var zoom = Math.Max(Math.Min(City.StageHeight / bounds.Height, City.MaxScale), City.MinScale);
        _previousCamera = City.RestingPlace;
        // Aims at the slot's right edge and half its height: x 300 and width 100 give 400.
        City.GlideHeld(bounds.X + bounds.Width, bounds.Y + bounds.Height * 0.5, zoom, CameraSeconds, GQuad.EaseInOut);
    }

    private void TweenCameraToPreviousSettings()
    {
        City.CameraLock = false;
        City.TweenCameraToPosition(_previousCamera.X, _previousCamera.Y, _previousCamera.Zoom, CameraSeconds, easing: GQuad.EaseInOut);
    }
}
