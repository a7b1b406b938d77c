namespace Ostrel.Game.Commands;

public sealed class ContractorErrand(ContractorModel place, bool olderFlow) : DeliveryErrand<ContractorModel>(place, olderFlow)
{
    private bool _claimedLast;

    public override Objective Objective =>
        new(Place.ObjectiveType, Place.ObjectiveDefId, Place.Progress, Place.ProgressOnTheWay, Place.GoalProgress, Place.MaterialKoef);

    /// <summary>The chest at the end of the chain: once, and only to whom has just claimed the last contract.</summary>
    public ChestRewardProvider? TakeChest()
    {
        var due = _claimedLast && Place.IsChestReward;
        _claimedLast = false;
        return due ? Place.ChestRewardProvider : null;
    }

    protected override SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors) =>
        new ContractorSendShipCommand(ship, Place, goods, sailors);

    protected override BaseCommand CreateClaimCommand()
    {
        _claimedLast = Place.IsLastContract;
        return new ConfirmContractCommand(Place);
    }
}
