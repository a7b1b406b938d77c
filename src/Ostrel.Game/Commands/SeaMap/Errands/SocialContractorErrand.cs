/*
 * Delivers one material to a neighbour's contract, whose stage follows the objective only while
 * the contract is active.
 */
namespace Ostrel.Game.Commands;

public sealed class SocialContractorErrand(SocialContractorModel place, bool olderFlow) : DeliveryErrand<SocialContractorModel>(place, olderFlow)
{
    /// <summary>
    /// With a goal of 10, progress 6 and 4 on the way, nothing remains, yet ToClaim waits until
    /// progress itself is 10.
    /// </summary>
    public override Objective Objective =>
        new(ObjectType.Material, Place.MaterialId, Place.Progress, Place.ProgressOnTheWay, Place.GoalProgress, Place.MaterialKoef);

    /// <summary>Loading between two contracts.</summary>
    public override Stage Stage => Place.HasActiveContract(GameContext.SynchronizedTime.Timestamp) ? Objective.Stage : Stage.Loading;

    protected override SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors) =>
        new SendShipSocialContractorCommand(ship, Place, goods, sailors);

    protected override BaseCommand CreateClaimCommand() => new ConfirmSocialContractCommand(Place);
}
