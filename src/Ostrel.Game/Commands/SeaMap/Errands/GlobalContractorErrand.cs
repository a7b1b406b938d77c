namespace Ostrel.Game.Commands;

public sealed class GlobalContractorErrand(GlobalContractorModel place, bool olderFlow) : DeliveryErrand<GlobalContractorModel>(place, olderFlow)
{
    public override Objective Objective => new(
        Place.ObjectiveType, Place.ObjectiveDefId, Place.ObjectiveProgress, Place.ProgressOnTheWay, Place.ObjectiveGoalProgress, Place.MaterialKoef);

    /// <summary>Loading while a milestone waits: its chest comes before the next objective.</summary>
    public override Stage Stage => Place.Done ? Stage.Done : Place.MilestoneConfirmationPending || Place.ObjectiveDone ? Stage.Loading : Objective.Stage;

    /// <summary>Of the objective, experience last. The model keeps the order in which they were drawn.</summary>
    public List<IReward> Rewards =>
        [.. Place.Rewards.OrderBy(static reward => reward.ObjectType == ObjectType.Xp).ThenBy(static reward => reward.DefId)];

    /// <summary>How much of the way from the last milestone to the next is done, up to 1.</summary>
    public double MilestoneShare
    {
        get
        {
            var index = Math.Min(Place.MilestoneConfirmedLevel, Place.Milestones.Count - 1);
            var from = index < 1 ? 0 : Place.Milestones[index - 1].GoalProgress;
            var way = Place.MilestoneGoalProgress - from;
            return way < 1 ? 1 : Math.Clamp((double)(Place.MilestoneProgress - from) / way, 0, 1);
        }
    }

    /// <summary>The same, rounded down. The small addition keeps 29 of 100 from showing as 28.</summary>
    public int MilestonePercent => (int)((MilestoneShare * 100) + 1e-9);

    /// <summary>Draws and books the chest of the milestone that waits; null when none does. The end of a festival has paid those of its places.</summary>
    public IReadOnlyList<GeneratedRewardData>? ClaimMilestone()
    {
        if (IsClosed || !Place.MilestoneConfirmationPending)
            return null;
        var player = GameContext.PlayerModel;
        var rewards = Place.GenerateMilestoneRewards(player.Pid, player.Level, player.XpNext);
        new ConfirmGlobalContractorMilestoneCommand(Place, player.Level, rewards).Execute();
        return rewards;
    }

    protected override SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors) =>
        new GlobalContractorSendShipCommand(ship, Place, goods, sailors);

    protected override BaseCommand CreateClaimCommand() => new ConfirmGlobalContractorObjectiveCommand(Place);
}
