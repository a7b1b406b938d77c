namespace Ostrel.Game.Windows;

/// <summary>What a cycle's chest holds. It is collected as it comes on the screen, and the board follows it.</summary>
public sealed class BoardContractsChestOpenedController : Window<BoardContractCycleData>
{
    [Component] private IHaveInteraction btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;

    public BoardContractsChestOpenedController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BoardContractCycleData cycle)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        View.CurrentState = RewardCount.State(cycle.Rewards.Count);
        imgChest.Picture.Show(Thumbnail.UI, BoardContractsUtil.GetChestTexture(cycle.CurrentChest, closed: false));
        lstItems.Show<ItemsOfferReward>(cycle.Rewards);
        MapButton(btnCollect, Close);
        new BoardContractCycleCollectCommand(cycle).TryExecute();
    }

    protected override void OnClosing() => new OpenBoardContractsCommand().Execute();
}
