namespace Ostrel.Game.Windows;

/// <summary>The shade around the slot that is being dressed.</summary>
public sealed class DecorationOverlay : ShadeOverlay<DecorationViewData>
{
    /// <summary>The hole is so many times as large as the slot.</summary>
    private const int HoleSize = 2;

    protected override GRectangle Bounds => Data.Position.Bounds;

    protected override void Begin(DecorationViewData slot) => MapSignal(GameContext.CityScreen!.OnCameraUpdate, (_, _, _) => Redraw());

    protected override void Draw(DecorationViewData slot) =>
        Surround(Bounds.Width * HoleSize, Bounds.Height * HoleSize, GameContext.CityScreen!.CameraZoom / GameContext.UIFramework.DeviceScale);
}
