/*
 * Builds at construction a grid of the chests that stand on no obstacle. Update moves two clocks,
 * one for models and one for badges. Render walks the tiles in view from back to front, starts or
 * stops the rings of each chest, and draws its model or picture and then its badge. Chests with
 * the same model name share one loaded model, while the rings live in a particle manager that is
 * handed in, so Dispose has to take them out of it.
 */
namespace Ostrel.Game.Scenes;

/// <summary>What floats and waits to be opened: a model that rocks in rings of water, or a flat picture; either may carry a badge.</summary>
public sealed class TreasureHuntWaterChestsLayer : TreasureHuntLayer
{
    private const string DefaultChestModelName = "Retention_Chest";
    private const int Rings = 11;

    private readonly GMatrix3D _cameraMatrix3D = TreasureHuntLayers.CreateCameraMatrix();
    private readonly WaterPlane _waterPlane = new();
    private readonly ChestIdleGroupAnimation _chestModelGroupAnimation = new();
    private readonly ItemIdleGroupAnimation _chestTextureGroupAnimation = new();
    private readonly Dictionary<string, TreasureHuntChestModel> _chestModelMap = [];
    /// <summary>
    /// The same array is handed over for each chest with rings; the chest's view, passed as owner,
    /// tells them apart.
    /// </summary>
    private readonly ParticleData[] _particleData = [new(Rings)];
    private readonly ParticleSystemsManager _particles;
    private readonly GTexture? _dynamite;

    /// <summary>By x and y.</summary>
    private readonly Chest?[,] _chests;

    public TreasureHuntWaterChestsLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, ParticleSystemsManager particles)
        : base(config, tiles)
    {
        _particles = particles;
        _dynamite = Mark("EXP_Icon_Dynamite");
        _chests = new Chest?[config.RealSize, config.RealSize];
        foreach (var at in new TileMapIterator(config.RealSize))
        {
            // The land layer takes chests on obstacles and linked obstacles, so no chest is drawn
            // by both.
            if (TileAt(at) is { IsChest: true, IsObstacle: false, IsLinkedObstacle: false, ChestsetProps: { } kind })
                _chests[at.X, at.Y] = NewChest(kind, PointOf(at));
        }
    }

    public override void Update(double delta, TreasureHuntModel data)
    {
        _chestModelGroupAnimation.MoveForward(delta);
        _chestTextureGroupAnimation.MoveForward(delta);
    }

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        // Lets the surface be drawn at most once in a call, before the first model; a view with
        // only flat pictures draws none.
        var isCovered = false;
        foreach (var at in cameraData.CameraIsoRect)
        {
            // The view can reach beyond the board. TileAt answers null there and must be asked
            // first, because the grid would throw on such an index.
            if (TileAt(at) is not { } tile || _chests[at.X, at.Y] is not { } chest)
                continue;
            // Called for hidden chests too, since this is what stops the rings of one that has
            // been opened.
            if (!Show(chest, ShowsChest(tile)))
                continue;
            var view = chest.View;
            if (chest.Model is { } model)
            {
                // Without a graphics card the surface is dear, so it waits for a chest whose bottom it can hide.
                if (!isCovered)
                    _waterPlane.Cover(_cameraMatrix3D, cameraData.Center, cameraData.CameraRect.Width, cameraData.CameraRect.Height);
                isCovered = true;
                // The model is shared, so each chest's pose is written and drawn before the next
                // chest is reached.
                _chestModelGroupAnimation.UpdateTarget(view);
                model.Render(_cameraMatrix3D, view);
            }
            context.Draw(chest.Sprite, view.IsoX, view.IsoY, SpritesScale, SpritesScale);
            if (chest.Badge is not { } badge)
                continue;
            _chestTextureGroupAnimation.UpdateTarget(badge);
            context.Draw(_dynamite, view.IsoX, view.IsoY + badge.IsoY, DrawScale, DrawScale);
        }
    }

    public override IsoPoint? FindAt(GPoint point)
    {
        foreach (var at in new TileMapIterator(Config.RealSize))
        {
            // A chest with a model has no picture and can be hit only by its badge; other taps on
            // it are left to the layers below.
            if (_chests[at.X, at.Y] is { View: var view } chest && ShowsChest(TileAt(at)!)
                && (IsSeenAt(point, chest.Sprite, view.IsoX, view.IsoY, SpritesScale)
                    || (chest.Badge is { } badge && IsSeenAt(point, _dynamite, view.IsoX, view.IsoY + badge.IsoY, DrawScale))))
            {
                return at;
            }
        }
        return null;
    }

    public override void Dispose()
    {
        foreach (var chest in _chests)
        {
            // The manager outlives this layer, and rings left in it would stay on after their map
            // is gone.
            if (chest is not null)
                _particles.RemoveParticles(chest.View, disposeParticles: true);
        }
        foreach (var model in _chestModelMap.Values)
            model.Dispose();
        _waterPlane.Dispose();
        base.Dispose();
    }

    private Chest NewChest(TileMapChestsetPropertiesDefinition kind, GPoint point)
    {
        var look = UIChestDefinition.GetChestByDefId(GameContext.Definitions, kind.UiChestDefId);
        var isModel = kind.RenderType == TileMapItemRenderType.Model;
        var sprite = isModel ? null : Picture(look?.Texture);
        // A chest gets either a picture or a model, never both or neither. The default model
        // serves a model kind that names none, and also a flat kind whose picture is not found.
        var model = sprite is null ? ModelOf(isModel && look?.Model is { Length: > 0 } own ? own : DefaultChestModelName) : null;
        var view = AnimationViewStruct.OutOfStep();
        (view.IsoX, view.IsoY) = point;
        // The badge has a view and a random offset of its own, so it does not bob in time with its
        // chest.
        return new Chest(view, model, sprite, kind.BadgeType == TileMapItemBadgeType.Dynamite ? AnimationViewStruct.OutOfStep() : null);
    }

    /// <summary>
    /// Loads a model when its name is first asked for; the map owns it, and Dispose releases it
    /// once however many chests use it.
    /// </summary>
    private TreasureHuntChestModel ModelOf(string name) => _chestModelMap.GetValueOrDefault(name) ?? (_chestModelMap[name] = new(name));

    /// <summary>Starts or stops the rings of a model, and answers <paramref name="shown"/>.</summary>
    private bool Show(Chest chest, bool shown)
    {
        // Flat pictures have no rings. For a model, particles are touched only when it appears or
        // vanishes; without this test they would be added again in every frame.
        if (chest.Model is null || chest.HasRings == shown)
            return shown;
        if (shown)
            _particles.AddParticles(_particleData, chest.View);
        else
            _particles.RemoveParticles(chest.View);
        return chest.HasRings = shown;
    }

    private sealed record Chest(AnimationViewStruct View, TreasureHuntChestModel? Model, GTexture? Sprite, AnimationViewStruct? Badge)
    {
        public bool HasRings { get; set; }
    }
}
