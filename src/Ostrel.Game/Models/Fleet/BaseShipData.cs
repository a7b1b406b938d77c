namespace Ostrel.Game.Models;

/// <summary>One voyage: where it goes, since when, and with what aboard.</summary>
public sealed class BaseShipData
{
    public required MapLocationModel MapLocation { get; init; }

    /// <summary>The contract, objective, slot or level of the place that the ship was sent for.</summary>
    public int MapLocationLevel { get; set; }

    public int SentTimestamp { get; set; }

    /// <summary>The ship has done its business at the place and is on its way home.</summary>
    public bool HalfwayPassed { get; set; }

    /// <summary>Goods delivered or fetched. Trades count theirs in <see cref="TradeAmount"/>.</summary>
    public int CapacityUsed { get; set; }

    public int SailorsUsed { get; set; }

    /// <summary>The level that prices the voyage.</summary>
    public int PlayerLevel { get; set; }

    /// <summary>The neighbour's contract that the goods are for.</summary>
    public int SocialContractorId { get; set; }

    public MarketplaceOutputDefinition? MkpOutputDef { get; set; }

    /// <summary>What was handed over to a dealer or a marketplace.</summary>
    public int TradeAmount { get; set; }

    public DealerTradeDefinition? DealerTradeDef { get; set; }

    public int DealerInputId { get; set; }

    public int SupplierMaterialId { get; set; }

    /// <summary>The objective of an endless contractor.</summary>
    public int TargetSubId { get; set; }
}
