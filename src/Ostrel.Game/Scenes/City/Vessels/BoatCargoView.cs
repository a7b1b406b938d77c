/*
 * Shows a heap of fish that spins at a steady rate and comes in three sizes. The load callback
 * picks the heap parts out of the pose. Render then shows the ones whose level fits the share
 * collected so far.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The catch beside a boat's mooring: a heap that turns slowly and grows with every turn of the boat.</summary>
public sealed class BoatCargoView : WaterView
{
    private const double MillisecondsPerDegree = 30;

    private (G3DPart Part, int? Level)[] _heaps = [];

    public BoatCargoView(BoatCargoModel model)
    {
        Model = model;
        Body.Load(GameContext.AssetStorage.GetG3dScene(model.ModelName), FindHeaps);
    }

    public override BoatCargoModel Model { get; }

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public double RotationZ { get; private set; }

    public override double Scale => Model.Scale;

    public override GVector3D MaxBounds => Model.MaxBounds;

    /// <summary>
    /// The share collected picks the size: 7 of 10 gives 3, exactly 6 of 10 gives 2, exactly 3 of
    /// 10 gives 1. Zero of zero is NaN, which passes neither test and gives 1.
    /// </summary>
    private int CargoLevel => ((double)Model.Collected / Model.ToCollect) switch { > 0.6 => 3, > 0.3 => 2, _ => 1 };

    /// <summary>
    /// A full turn takes 10,800 ms; the remainder keeps the angle below 360.
    /// </summary>
    public override void Update(double deltaTime) => RotationZ = (RotationZ + deltaTime / MillisecondsPerDegree) % 360;

    public override void Place() => Body.Place(Scale, IsoX, IsoY, 0, Model.RotationX, Model.RotationY, RotationZ);

    public override void Render(GMatrix3D cameraMatrix, ModelPass pass)
    {
        foreach (var (part, level) in _heaps)
            part.Visible = level == CargoLevel;
        Body.Render(cameraMatrix, pass, pass == ModelPass.Normal ? 1 : ReflectionAlpha);
    }

    /// <summary>
    /// Parts left out here, for want of a number or of opacity, keep their own visibility.
    /// </summary>
    private void FindHeaps(G3DPose pose) => _heaps =
    [
        .. pose.Parts.Select(static part => (Part: part, Level: ShipParts.UpgradeNumber(part.Model.Name)))
            .Where(static heap => heap.Part.Model.IsOpaque && heap.Level is not null),
    ];
}
