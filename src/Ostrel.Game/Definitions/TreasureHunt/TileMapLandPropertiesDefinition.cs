/*
 * Holds the tile size, texture and kind of a land, as InitBy reads them from JSON.
 */
namespace Ostrel.Game.Definitions;

public sealed class TileMapLandPropertiesDefinition : Definition
{
    public int SizeX { get; private set; }

    public int SizeY { get; private set; }

    public string? Texture { get; private set; }

    /// <summary>One of TileMapLandPropertiesType.</summary>
    public string? Type { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        SizeX = data.Int("tile_size_x");
        SizeY = data.Int("tile_size_y");
        Texture = data.Text("texture");
        // Kept as the raw word: it is not checked here against the constants of
        // TileMapLandPropertiesType, so an unlisted word gets through.
        Type = data.Text("type");
    }
}

public static class TileMapLandPropertiesType
{
    public const string Obstacle = "obstacle";
    public const string Chest = "chest";
    public const string Island = "island";
}
