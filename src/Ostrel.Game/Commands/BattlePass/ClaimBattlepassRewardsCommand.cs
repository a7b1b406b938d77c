using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>
/// Uses up the next reward of one kind in the pass. It books nothing: its caller, who has asked <see cref="BattlepassModel.CanClaim"/>,
/// does that as he shows it. The contents of a chest wait among the pending rewards until then.
/// </summary>
public sealed class ClaimBattlepassRewardsCommand(IReadOnlyList<IReward> rewards, string type, bool isVideoRewarded = false) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<ClaimBattlepassRewardsCommand>();

    protected override void Run()
    {
        if (GameContext.Battlepasses.Battlepass is not { } pass || !pass.CanClaim(type, Materials.GetAmount(pass.CollectedMaterialId)))
        {
            Log.Warn("The pass has no {0} reward to claim.", type);
            return;
        }
        var track = pass.GetTrack(type);
        var tierId = track?.NextTierId ?? pass.NextBonusTierId;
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
        var chest = track is null ? rewards : rewards.Any(IsChest) ? track.GetProvider(tierId, Player.Level)?.Rewards : null;
        if (chest is not null)
            GameContext.PendingRewards.Add(chest, chest, Player.Level);
        GameContext.Battlepasses.ClaimReward(pass.DefId, type);
    }

    private static bool IsChest(IReward reward) => reward.ObjectType == ObjectType.Chest || reward.ObjectType == ObjectType.Chestset;

    private static string Flag(bool on) => on ? "1" : "0";
}
