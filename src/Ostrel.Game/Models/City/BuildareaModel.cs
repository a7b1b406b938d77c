namespace Ostrel.Game.Models;

/// <summary>A plot of the city's ground, bought or not.</summary>
public sealed class BuildareaModel(BuildareaDefinition definition, bool isBought) : IInteractable
{
    private HashSet<(int, int)>? _tiles;
    private GRectangle? _gridCenter;

    public BuildareaDefinition Definition { get; } = definition;

    public bool IsBought { get; set; } = isBought;

    public bool RenderAsUnlockedGrid { get; set; }

    public bool RenderAsPossibleGrid { get; set; }

    public ObjectType ObjectType => ObjectType.BuildArea;

    /// <summary>Empty: a plot is reached by the bubble at its <see cref="GridCenter"/>.</summary>
    public GRectangle Bounds => default;

    public int DefId => Definition.DefId;

    /// <summary>The plot that must be bought first.</summary>
    public int RequirementId => Definition.RequirementId;

    public IReadOnlyList<TileDefinition> Tiles => Definition.Tiles;

    public GRectangle GridCenter => _gridCenter ??= CountGridCenter(Tiles);

    /// <summary>Around <see cref="GridCenter"/>, as far as the plot reaches to both sides.</summary>
    public GRectangle Ground
    {
        get
        {
            var (middle, tiles) = (GridCenter, Tiles.Select(static tile => GameContext.GridSettings.ToIso(tile.Column, tile.Row)).ToList());
            var width = Reach(static tile => tile.X, middle.X);
            var height = Reach(static tile => tile.Y, middle.Y);
            return new GRectangle(middle.X - width, middle.Y - height, 2 * width, 2 * height);

            double Reach(Func<GPoint, double> along, double from) => tiles.Count == 0 ? 0 : Math.Min(from - tiles.Min(along), tiles.Max(along) - from);
        }
    }

    /// <summary>The scene point of the tile in the middle of their extent.</summary>
    public static GRectangle CountGridCenter(IReadOnlyList<TileDefinition> tiles)
    {
        var center = GameContext.GridSettings.ToIso(Middle(static tile => tile.Column), Middle(static tile => tile.Row));
        return new GRectangle(center.X, center.Y, 0, 0);

        int Middle(Func<TileDefinition, int> along) => tiles.Count == 0 ? 0 : (int)Math.Floor((tiles.Min(along) + tiles.Max(along)) * 0.5);
    }

    public bool HasTile(int column, int row) => (_tiles ??= [.. Tiles.Select(static tile => (tile.Column, tile.Row))]).Contains((column, row));
}
