namespace Ostrel.Game.Commands;

/// <summary>Takes the next reward of one kind in the pass. The contents of a chest are held until its window shows them.</summary>
public sealed class ClaimBattlepassRewardsCommand(IReadOnlyList<IReward> rewards, string type, bool isVideoRewarded = false) : GuardedCommand
{
    /// <summary>The rewards are those of this tier, and no other pays them.</summary>
    private readonly int? _tierId = Pass?.NextTierOf(type);

    public override bool IsAllowed => Pass is { } pass && pass.CanClaimNow(type) && pass.NextTierOf(type) == _tierId;

    private static BattlepassModel? Pass => GameContext.Battlepasses.Battlepass;

    protected override void Act()
    {
        var (pass, tierId) = (Pass!, _tierId!.Value);
        var track = pass.GetTrack(type);
        Tasks.AddTask(new ClaimBattlepassRewardsTask
        {
            BattlepassId = pass.DefId,
            TierId = tierId,
            IsExtraReward = Flag(type == BattlepassesModel.Extra),
            IsBonusReward = Flag(type == BattlepassesModel.Bonus),
            WatchedVideo = Flag(isVideoRewarded),
            Rewards = [.. rewards.Select(static item => new BattlepassTaskReward(item.ObjectType?.ToString() ?? "", item.BonusAmount, item.Amount, item.DefId))],
            PlayerLevel = Player.Level,
            RotationLevel = GameContext.CaptainsModel.CptRotPlayerLevel,
        });
        if (track is null)
            GameContext.PendingRewards.HoldChest(rewards);
        else if (rewards.Any(IsChest))
            track.GetProvider(tierId, Player.Level)?.WhenFilled(GameContext.PendingRewards.HoldChest);
        // The claim comes first: booking experience may raise the level, and with it the tier's reward.
        GameContext.Battlepasses.ClaimReward(pass.DefId, type);
        if (track is not null)
            Pay();
    }

    protected override void Refuse() => Logger.Of<ClaimBattlepassRewardsCommand>().Warn("The pass has no {0} reward to claim.", type);

    private void Pay()
    {
        foreach (var reward in rewards)
        {
            if (reward.ObjectType == ObjectType.Ship)
                new CollectShipCommand(reward.DefId).Execute();
            else if (reward.ObjectType == ObjectType.Captain)
                new CollectCaptainCommand(new CaptainChangeData { DefId = reward.DefId, BonusAmount = reward.BonusAmount }).Execute();
            else
                Book(reward.ObjectType, reward.DefId, reward.Amount);
        }
    }

    private static bool IsChest(IReward reward) => reward.ObjectType == ObjectType.Chest || reward.ObjectType == ObjectType.Chestset;

    private static string Flag(bool on) => on ? "1" : "0";
}
