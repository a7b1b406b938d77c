/*
 * Fetches goods from a source that levels up, and claims the level with experience that a watched
 * video can multiply.
 */
namespace Ostrel.Game.Commands;

public sealed class UpgradeableErrand(UpgradeableModel place, bool olderFlow) : FetchErrand<UpgradeableModel>(place, olderFlow)
{
    /// <summary>
    /// Null means no video was watched; the claim command reads both the experience and its video
    /// flag from this.
    /// </summary>
    private double? _videoMultiplier;

    /// <summary>
    /// A pending confirmation comes first, so a finished level can be claimed before Done is looked
    /// at.
    /// </summary>
    public override Stage Stage =>
        Place.GetConfirmationPending(GameContext.SynchronizedTime.Timestamp) ? Stage.ToClaim
        : Place.Done ? Stage.Done
        : Place.IsFinalProgressOnTheWay() ? Stage.OnTheWay
        : Stage.Open;

    public bool IsUnlimited => Place.IsLastLevel() && !Place.Depletable;

    /// <summary>
    /// Never below 0, even when the progress overshoots the goal.
    /// </summary>
    public override double Remaining => IsUnlimited ? base.Remaining : Math.Max(0, Place.GoalProgress - Place.CurrentProgress());

    /// <summary>The loads of the ships that sail there, or back, or wait to be unloaded.</summary>
    public double OnTheWay => GameContext.VesselsModel.Ships.Where(ship => ship.Cargo?.MapLocation == Place).Sum(static ship => ship.LastCapacityUsed);

    /// <summary>For the completed level.</summary>
    public int XpReward => (int)((_videoMultiplier ?? 1) * Place.GetXp(GameContext.PlayerModel.GetDefinitionForLevel(Place.PlayerLevel)?.Xp ?? 0));

    /// <summary>
    /// Call it before the claim command is created, which takes the reward as it then stands: 25 at
    /// 1.5 gives 37, the fraction cut off.
    /// </summary>
    public void RewardVideo(double multiplier) => _videoMultiplier = multiplier;

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new UpgradeableSendShipCommand(ship, Place, Load.Total, Crew);

    protected override BaseCommand CreateClaimCommand() => new UpgradeableConfirmCommand(Place, XpReward, watchedVideo: _videoMultiplier is not null);
}
