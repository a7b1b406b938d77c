namespace Ostrel.Game.Scenes;

/// <summary>The place and the turn of a thing that an effect is put at.</summary>
public interface IParticlesOwner
{
    double IsoX { get; }

    double IsoY { get; }

    double IsoZ { get; }

    double RotationX { get; }

    double RotationY { get; }

    double RotationZ { get; }
}
