/*
 * Stages ships, two buildings and timed water and trail effects through the game's own particle
 * manager. Build loads the packed definitions, waits for the particle atlas, places everything and
 * subscribes Update as its last step. Update sails the ships, starts effects whenever a period has
 * passed and moves the head of the trail. Render advances and draws the manager's particles in two
 * layers with the buildings and ships between them, while _trails is advanced in Update and only
 * drawn in Render.
 */
using Devari2D;
using Ostrel.Game;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Gallery;

/// <summary>The effects of the harbour: wakes and smoke of ships, a busy and a resting workshop, rings, splashes, rockets and a trail.</summary>
internal sealed class EffectsScene : EngineScene
{
    private const int Sawmill = 3;
    private const int Steelworks = 4;

    private readonly ParticleSystemsManager _particles = new(GalleryShip.Camera);
    private readonly List<GalleryShip> _ships = [];
    private readonly List<(BuildingModel Model, GTexture Picture)> _buildings = [];
    private readonly GParticleSystem _trails = new();
    /// <summary>
    /// Null until the first Update, where _time is 0 and Begins therefore lets StartTrail create it
    /// before its position is written.
    /// </summary>
    private UITrailData _flyer = null!;
    private GTexture _glow = null!;
    private double _time;

    protected override int Background => 0x1F86B0;

    protected override void Build()
    {
        PackedHarbour.OpenAssets();
        // OpenAssets registers no definitions, and AddBuilding reads them through GameContext, so
        // they are set before the first building is made.
        GameContext.SetValue(DefinitionsDatabase.LoadArchive(PackedContent.Read("definitions_json.zip")));
        var atlas = GameContext.AssetStorage.GetAtlas(ParticleEmitter.ParticleAtlas);
        // The callback is empty because the wait below polls Success instead.
        atlas.AddObserver(this, static () => { });
        PackedHarbour.RunUntil(Engine, () => atlas.Success);

        _glow = GalleryAssets.Texture("art/texture/snowflake_ball.png");
        var palette = GalleryAssets.Texture("scenes/palette.png");
        AddShip(GalleryShip.Load("cityShip/schooner", palette), 190, new GVector3D(25, 95, 140), new ParticleData(1));
        AddShip(GalleryShip.Load("cityShip/night_steamer", palette), 370, new GVector3D(33, 111, 105), new ParticleData(2), new ParticleData(3, "0,12,92"));
        AddShip(GalleryShip.Load("boat/boat_1", palette), 490, default, new ParticleData(6));
        AddShip(GalleryShip.Load("boat/boat_2", palette), 570, default, new ParticleData(10));
        AddBuilding(Steelworks, 760, ParticleDefinition.BuildingSmoke);
        AddBuilding(Sawmill, 1120, ParticleDefinition.BuildingIdle);
        _particles.AddParticles([new ParticleData(5)], new WaterClickView(760, 540));
        _particles.AddParticles([new ParticleData(4)], new WaterClickView(760, 620));
        Engine.OnUpdate.Add(Update);
    }

    protected override void Render()
    {
        _particles.UpdateAndRender(Engine.CurrentFrameDelta, Context, ParticleSystemsManager.BottomLayer);
        foreach (var (model, picture) in _buildings)
            Context.Draw(picture, model.Left + picture.Width / 2, model.Top + picture.Height / 2);
        foreach (var ship in _ships)
            ship.Render(GalleryShip.Camera, ModelPass.Normal);
        _particles.UpdateAndRender(Engine.CurrentFrameDelta, Context, ParticleSystemsManager.TopLayer);
        _trails.Render(Context);
    }

    private void AddShip(G3DScene scene, double y, GVector3D bounds, params ParticleData[] effects)
    {
        var ship = new GalleryShip(scene, 60, y, 90, sails: true) { MaxBounds = bounds };
        _ships.Add(ship);
        _particles.AddParticles(effects, ship);
    }

    private void AddBuilding(int defId, double x, string effect)
    {
        var definitions = GameContext.Definitions;
        var model = new BuildingModel(definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, defId)!, 1, defId, "default", 1, 0);
        model.SetPosition(0, 0, x, 470);
        _buildings.Add((model, GalleryAssets.Texture($"art/atlas/building/{model.Texture}.png")));
        _particles.AddParticles(
            [.. model.Particles.Where(data => definitions.GetDefinition<ParticleDefinition>(ObjectType.Particle, data.DefId)!.Type == effect)], model);
    }

    private void Update(double delta)
    {
        foreach (var ship in _ships)
        {
            ship.Sail(1.2, 0.25, delta);
            // The jump back by 560 must also undo the drop gained on the way, 560 * 0.25 / 1.2 =
            // 116.7, or each lap would start lower. The ratio has to match the speeds given to
            // Sail.
            if (ship.IsoX > 620)
                ship.Place(60, ship.IsoY - 560 * 0.25 / 1.2);
        }
        if (Begins(0.8))
            _particles.AddParticles([new ParticleData(7)], new WaterClickView(920, 560));
        if (Begins(3))
            _particles.AddParticles([new ParticleData(12)], new WaterClickView(1120, 760));
        if (Begins(1))
            StartTrail();
        // The head runs from 700 to its cap of 1260 in about 0.51 s, then rests until the second
        // is over. StartTrail swaps in a new head in the step that wraps _time % 1, so no trail
        // runs back to the left.
        _time += delta / 1000;
        (_flyer.X, _flyer.Y) = (Math.Min(1260, 700 + 1100 * (_time % 1)), 690);
        _trails.Update(delta);

        // True on the first step and when a step crosses a multiple of the period: with 0.8, a
        // step of 20 ms from 0.79 takes the quotient from 0 to 1. It must be asked before _time
        // moves on.
        bool Begins(double period) => _time == 0 || (int)(_time / period) != (int)((_time + delta / 1000) / period);
    }

    private void StartTrail()
    {
        var trail = new UITrailParticleEmitter { Texture = _glow };
        trail.AddModule(new UITrailParticleEmitterModule());
        trail.Init(_flyer = new UITrailData(700, 690));
        _trails.Dispose();
        _trails.AddEmitter(trail);
    }
}
