namespace Ostrel.Game.Commands;

/// <summary>The first way of dealing: each trade has one price of its own, and only hired captains count.</summary>
public sealed class FixedPriceDealerErrand(DealerModel place) : BaseDealerErrand(place, olderFlow: true)
{
    public override DealerPrice Price => Trade is { } trade ? new(trade.InputType, trade.InputId, trade.InputAmount) : default;

    protected override CaptainHelp Help => Ship?.Captain is null ? default : base.Help;

    protected override bool IsStorageMissing => Trade is null && base.IsStorageMissing;

    protected override bool CanBePaid(DealerTradeDefinition trade) => trade.InputAmount >= 1;

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new DealerSendShipCommand(ship, Place, Trade!, InputAmount, Crew);

    protected override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain) => false;
}
