namespace Ostrel.Game.Definitions;

/// <summary>Turns goods into others at a ratio.</summary>
public sealed class MarketplaceDefinition : MapLocationDefinition
{
    private readonly List<MarketplaceOutputDefinition> _materials = [];

    public IReadOnlyList<MarketplaceOutputDefinition> Materials => _materials;

    public int TotalMaterials => _materials.Count;

    private protected override PlaceKeys Keys => PlaceKeys.Voyage | PlaceKeys.Contractor | PlaceKeys.Outpost;

    public MarketplaceOutputDefinition? GetOutputByDefId(int outputDefId) =>
        _materials.FirstOrDefault(output => output.DefId == outputDefId);

    public MarketplaceOutputDefinition? GetMaterialByIndex(int index) =>
        index >= 0 && index < _materials.Count ? _materials[index] : null;

    /// <summary>Trades stand in a file of their own and join while the data load.</summary>
    internal void Add(MarketplaceOutputDefinition output) => _materials.Add(output);
}

public sealed class MarketplaceOutputDefinition(JsonView data, DefinitionsDatabase database)
{
    private readonly int _inputKoef = data.Int("input_koef");
    private readonly int _inputKoefFID = data.Int("input_koef_fid");
    private readonly int _ratio = data.Int("amount");
    private readonly int _ratioFID = data.Int("amount_fid");

    public int DefId { get; } = data.Int("def_id");

    public string? DescLoc { get; } = data.Text("desc_loc");

    public int InputId { get; } = data.Int("input_id");

    public int OutputId { get; } = data.Int("output_id");

    public ObjectType? OutputType { get; } = data.ObjectType("output_type");

    /// <summary>Who must be served before the input can be had.</summary>
    public int ContractorId { get; } = data.Int("contractor_id");

    public int EventId { get; } = data.Int("event_id");

    public int MinLevel { get; } = data.Int("min_level");

    public int MaxLevel { get; } = data.Int("max_level");

    /// <summary>Not listed while the player has none of the input.</summary>
    public bool HideWhenZero { get; } = data.Flag("hide_when_zero");

    public bool HasEvent => EventId != 0;

    /// <summary>The factor of the cargo: the formula adds to the fixed one.</summary>
    public int GetInputKoef(int playerLevel, IPlayerFigures player) =>
        database.GetTradeValue(_inputKoefFID, DefId, playerLevel, player, this) is { } value
            ? (int)Math.Floor(value + _inputKoef)
            : _inputKoef;

    /// <summary>What the player gets for each good: the formula multiplies the fixed ratio.</summary>
    public int GetRatio(int playerLevel, IPlayerFigures player) =>
        database.GetTradeValue(_ratioFID, DefId, playerLevel, player, this) is { } value
            ? (int)Math.Floor(value * _ratio)
            : _ratio;
}
