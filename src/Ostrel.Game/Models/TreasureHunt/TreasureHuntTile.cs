namespace Ostrel.Game.Models;

public sealed class TreasureHuntTile
{
    public bool HasFog { get; set; }

    /// <summary>Its chest has been opened.</summary>
    public bool IsUsed { get; set; }

    /// <summary>The land that has its corner here.</summary>
    public TileMapLandPropertiesDefinition? LandProps { get; set; }

    public TileMapChestsetPropertiesDefinition? ChestsetProps { get; set; }

    /// <summary>The tile whose land covers this one too.</summary>
    public TreasureHuntTile? LinkedObstacle { get; set; }

    public bool IsObstacle => LandProps is not null;

    public bool IsLinkedObstacle => LinkedObstacle is { IsObstacle: true };

    /// <summary>The tile that stands for the whole land here; null on the water.</summary>
    public TreasureHuntTile? Land => IsLinkedObstacle ? LinkedObstacle : IsObstacle ? this : null;

    public bool IsChest => ChestsetProps is not null && !IsUsed;
}
