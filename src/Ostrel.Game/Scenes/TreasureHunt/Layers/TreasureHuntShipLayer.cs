/*
 * Draws the ship in a fixed order: lower particles, mirror image, water surface, the ship herself,
 * upper particles. The constructor makes the ship the target of the animation controller, and
 * Render and FindAt use the position she has been given. The particle manager is handed in and
 * shared with the water chests, so this layer removes only the ship's own particles from it.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The ship over its mirror image, and under and over it the particles of all layers.</summary>
public sealed class TreasureHuntShipLayer : TreasureHuntLayer
{
    private const double ShipScale = 0.5;
    private const double ReflectionAlpha = 0.1;

    /// <summary>The piece of the surface that hides the keel.</summary>
    private const double WaterSide = 300;

    /// <summary>From her middle; her masts stand up over the tile behind.</summary>
    private static readonly GRectangle Sails = new(-45, -70, 90, 85);

    private readonly GMatrix3D _cameraMatrix3D = TreasureHuntLayers.CreateCameraMatrix();
    /// <summary>
    /// The flip comes before the camera's slant, so a point 10 above the water is drawn as if it
    /// lay 10 below.
    /// </summary>
    private readonly GMatrix3D _reflectionMatrix = TreasureHuntLayers.CreateCameraMatrix().PrependScale(1, 1, -1);
    private readonly WaterPlane _waterPlane = new();
    private readonly ParticleSystemsManager _particles;
    private readonly TreasureHuntShip _ship;
    private IsoPoint _tile;

    public TreasureHuntShipLayer(
        TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, ShipAnimationController animationController, ParticleSystemsManager particles, string shipModel)
        : base(config, tiles)
    {
        _particles = particles;
        _ship = new TreasureHuntShip(shipModel) { Scale = ShipScale, RotationZ = OneTilePathFollow.DefaultRotation };
        animationController.SetTarget(_ship);
    }

    public override void Update(double delta, TreasureHuntModel data) => _tile = data.LastShipPosition;

    /// <summary>
    /// The box runs from 70 above her position to 15 below it: a point 60 above can hit, one 20
    /// below cannot. The answer is the model's tile, even while she is still sailing there.
    /// </summary>
    public override IsoPoint? FindAt(GPoint point) => Sails.Contains(point.X - _ship.IsoX, point.Y - _ship.IsoY) ? _tile : null;

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        // Milliseconds, whereas Update gets seconds.
        var deltaMs = Engine.Instance.CurrentFrameDelta;
        _particles.UpdateAndRender(deltaMs, context, ParticleSystemsManager.BottomLayer);
        _ship.Place();
        _ship.Body.Render(_reflectionMatrix, ModelPass.Reflection, ReflectionAlpha);
        // Without this the depth left by the mirror image could hide parts of the surface and the
        // ship drawn next.
        context.ClearDepth();
        _waterPlane.Cover(_cameraMatrix3D, new GPoint(_ship.IsoX, _ship.IsoY), WaterSide, WaterSide * CityScreen.CompensationFactor);
        _ship.Body.Render(_cameraMatrix3D, ModelPass.Normal, 1);
        _particles.UpdateAndRender(deltaMs, context, ParticleSystemsManager.TopLayer);
    }

    public override void Dispose()
    {
        // The manager lives on when the map changes, so her particles must leave it with her.
        _particles.RemoveParticles(_ship, disposeParticles: true);
        _ship.Dispose();
        _waterPlane.Dispose();
        base.Dispose();
    }
}
