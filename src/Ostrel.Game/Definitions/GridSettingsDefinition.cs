/*
 * Holds one grid record as InitBy reads it; the height is not read but derived from the width by a
 * shift, so a width of 65 gives 32.
 */
namespace Ostrel.Game.Definitions;

public sealed class GridSettingsDefinition : Definition
{
    public int TileWidth { get; private set; }

    public int OffsetX { get; private set; }

    public int OffsetY { get; private set; }

    /// <summary>Tiles are twice as wide as high.</summary>
    public int TileHeight => TileWidth >> 1;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        TileWidth = data.Int("tile_width");
        OffsetX = data.Int("offset_x");
        OffsetY = data.Int("offset_y");
    }
}
