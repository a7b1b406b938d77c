/*
 * Shows a LostTreasureModel as a list of LostTreasureRenderer rows and a progress bar, and redraws
 * on its StateChange. A tapped row reports its state string to OnBtnTrigger, which executes the
 * unlock command or shows LostTreasureOpened. Once that window is hidden and everything is
 * collected, this one closes too.
 */
namespace Ostrel.Game.Windows;

/// <summary>The chests of a lost treasure in their order, under a bar that moves while one is unlocked.</summary>
public sealed class LostTreasure : Window<LostTreasureModel>
{
    [Component] private ListControl lstChests = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Label lblProgress = null!;

    public LostTreasure() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(LostTreasureModel treasure)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        MapListener(treasure, LostTreasureModelEvent.StateChange, Redraw);
        MapListener(GameContext.UI, UIServiceEvent.HideView, OnViewHidden);
        MapSignal(lstChests.ControlSignal = new UISignal1<object?>(), OnBtnTrigger);
        // Set before Show, because the rows read the treasure from their Context.
        lstChests.RendererContext = treasure;
        lstChests.Show<LostTreasureRenderer>(treasure.Chests);
        (pbProgress.Min, pbProgress.Max) = (0, pbProgress.Width);
    }

    protected override void Draw(LostTreasureModel treasure)
    {
        lblProgress.Text = $"{treasure.ClaimedChests}/{treasure.Chests.Count}";
        // Each chest has an equal share of the bar; Max keeps an empty list from dividing by zero.
        var share = pbProgress.Max / Math.Max(1, treasure.Chests.Count);
        // Also ensures that unlockTime is above 0 for the division below.
        if (treasure is not { UnlockStarted: > 0, CurrentChest.UnlockTime: > 0 and var unlockTime })
        {
            pbProgress.Value = share * treasure.ClaimedChests;
            return;
        }
        var passed = Math.Clamp(GameContext.SynchronizedTime.Timestamp - treasure.UnlockStarted, 0, unlockTime);
        // With Max 300, three chests, one claimed and 30 of 60 passed, this gives 150; the
        // animation then runs to 200 over 30000.
        pbProgress.Value = Math.Floor(share * (((double)passed / unlockTime) + treasure.ClaimedChests));
        if (passed < unlockTime)
            pbProgress.AnimateValue(Math.Floor(share * (treasure.ClaimedChests + 1)), (unlockTime - passed) * 1000);
    }

    private void OnBtnTrigger(object? state)
    {
        // The row's string alone does not decide: both branches test the model again.
        if (state is LostTreasureRenderer.Unlock && new LostTreasureUnlockCommand(Data) is { IsAllowed: true } unlock)
            unlock.Execute();
        else if (state is LostTreasureRenderer.Collect && Data.CanBeOpened(GameContext.SynchronizedTime.Timestamp))
            GameContext.UI.Show(UIView.LostTreasureOpened, UILayerType.Popup, Data);
    }

    private void OnViewHidden(UIServiceEvent hidden)
    {
        if (hidden.Id.ModelName == UIView.LostTreasureOpened.ModelName && Data.CollectedAll())
            Close();
    }
}
