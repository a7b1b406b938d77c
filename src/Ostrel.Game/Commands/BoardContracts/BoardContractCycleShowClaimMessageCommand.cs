namespace Ostrel.Game.Commands;

/// <summary>Announces a cycle's chest. There is one such message at a time. After its chest comes the next one that waits, or the board.</summary>
public sealed class BoardContractCycleShowClaimMessageCommand(BoardContractCycleData cycleToClaim) : BaseCommand
{
    protected override void Run()
    {
        if (!GameContext.UI.IsAnyShown(UIView.BoardContractsChestOpen))
            GameContext.UI.Show(UIView.BoardContractsChestOpen, UILayerType.Alert, cycleToClaim);
    }
}
