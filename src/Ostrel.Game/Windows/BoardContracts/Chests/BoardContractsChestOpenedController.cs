namespace Ostrel.Game.Windows;

/// <summary>What a cycle's chest holds. Closing collects it.</summary>
public sealed class BoardContractsChestOpenedController : Window<ChestClaimData>
{
    [Component] private IHaveInteraction btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;

    public BoardContractsChestOpenedController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ChestClaimData claim)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        View.CurrentState = RewardCount.State(claim.Cycle.Rewards.Count);
        imgChest.Picture.Show(Thumbnail.UI, BoardContractsUtil.GetChestTexture(claim.Cycle.CurrentChest, closed: false));
        lstItems.Show<ItemsOfferReward>(claim.Cycle.Rewards);
        MapButton(btnCollect, Close);
    }

    protected override void OnClosing()
    {
        if (!HasData)
            return;
        new BoardContractCycleCollectCommand(Data.Cycle).TryExecute();
        if (Data.OpenMainWindowAfter)
            new OpenBoardContractsCommand().Execute();
    }
}
