namespace Ostrel.Game.Scenes;

/// <summary>The wake of a ship, as large as the ship is.</summary>
public abstract class ShipTrailParticleEmitter(ParticleDefinition definition) : ParticleEmitter(definition)
{
    /// <summary>The ship that the pictures fit at their own size.</summary>
    private const double PictureLength = 230;
    private const double PictureWidth = 90;

    public IShipView View { get; private set; } = null!;

    /// <summary>Reached at three tenths of a particle's life; from there it fades to nothing.</summary>
    public double InitialAlpha { get; protected set; }

    public double InitialScaleX { get; protected set; }

    public double EndScaleX { get; protected set; }

    public double InitialScaleY { get; protected set; }

    public double EndScaleY { get; protected set; }

    /// <summary>How far ahead of the ship's middle the particles are born.</summary>
    public double ParticleDistance { get; protected set; }

    protected sealed override void SetUp(object owner)
    {
        View = (IShipView)owner;
        Loop = true;
        Fit(2 * View.MaxBounds.Y / PictureLength, 2 * View.MaxBounds.X / PictureWidth);
    }

    /// <summary>To a ship that is so many times as long and as wide as the pictures.</summary>
    protected abstract void Fit(double length, double width);
}
