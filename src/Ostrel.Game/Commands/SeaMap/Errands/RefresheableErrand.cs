/*
 * Fetches goods from a source that can be emptied, then claims it once its confirmation is
 * pending.
 */
namespace Ostrel.Game.Commands;

public sealed class RefresheableErrand(RefresheableModel place, bool olderFlow) : FetchErrand<RefresheableModel>(place, olderFlow)
{
    /// <summary>
    /// The first match wins: a pending confirmation outranks Done, and a progress of 1 under way is
    /// enough for OnTheWay.
    /// </summary>
    public override Stage Stage =>
        Place.GetConfirmationPending(GameContext.SynchronizedTime.Timestamp) ? Stage.ToClaim
        : Place.Done ? Stage.Done
        : Place.ProgressOnTheWay >= 1 ? Stage.OnTheWay
        : Stage.Open;

    /// <summary>In the newer flow its one load always finds a corner.</summary>
    public override StorageState Storage => OlderFlow ? base.Storage : StorageState.Ok;

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new RefresheableSendShipCommand(ship, Place, Load.Total, Crew);

    protected override BaseCommand CreateClaimCommand() => new RefresheableConfirmCommand(Place);
}
