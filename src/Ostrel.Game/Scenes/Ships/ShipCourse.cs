namespace Ostrel.Game.Scenes;

/// <summary>What the last step of a ship or a boat says about its heading and its speed.</summary>
public struct ShipCourse
{
    /// <summary>The heading in degrees: 0 is down the screen, 90 to the right.</summary>
    public double RotationZ { get; set; }

    /// <inheritdoc cref="IShipView.Direction"/>
    public GVector3D Direction { get; private set; }

    /// <inheritdoc cref="IShipView.ParticleRotation"/>
    public double ParticleRotation { get; private set; }

    /// <inheritdoc cref="IShipView.DistanceTraveled"/>
    public double DistanceTraveled { get; private set; }

    /// <summary>Takes the step of a frame of so many milliseconds. Without one the heading stays.</summary>
    public void Follow(double dx, double dy, double deltaTime)
    {
        var length = double.Hypot(dx, dy);
        DistanceTraveled = deltaTime > 0 ? length / Utils.StepToDeltaTime(deltaTime, 1) : 0;
        if (length == 0)
            return;
        Direction = new GVector3D(dx / length, dy / length, 0);
        RotationZ = (double.RadiansToDegrees(Math.Atan2(-dy / CityScreen.CompensationFactor, dx)) + 90) % 360;
        ParticleRotation = Math.Atan2(dy, dx);
    }
}
