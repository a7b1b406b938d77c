namespace Ostrel.Game.Models;

/// <summary>One attempt to fit the ruins into the city's ground, for which some buildings may have to make room.</summary>
internal sealed class RuinPacking
{
    /// <summary>The plot that is kept free of ruins.</summary>
    private const int BlockedAreaId = 6;

    private readonly GMaxRectPacker _packer;

    /// <param name="buildings">The first <paramref name="movable"/> of them are placed anew.</param>
    public RuinPacking(List<BuildareaDefinition> areas, List<BuildingModel> buildings, int movable, List<RuinData> ruins)
    {
        var tiles = areas.SelectMany(static area => area.Tiles).ToList();
        _packer = new GMaxRectPacker(Extent(tiles.Select(static tile => tile.Column)), Extent(tiles.Select(static tile => tile.Row)));
        foreach (var tile in areas.Find(static area => area.DefId == BlockedAreaId)?.Tiles ?? [])
            Block(tile.Column, tile.Row, 1, 1);
        foreach (var building in buildings.Skip(movable))
            Block(building.TileX, building.TileY, building.TileWidth, building.TileHeight);
        foreach (var building in buildings.Take(movable))
        {
            if (FindRoom(building.Definition) is var (x, y))
                Moves.Add((building, x, y));
        }
        foreach (var ruin in ruins)
        {
            if ((ruin.IsOnGrid ? FindRoom(ruin.Definition) : (0, 0)) is var (x, y))
                Ruins.Add(ruin with { TileX = x, TileY = y });
        }
    }

    public bool AllFit { get; private set; } = true;

    public List<(BuildingModel Building, int TileX, int TileY)> Moves { get; } = [];

    /// <summary>Those that found room, with their tiles.</summary>
    public List<RuinData> Ruins { get; } = [];

    private static int Extent(IEnumerable<int> along) => along.Append(0).Max() - along.Append(0).Min();

    private void Block(int tileX, int tileY, int width, int height) =>
        _packer.PackRectangleFixed(new GPackerRectangle(tileX - width, tileY - height, width, height));

    private (int X, int Y)? FindRoom(BuildingDefinition definition)
    {
        var room = new GPackerRectangle(0, 0, definition.TileWidth, definition.TileHeight);
        if (_packer.PackRectangle(room))
            return (room.X + room.Width, room.Y + room.Height);
        AllFit = false;
        return null;
    }
}
