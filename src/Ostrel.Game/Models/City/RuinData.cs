namespace Ostrel.Game.Models;

/// <summary>A building that the player may own one day, and that stands as a ruin until then.</summary>
public sealed record RuinData(BuildingDefinition Definition, int TileX = -1, int TileY = -1)
{
    public int DefId => Definition.DefId;

    public int TileWidth => Definition.TileWidth;

    public int TileHeight => Definition.TileHeight;

    public int Area => TileWidth * TileHeight;

    public bool IsOnGrid => Definition.IsOnGrid;
}
