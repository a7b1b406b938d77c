using System.Collections.Immutable;

namespace Ostrel.Game.Definitions;

public sealed class BuildingDefinition : Definition, INotification, IShopDefinition
{
    /// <summary>
    /// A kind that stands in town several times may have a row of pictures for each of its places: the numbers 0, 1, 2 ... for the
    /// first, 100, 101, 102 ... for the second. Levels name a step, and a building stays in the row that its ruin had.
    /// </summary>
    public const int VisualsPerRow = 100;

    public bool Hide { get; private set; }

    public bool IsOnGrid { get; private set; }

    /// <summary>One of the kinds of BuildingType.</summary>
    public string? Type { get; private set; }

    public int TileWidth { get; private set; }

    public int TileHeight { get; private set; }

    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    public string? VisualSystem { get; private set; }

    /// <summary>Whose upgrade is announced first: low values, and negative ones last.</summary>
    public int UpgradePriority { get; private set; }

    public IReadOnlyList<int> RecipeIds { get; private set; } = [];

    /// <summary>Pictures of the building site.</summary>
    public ImmutableArray<BuildingConstructionVisualDefinition> ConstructionVisuals { get; private set; } = [];

    public ImmutableArray<BuildingVisualDefinition> Visuals { get; private set; } = [];

    public ImmutableArray<BuildingLevelDefinition> Levels { get; private set; } = [];

    /// <summary>The places of the production queue: first the free ones, then the others in the order in which they are sold.</summary>
    public IReadOnlyList<BuildingProductionSlotDefinition>? QueueSlots { get; private set; }

    public IReadOnlyList<Vector2D> DefaultPositions { get; private set; } = [];

    public int ShopOrderId => 0;

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public int ContentVersionId => 0;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Hide = data.Flag("hide");
        IsOnGrid = data.Flag("on_grid");
        Type = data.Text("type");
        TileWidth = data.Int("tile_width");
        TileHeight = data.Int("tile_height");
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        VisualSystem = data.Text("visual_system");
        UpgradePriority = data.Int("upgrade_priority");
        RecipeIds = data.Ids("recipe_ids");
        ConstructionVisuals =
            [.. data.List("construction_visuals", "construction_visual",
                static item => new BuildingConstructionVisualDefinition(item))];
        Visuals = [.. data.List("visuals", "visual",
            static item => new BuildingVisualDefinition(item)).OrderBy(visual => visual.Numero)];
        Levels = [.. data.RequiredList("levels", "level", static item => new BuildingLevelDefinition(item))];
        QueueSlots = data.ListOrNull("queue_slots", "queue_slot", static item => new BuildingProductionSlotDefinition(item));
        DefaultPositions =
            data.List("default_pos", "pos", static item => new Vector2D(item.Number("tile_x"), item.Number("tile_y")));
    }

    /// <summary>The highest level that has begun, -1 for none.</summary>
    public int MaxLevel(int now)
    {
        var max = -1;
        foreach (var level in Levels)
        {
            if (level.StartTime <= now)
                max = Math.Max(max, level.LevelId);
        }
        return max;
    }

    public BuildingLevelDefinition? GetLevelDefinition(int now, int levelId = 1)
    {
        foreach (var level in Levels)
        {
            if (level.LevelId == levelId)
                return HasBegun(levelId, now) ? level : null;
        }
        return null;
    }

    /// <summary>The picture of the building site on the way to a level, in a style.</summary>
    public BuildingConstructionVisualDefinition? GetConstructionVisual(int levelId, string? visualType, int now)
    {
        if (!HasBegun(levelId, now))
            return null;
        BuildingConstructionVisualDefinition? best = null;
        foreach (var visual in ConstructionVisuals)
        {
            if (visual.Type == visualType && visual.FromLevel <= levelId && (best is null || visual.FromLevel > best.FromLevel))
                best = visual;
        }
        return best;
    }

    /// <summary>Where the row of pictures begins that belongs to a place; any other tile has the first row.</summary>
    public int FirstVisualAt(int tileX, int tileY)
    {
        for (var place = 0; place < DefaultPositions.Count; place++)
        {
            var numero = place * VisualsPerRow;
            if (DefaultPositions[place].X == tileX && DefaultPositions[place].Y == tileY && Visuals.Any(visual => visual.Numero == numero))
                return numero;
        }
        return 0;
    }

    /// <summary>The picture in a style with the greatest number up to the given one, else the one with the lowest.</summary>
    public BuildingVisualDefinition? GetVisual(int numero, string? visualType)
    {
        BuildingVisualDefinition? best = null;
        foreach (var visual in Visuals)
        {
            if (visual.Type == visualType && (best is null || (visual.Numero <= numero && visual.Numero > best.Numero)))
                best = visual;
        }
        return best;
    }

    /// <summary>A level has begun with any that is higher.</summary>
    private bool HasBegun(int levelId, int now)
    {
        if (levelId < 0)
            return false;
        foreach (var level in Levels)
        {
            if (level.LevelId >= levelId && level.StartTime <= now)
                return true;
        }
        return false;
    }
}

public sealed class BuildingConstructionVisualDefinition(JsonView data)
{
    public int FromLevel { get; } = data.Int("from_level");

    /// <summary>The style it belongs to.</summary>
    public string? Type { get; } = data.Text("type");

    public BuildingBounds Bounds { get; } = Definition.GetBuildingBounds(data.RequiredText("bounds"));

    public int PivotX { get; } = data.Int("pivot_x");

    public int PivotY { get; } = data.Int("pivot_y");

    public int TileWidth { get; } = data.Int("tile_width");

    public int TileHeight { get; } = data.Int("tile_height");

    public string? Texture { get; } = data.Text("texture");
}

public sealed class BuildingVisualDefinition(JsonView data)
{
    /// <summary>Levels name the picture that shows them by this number.</summary>
    public int Numero { get; } = data.Int("numero");

    /// <summary>The style it belongs to.</summary>
    public string? Type { get; } = data.Text("type");

    public double IsoX { get; } = data.Number("iso_x");

    public double IsoY { get; } = data.Number("iso_y");

    public BuildingBounds Bounds { get; } = Definition.GetBuildingBounds(data.RequiredText("bounds"));

    public int IsoWidth { get; } = data.Int("iso_width");

    public int IsoHeight { get; } = data.Int("iso_height");

    public int PivotX { get; } = data.Int("pivot_x");

    public int PivotY { get; } = data.Int("pivot_y");

    public string? Texture { get; } = data.Text("texture");

    public IReadOnlyList<ParticleData> Particles { get; } = data.List("particle", "particle", ParticleData.Read);
}
