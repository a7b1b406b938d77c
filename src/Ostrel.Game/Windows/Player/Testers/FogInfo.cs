/*
 * Clones a label for each locked square in Begin and keeps the labels centred on their squares as
 * the map's zoom changes. It needs an existing MapScreen.
 */
namespace Ostrel.Game.Windows;

/// <summary>Writes its key on every square of fog that no outpost has cleared. The view stands on the origin of the sea map.</summary>
public sealed class FogInfo : Window<IReadOnlyList<FogModel>>
{
    private readonly List<(FogModel Square, Label Label)> _labels = [];
    private double _scale;

    [Component] private UIGroup grpRoot = null!;
    [Component] private Label lblText = null!;

    protected override void Begin(IReadOnlyList<FogModel> fog)
    {
        foreach (var square in fog.Where(static square => !square.IsUnlocked))
        {
            var label = lblText.Clone();
            label.Text = square.Key;
            grpRoot.AddChild(label);
            _labels.Add((square, label));
        }
        lblText.Visible = false;
        var map = GameContext.MapScreen!;
        MapSignal(map.OnCameraUpdate, (_, _, zoom) => UpdatePosition(zoom));
        UpdatePosition(map.CameraZoom);
    }

    private void UpdatePosition(double zoom)
    {
        var scale = zoom / GameContext.UIFramework.DeviceScale;
        // Positions depend on the scale alone, so camera updates with the same zoom are skipped.
        if (scale == _scale)
            return;
        _scale = scale;
        // With zoom 1 and DeviceScale 2 the scale is 0.5: a square at IsoX 400 with a label 60
        // wide gives X = 200 - 30 = 170.
        foreach (var (square, label) in _labels)
            (label.X, label.Y) = ((square.IsoX * scale) - (label.Width / 2), (square.IsoY * scale) - (label.Height / 2));
    }
}
