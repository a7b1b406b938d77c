namespace Ostrel.Game.Windows;

/// <summary>
/// A sign over the sea map shrinks as the player zooms out, and loses its words when they would be too small. The sign fills
/// its view, then calls <see cref="GetComponents"/> and <see cref="UpdateCamera"/>.
/// </summary>
public sealed class ScaleWithMap(ISceneScreen? map = null) : BaseViewController
{
    private const double SmallestFactor = 0.3;

    /// <summary>Labels show in the nearer part of the zoom's range, from this share on.</summary>
    private const double LabelShare = 0.55;

    private Dictionary<IBaseControl, ComponentData>? _componentData;
    private ISceneScreen _mapScreen = null!;
    private double _lastScale;

    /// <summary>What comes and goes with the labels.</summary>
    public IReadOnlyList<IBaseControl> HideComponentsOnLabelScale { private get; set; } = [];

    public override void Start()
    {
        base.Start();
        _mapScreen = map ?? GameContext.MapScreen!;
        MapSignal(_mapScreen.OnCameraUpdate, OnCameraUpdate);
    }

    /// <summary>Notes the full size of every named control, once. A label that is hidden now is left alone for good.</summary>
    public void GetComponents() => _componentData ??= View.ComponentsMap!.Values.OfType<IBaseControl>().Distinct()
        .Where(static control => control is not Label { Visible: false })
        .ToDictionary(static control => control, static control => new ComponentData(control));

    /// <summary>The control has a new full size.</summary>
    public void UpdateComponent(IBaseControl component)
    {
        if (_componentData?.ContainsKey(component) == true)
            _componentData[component] = new ComponentData(component);
    }

    /// <summary>Scales now, also when the zoom is the same.</summary>
    public void UpdateCamera()
    {
        _lastScale = 0;
        OnCameraUpdate(_mapScreen.CameraX, _mapScreen.CameraY, _mapScreen.CameraZoom);
    }

    private void OnCameraUpdate(double x, double y, double scale)
    {
        if (_componentData is null || scale == _lastScale)
            return;
        _lastScale = scale;
        var factor = Math.Max(SmallestFactor, scale / _mapScreen.MaxScale);
        var readable = factor > (((_mapScreen.MaxScale - _mapScreen.MinScale) * LabelShare) + _mapScreen.MinScale) / _mapScreen.MaxScale;
        foreach (var (control, data) in _componentData)
        {
            var listed = HideComponentsOnLabelScale.Contains(control);
            if (listed || control is Label)
                control.Visible = readable;
            if (readable || !listed)
                data.ApplyTo(control, factor);
        }
    }
}
