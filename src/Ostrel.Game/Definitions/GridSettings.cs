/*
 * Looks up the grid record that the default settings name, copies its measures once at
 * construction, and uses them in ToIso to turn tile coordinates into scene points.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Measures of the city's grid of tiles, in pixels of the scene.</summary>
public sealed class GridSettings
{
    public GridSettings(DefinitionsDatabase definitions)
    {
        var id = SettingsDefinition.RetrieveDefaultDefinition(definitions)?.GetInt(SettingsDefinition.CityGridSettingsDefId) ?? 0;
        // With no such record the four measures stay 0, and ToIso then works with zero half sizes
        // and offsets.
        if (definitions.GetDefinition<GridSettingsDefinition>(ObjectType.GridSettings, id) is not { } grid)
            return;
        TileWidth = grid.TileWidth;
        TileHeight = grid.TileHeight;
        OffsetX = grid.OffsetX;
        OffsetY = grid.OffsetY;
    }

    public int TileWidth { get; }

    public int TileHeight { get; }

    public int OffsetX { get; }

    public int OffsetY { get; }

    public int TileWidthHalf => TileWidth >> 1;

    public int TileHeightHalf => TileHeight >> 1;

    /// <summary>The scene point of a tile.</summary>
    public GPoint ToIso(int tileX, int tileY) => Utils.TwoDToIso(tileX, tileY, TileWidthHalf, TileHeightHalf, OffsetX, OffsetY);
}
