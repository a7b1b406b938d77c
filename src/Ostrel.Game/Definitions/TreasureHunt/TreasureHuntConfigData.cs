namespace Ostrel.Game.Definitions;

/// <summary>The measures by which one map of the treasure hunt is drawn, in units of its scene.</summary>
public sealed class TreasureHuntConfigData(int size, string? arrowsTexture, int mapDefId)
{
    /// <summary>The pictures are painted at twice the size they are shown at.</summary>
    public const double DrawScale = 0.5;
    public const double PaintedTileWidth = 400, PaintedTileHeight = 200;
    public const double Margin = 50;

    /// <summary>The side of the grid.</summary>
    public int RealSize => size;

    /// <summary>The tiles side by side across the screen.</summary>
    public int VirtualSize => size >> 1;

    public double TileWidth { get; } = PaintedTileWidth * DrawScale;

    public double TileHeight { get; } = PaintedTileHeight * DrawScale;

    public double TileWidthHalf => TileWidth * 0.5;

    public double TileHeightHalf => TileHeight * 0.5;

    public double MarginLeft { get; } = Margin;

    public double MarginRight { get; } = Margin;

    public double MarginTop { get; } = Margin;

    public double MarginBottom { get; } = Margin;

    public double Width => MarginLeft + TileWidth * VirtualSize + MarginRight;

    public double Height => MarginTop + TileHeight * VirtualSize + MarginBottom;

    public int MapDefId => mapDefId;

    public string? ArrowsTexture => arrowsTexture;

    /// <summary>A tester may look under the clouds.</summary>
    public bool FogEnabled { get; set; } = true;
}
