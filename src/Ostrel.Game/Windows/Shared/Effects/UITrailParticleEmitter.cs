namespace Ostrel.Game.Windows;

/// <summary>
/// Leaves sparks behind a point that moves, during its first two seconds. Give it a texture and a
/// <see cref="UITrailParticleEmitterModule"/>.
/// </summary>
public sealed class UITrailParticleEmitter : UIParticleEmitter
{
    public UITrailData Data { get; private set; } = null!;

    public void Init(UITrailData data)
    {
        Data = data;
        UseWorldSpace = false;
        Duration = 2;
        Rate = new UITrailCurve(data);
        Emit = true;
    }
}
