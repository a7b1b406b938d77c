namespace Ostrel.Game.Commands;

/// <summary>Announces a cycle's chest. There is one such message at a time: the next follows when its chest is collected.</summary>
public sealed class BoardContractCycleShowClaimMessageCommand(BoardContractCycleData cycleToClaim, bool openMainWindowAfter = false) : BaseCommand
{
    protected override void Run()
    {
        if (GameContext.UI.ControllerFor(UIView.BoardContractsChestOpen)?.Data is ChestClaimData shown)
            shown.OpenMainWindowAfter |= openMainWindowAfter;
        else
            GameContext.UI.Show(UIView.BoardContractsChestOpen, UILayerType.Alert, new ChestClaimData(cycleToClaim) { OpenMainWindowAfter = openMainWindowAfter });
    }
}

public sealed record ChestClaimData(BoardContractCycleData Cycle)
{
    /// <summary>The board opens when the chest is collected.</summary>
    public bool OpenMainWindowAfter { get; set; }
}
