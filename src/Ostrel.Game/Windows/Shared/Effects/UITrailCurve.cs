namespace Ostrel.Game.Windows;

/// <summary>Particles a second by the speed of a point: one for every fifteen units of its way, whatever the rate of frames.</summary>
public sealed class UITrailCurve(UITrailData data) : GCurve(0)
{
    public override bool IsConstant() => false;

    public override double Calculate(double t)
    {
        var distance = double.Hypot(data.X - data.LastX, data.Y - data.LastY);
        (data.LastX, data.LastY) = (data.X, data.Y);
        var steps = Utils.StepToDeltaTime(Engine.Instance.CurrentFrameDelta, 1);
        return steps > 0 ? 4 * distance / steps : 0;
    }
}
