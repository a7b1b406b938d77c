namespace Ostrel.Game.Scenes;

/// <summary>Parts of a ship's model that move. They have no mirror image.</summary>
public abstract class ShipViewAnim(G3DPose pose)
{
    protected const double DoublePi = 2 * Math.PI;

    protected static readonly GVector3D AxisX = new(1, 0, 0);
    protected static readonly GVector3D AxisY = new(0, 1, 0);
    protected static readonly GVector3D AxisZ = new(0, 0, 1);

    private static readonly Logger Log = Logger.Of<ShipViewAnim>();

    private readonly List<(G3DPart Part, GVector3D Offset)> _parts = [];

    public static ShipViewAnim? Create(G3DPose pose, ModelAnimationDefinition definition) => definition switch
    {
        PaddleAnimationDefition paddle => new PaddleAnim(pose, paddle),
        PaddleNewAnimationDefinition paddle => new PaddleNewAnim(pose, paddle),
        RocketAnimationDefinition rocket => new RocketAnim(pose, rocket),
        WheelAnimationDefition wheel => new WheelAnim(pose, wheel),
        WispAnimationDefition wisp => new WispAnim(pose, wisp),
        _ => null,
    };

    /// <param name="distanceTraveled">The ship's way in a sixtieth of a second.</param>
    /// <param name="deltaTime">Milliseconds.</param>
    public abstract void Update(double distanceTraveled, double deltaTime);

    /// <summary>After the ship has chosen which of its opaque parts show, before it is drawn.</summary>
    public void Render(ModelPass pass)
    {
        foreach (var (part, offset) in _parts)
        {
            part.Visible = pass == ModelPass.Normal && (part.Visible || !part.Model.IsOpaque);
            if (part.Visible)
                Move(part, (part.Matrix ??= new GMatrix3D()).Identity(), offset);
        }
    }

    /// <summary>The ship has docked.</summary>
    public virtual void Reset()
    {
    }

    protected static GVector3D AxisOf(string name) => name switch { "y" => AxisY, "z" => AxisZ, _ => AxisX };

    /// <param name="matrix">The part's own, at rest.</param>
    /// <param name="offset">The point that it turns about.</param>
    protected abstract void Move(G3DPart part, GMatrix3D matrix, GVector3D offset);

    /// <summary>Those that the model lacks are passed over.</summary>
    protected void TakeParts(IReadOnlyList<string> names, IReadOnlyList<GVector3D>? offsets = null)
    {
        for (var i = 0; i < names.Count; i++)
        {
            if (pose.FindPart(names[i]) is { } part)
                _parts.Add((part, offsets?[i] ?? default));
        }
    }

    protected G3DPart? TakePart(string name)
    {
        TakeParts([name]);
        if (_parts is [var taken])
            return taken.Part;
        Log.Warn("{0}.new: model {1} doesn't exists", GetType().Name, name);
        return null;
    }
}
