namespace Ostrel.Game.Windows;

/// <summary>A slowly turning ship, which a window puts into one of its groups.</summary>
public sealed class Devari3DSceneUIControl(UIFactory factory) : DevariUIControl(factory.Framework)
{
    /// <summary>She begins as she lies at the quay, and turns her whole side to the player before the bow.</summary>
    private const double StartRotation = 45;
    private const double Fill = 0.9;

    private readonly DisplayedShip _scene = new(isAfloat: true);

    public GUI3DSceneData Data { get; } = new() { RotZ = StartRotation };

    /// <summary>At this size the ship stays inside the group however it is turned.</summary>
    public static double GetScale(IBaseControl group, GVector3D maxBounds) =>
        Math.Min(group.Width / (2 * maxBounds.Y), group.Height / (2 * maxBounds.Z)) * Fill;

    /// <summary>How far its waterline lies below the middle of the group.</summary>
    public static double GetVertical(IBaseControl group, GVector3D maxBounds) => (group.Height - (GetScale(group, maxBounds) * maxBounds.Z)) / 4;

    public void Init(string modelName, IBaseControl group, GVector3D maxBounds)
    {
        _scene.Load(modelName, On3DScenerRdy);
        LayoutData = new UILayoutData { Horizontal = 0, Vertical = GetVertical(group, maxBounds) };
        SetScale(GetScale(group, maxBounds));
    }

    public void SetScale(double value) => Data.Scale = value;

    public override void Dispose()
    {
        _scene.Release();
        Element.Skin?.Dispose();
        Element.Skin = null;
        base.Dispose();
    }

    private void On3DScenerRdy() => Element.Skin ??= new GUI3DSceneSkin("", _scene, Data);
}
