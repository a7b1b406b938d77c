namespace Ostrel.Game.Windows;

/// <summary>Draws a ship on the middle of an element. The clones share it; the origin alone turns it.</summary>
public sealed class GUI3DSceneSkin : GUISkin
{
    private const double MillisecondsPerDegree = 50;

    private readonly DisplayedShip _scene;
    private readonly GUI3DSceneData _data;

    public GUI3DSceneSkin(string id, DisplayedShip scene, GUI3DSceneData data)
        : base(id)
    {
        (_scene, _data) = (scene, data);
        Engine.Instance.OnUpdate.Add(Update);
    }

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha) =>
        _scene.Render((left + right) / 2, (top + bottom) / 2, _data.Scale, _data.RotX, _data.RotY, _data.RotZ);

    protected override void OnDispose() => Engine.Instance.OnUpdate.Remove(Update);

    private void Update(double deltaMs) => _data.RotZ = (_data.RotZ + (deltaMs / MillisecondsPerDegree)) % 360;
}
