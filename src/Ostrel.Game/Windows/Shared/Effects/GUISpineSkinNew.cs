namespace Ostrel.Game.Windows;

/// <summary>Draws a skeleton with its origin in the middle of an element. The clones share it; the origin alone moves it.</summary>
public sealed class GUISpineSkinNew : GUISkin
{
    private readonly GSpine _spine;
    private readonly double _scale;

    public GUISpineSkinNew(string id, GSpine spine, double scale)
        : base(id)
    {
        (_spine, _scale) = (spine, scale);
        Engine.Instance.OnUpdate.Add(spine.Update);
    }

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha) =>
        _spine.Render(Engine.Instance.Context, (left + right) / 2, (top + bottom) / 2, _scale, _scale, alpha);

    protected override void OnDispose() => Engine.Instance.OnUpdate.Remove(_spine.Update);
}
