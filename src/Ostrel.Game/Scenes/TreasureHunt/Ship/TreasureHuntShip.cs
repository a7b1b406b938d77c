namespace Ostrel.Game.Scenes;

/// <summary>The ship in the lagoon: one of the harbour's models, with its sails set and nothing that levels add.</summary>
public sealed class TreasureHuntShip : AnimationViewStruct, IShipView, IDisposable
{
    private const int Wake = 10;

    public TreasureHuntShip(string modelName) =>
        Body.Load(GameContext.AssetStorage.GetCityShipG3dScene(modelName), static pose => new ShipParts(pose).Show(level: 1, isFolded: false));

    public PlacedModel Body { get; } = new();

    public IReadOnlyList<ParticleData> Particles { get; } = [new(Wake)];

    public GMatrix3D SceneMatrix => Body.SceneMatrix;

    /// <summary>Straight up, so that the foam is born under the ship's middle.</summary>
    public GVector3D Direction => new(0, 0, 1);

    public double ParticleRotation { get; set; }

    public double DistanceTraveled { get; set; }

    public GVector3D MaxBounds => new(49, 177, 82);

    public double Alpha => 1;

    public void Place() => Body.Place(Scale, IsoX, IsoY, IsoZ, RotationX, RotationY, RotationZ);

    public void Dispose() => Body.Release();
}
