namespace Ostrel.Game.Scenes;

/// <summary>What the animations of the treasure hunt write: a point of the map or an offset from one, a height, and turns in degrees.</summary>
public interface IAnimationView
{
    double IsoX { get; set; }

    double IsoY { get; set; }

    double IsoZ { get; set; }

    double RotationX { get; set; }

    double RotationY { get; set; }

    double RotationZ { get; set; }

    double Scale { get; set; }

    /// <summary>Seconds by which it is out of step with others of its kind.</summary>
    double TimeOffset { get; set; }
}
