/*
 * Announces a cycle's chest with its picture and level. The button only closes the window;
 * OnClosing then hands the cycle to the next window, which collects the contents, so every way of
 * closing leads there.
 */
namespace Ostrel.Game.Windows;

/// <summary>A cycle's chest has come, still closed. However the message is left, the chest opens.</summary>
public sealed class BoardContractsChestOpenController : Window<BoardContractCycleData>
{
    [Component] private Image imgChest = null!;
    [Component] private IHaveText lblLevel = null!;
    [Component] private IHaveInteraction btnOk = null!;

    public BoardContractsChestOpenController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BoardContractCycleData cycle)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        var chest = cycle.CurrentChest;
        View.CurrentState = cycle.IsPrestigeType ? "PRESTIGE_TYPE_CYCLE" : "default";
        imgChest.Picture.Show(Thumbnail.UI, BoardContractsUtil.GetChestTexture(chest, closed: true));
        // A cycle without a current chest shows level 0.
        lblLevel.Text = "SPBC022".Localized(chest?.ChestLevel ?? 0);
        MapButton(btnOk, OnConfirm);
    }

    protected override void OnClosing()
    {
        // Without data there is no cycle to hand on, so no window follows.
        if (HasData)
            GameContext.UI.Show(UIView.BoardContractsChestOpened, UILayerType.Window, Data);
    }

    private void OnConfirm()
    {
        PlayFx(FxKey.UiClicked);
        Close();
    }
}
