namespace Ostrel.Game.Commands;

/// <summary>Takes the chest that a place in a group has won, filled for the player's level of today.</summary>
public sealed class ChallengeClaimGroupRewardsCommand(ChallengeReward reward) : ChallengeClaimCommand
{
    private static readonly Logger Log = Logger.Of<ChallengeClaimGroupRewardsCommand>();

    public override bool IsAllowed => !reward.Taken && Model.ContainsLateReward(reward);

    protected override void Act()
    {
        if (GameContext.Definitions.GetDefinition<ChestDefinition>(ObjectType.Chest, reward.DefId, logMissingDefinition: false) is { } chest)
            ShowChest(chest.GetChestRewardsForPlayerLevel(Player.Level, GameContext.PlayerFigures), chest.NameLoc, chest.UiTexture, thenReopen: true);
        Take(reward);
        Model.DispatchUpdated();
    }

    protected override void Refuse() => Log.Warn("Group reward not found in late rewards or taken already ({0})", reward.Taken ? "true" : "false");
}
