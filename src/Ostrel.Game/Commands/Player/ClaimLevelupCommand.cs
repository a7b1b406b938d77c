namespace Ostrel.Game.Commands;

/// <summary>Books what a new level brings. The server knows it already.</summary>
public sealed class ClaimLevelupCommand(LevelupDTO levelupDTO) : BaseCommand
{
    protected override void Run() => GameContext.PendingRewards.Pay(levelupDTO);
}
