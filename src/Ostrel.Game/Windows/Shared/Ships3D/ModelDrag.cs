namespace Ostrel.Game.Windows;

/// <summary>One press on a model, from its first move to its release. Each move adds the whole way since the last change of direction.</summary>
public sealed class ModelDrag(G3DSceneRotation rotation)
{
    public const double MaxVerticalAngle = 45;
    public const double MinVerticalAngle = -15;

    private const double TiltPerUnit = 6.0 / 260;
    private const double TurnPerUnit = 30.0 / 400;

    private GPoint? _startPoint;
    private GPoint _lastPoint;
    private double _startTime;
    private int _direction;

    /// <param name="x">In units of the interface.</param>
    /// <param name="y">The same.</param>
    /// <param name="now">In milliseconds.</param>
    public void Move(double x, double y, double now)
    {
        var point = new GPoint(x, y);
        if (_startPoint is null)
            (_startPoint, _lastPoint, _startTime) = (point, point, now);
        var direction = Math.Sign(x - _lastPoint.X);
        if (direction != _direction)
            (_startPoint, _startTime) = (_lastPoint, now);

        var start = _startPoint.Value;
        rotation.RotationX = Math.Clamp(rotation.RotationX + ((y - start.Y) * TiltPerUnit), MinVerticalAngle, MaxVerticalAngle);
        rotation.RotationZ += (x - start.X) * TurnPerUnit;
        (_lastPoint, _direction) = (point, direction);
    }

    /// <summary>A fling spins the model; anything else is a tap.</summary>
    public void Release(double now)
    {
        var distance = _startPoint is { } start ? double.Hypot(_lastPoint.X - start.X, _lastPoint.Y - start.Y) : 0;
        if (distance == 0 || now == _startTime)
            rotation.Clicked();
        else
            rotation.StartSpin(distance / (now - _startTime) * (_direction == 0 ? 1 : _direction));
    }
}
