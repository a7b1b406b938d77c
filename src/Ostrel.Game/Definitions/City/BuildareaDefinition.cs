namespace Ostrel.Game.Definitions;

/// <summary>A plot of ground by which the city grows.</summary>
public sealed class BuildareaDefinition : Definition
{
    public int IsoX { get; private set; }

    public int IsoY { get; private set; }

    public int IsoWidth { get; private set; }

    public int IsoHeight { get; private set; }

    public int Xp { get; private set; }

    /// <summary>The plot that must be bought first; 0 for none.</summary>
    public int RequirementId { get; private set; }

    /// <summary>Another object that must be owned, by its kind, id and level.</summary>
    public int RequirementDefId { get; private set; }

    public ObjectType? RequirementTypeId { get; private set; }

    public int RequirementLevel { get; private set; }

    public PriceDefinition Price { get; private set; } = new();

    public string? Texture { get; private set; }

    /// <summary>Its place among the plots on offer.</summary>
    public int OrderId { get; private set; }

    public IReadOnlyList<TileDefinition> Tiles { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        IsoX = data.Int("iso_x");
        IsoY = data.Int("iso_y");
        IsoWidth = data.Int("iso_width");
        IsoHeight = data.Int("iso_height");
        Xp = data.Int("xp");
        RequirementId = data.Int("req_id");
        RequirementDefId = data.Int("req_def_id");
        RequirementTypeId = data.ObjectType("req_type");
        RequirementLevel = data.Int("req_level");
        Price = new PriceDefinition { MaterialPrice = PriceDefinition.ReadMaterialPrice(data), GemPrice = data.Int("gem_price") };
        Texture = data.Text("texture");
        OrderId = data.Int("order_id");
        Tiles = ReadTiles(data.RequiredText("blocked_tiles"));
    }

    /// <summary>Reads "column,row;column,row".</summary>
    private static List<TileDefinition> ReadTiles(string text)
    {
        var tiles = new List<TileDefinition>();
        foreach (var piece in text.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var comma = piece.IndexOf(',', StringComparison.Ordinal);
            var column = NumberText.ParseInt(comma < 0 ? piece : piece.AsSpan(0, comma));
            tiles.Add(new TileDefinition(column, NumberText.ParseInt(piece.AsSpan(comma + 1))));
        }
        return tiles;
    }
}
