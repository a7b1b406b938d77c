/*
 * Describes a dealer on the map and the trades he offers, and prices what the player gives. InitBy
 * reads the base part, then the texts, then the trades, handing Database down through each trade
 * to its alternative inputs. GetPrice finds the input by id and asks it for its amount, which may
 * follow a trade value that depends on the player.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Swaps one good for another.</summary>
public sealed class DealerDefinition : MapLocationDefinition
{
    private IReadOnlyList<DealerTradeDefinition> _trades = [];

    public string? TitleLoc { get; private set; }

    public string? FlavourLoc { get; private set; }

    public string? DealerTexture { get; private set; }

    public int TotalTrades => _trades.Count;

    private protected override PlaceKeys Keys => PlaceKeys.Voyage | PlaceKeys.Contractor | PlaceKeys.Outpost;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        TitleLoc = data.Text("title_loc");
        FlavourLoc = data.Text("flavour_loc");
        DealerTexture = data.Text("dealer_texture");
        _trades = data.List("trades", "trade", item => new DealerTradeDefinition(item, Database));
    }

    public IReadOnlyList<DealerTradeDefinition> GetAllTrades() => _trades;

    /// <summary>
    /// Searches by the id in the data, not by position; null when no trade has it, the first when
    /// several do.
    /// </summary>
    public DealerTradeDefinition? GetTradeByDefId(int defId) => _trades.FirstOrDefault(trade => trade.DefId == defId);
}

public sealed class DealerTradeDefinition(JsonView data, DefinitionsDatabase database)
{
    public int DefId { get; } = data.Int("id");

    public int InputId { get; } = data.Int("input_id");

    public ObjectType? InputType { get; } = data.ObjectType("input_type");

    /// <summary>
    /// GetPrice returns this for input id 0, unless an entry of Inputs itself has the id 0, since
    /// the list is searched first.
    /// </summary>
    public int InputAmount { get; } = data.Int("input_amount");

    public int OutputId { get; } = data.Int("output_id");

    public ObjectType? OutputType { get; } = data.ObjectType("output_type");

    public int OutputAmount { get; } = data.Int("output_amount");

    public int OutputBonus { get; } = data.Int("output_bonus");

    /// <summary>Other goods that the dealer takes as well.</summary>
    public IReadOnlyList<DealerTradeInputDefinition>? Inputs { get; } =
        data.ListOrNull("inputs", "input", item => new DealerTradeInputDefinition(item, database));

    /// <summary>
    /// Takes the id of the entry, not the DefId of the good. Null both when the trade has no list
    /// of inputs and when the id is not in it.
    /// </summary>
    public DealerTradeInputDefinition? GetInputById(int id) => Inputs?.FirstOrDefault(input => input.Id == id);

    /// <summary>For one unit. Without an input it is the trade's own price; 0 for an input that the trade does not know.</summary>
    public int GetPrice(int inputId, int playerLevel, IPlayerFigures player) =>
        GetInputById(inputId)?.GetAmount(playerLevel, player) ?? (inputId == 0 ? InputAmount : 0);
}

public sealed class DealerTradeInputDefinition(JsonView data, DefinitionsDatabase database)
{
    /// <summary>
    /// The whole price when there is no trade value, otherwise the number by which that value is
    /// multiplied.
    /// </summary>
    private readonly int _amount = data.Int("amount");

    public int Id { get; } = data.Int("id");

    public ObjectType? Type { get; } = data.ObjectType("type");

    public int DefId { get; } = data.Int("type_def_id");

    public int AmountFID { get; } = data.Int("amount_fid");

    /// <summary>
    /// A trade value is multiplied before rounding down: 2.5 with _amount 3 gives 7.5 and so 7,
    /// where rounding first would give 6. A product below 1 gives a price of 0.
    /// </summary>
    public int GetAmount(int playerLevel, IPlayerFigures player) =>
        database.GetTradeValue(AmountFID, DefId, playerLevel, player, this) is { } value
            ? (int)Math.Floor(value * _amount)
            : _amount;
}
