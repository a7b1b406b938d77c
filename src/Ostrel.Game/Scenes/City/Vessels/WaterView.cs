namespace Ostrel.Game.Scenes;

/// <summary>Anything on the water of the harbour: a 3D model at a point, and a box around it that takes taps.</summary>
public abstract class WaterView
{
    /// <summary>How much of a vessel its mirror image shows.</summary>
    protected const double ReflectionAlpha = 0.1;

    /// <summary>Bowsprits and flags stand out of the box.</summary>
    private const double BeyondTheBox = 1.5;

    public abstract IInteractable Model { get; }

    public abstract double IsoX { get; }

    public abstract double IsoY { get; }

    public abstract double Scale { get; }

    /// <summary>Half the width and length of its box, and the height.</summary>
    public abstract GVector3D MaxBounds { get; }

    /// <summary>A tap can hit it.</summary>
    public virtual bool Interactable => true;

    public virtual bool Rendered => true;

    public GMatrix3D SceneMatrix => Body.SceneMatrix;

    /// <summary>Null while the model is not there.</summary>
    public G3DPose? Pose => Body.Pose;

    protected PlacedModel Body { get; } = new();

    /// <summary>The box of a hull ends at the waterline; that of other things reaches as far down as up.</summary>
    protected virtual bool HasHull => false;

    /// <summary>Once a frame, in milliseconds, whether or not it is seen.</summary>
    public abstract void Update(double deltaTime);

    /// <summary>Brings <see cref="SceneMatrix"/> up to date.</summary>
    public abstract void Place();

    public abstract void Render(GMatrix3D cameraMatrix, ModelPass pass);

    public bool IsSeen(in CityFrame frame)
    {
        if (!Rendered)
            return false;
        var bounds = MaxBounds;
        var reach = (Math.Max(bounds.X, bounds.Y) + bounds.Z) * Scale * BeyondTheBox;
        return frame.Sees(IsoX - reach, IsoY - reach, IsoX + reach, IsoY + reach);
    }

    /// <summary>Whether the line through the two points passes through its box.</summary>
    public bool IsHit(GVector3D rayOrigin, GVector3D rayDirection)
    {
        if (!Interactable)
            return false;
        Place();
        var high = MaxBounds;
        var low = new GVector3D(-high.X, -high.Y, HasHull ? 0 : -high.Z);
        return Utils.CheckLineAndBox(rayOrigin, rayDirection, low, high, SceneMatrix, Scale);
    }

    public virtual void Dispose() => Body.Release();
}
