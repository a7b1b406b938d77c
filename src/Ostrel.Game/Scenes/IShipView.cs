namespace Ostrel.Game.Scenes;

/// <summary>A ship or a boat as its wake and its smoke see it.</summary>
public interface IShipView
{
    /// <summary>The heading in degrees.</summary>
    double RotationZ { get; }

    double IsoX { get; }

    double IsoY { get; }

    /// <summary>Where its model stands now.</summary>
    GMatrix3D SceneMatrix { get; }

    /// <summary>Of its last movement, one unit long.</summary>
    GVector3D Direction { get; }

    /// <summary>The angle of its last movement, in radians.</summary>
    double ParticleRotation { get; }

    /// <summary>Its speed as the way of a sixtieth of a second, whatever the rate of frames; 0 at rest.</summary>
    double DistanceTraveled { get; }

    /// <summary>Half its width, length and height.</summary>
    GVector3D MaxBounds { get; }

    double Alpha { get; }
}
