/*
 * Draws the progress towards the next bonus chest, paid for with points beyond the last tier, and
 * claims finished chests. Begin fills what stays the same for a pass and maps changes of passes,
 * materials and player level to Redraw. Draw stores the current chest's provider, which the
 * handler of the unlock button later claims and shows.
 */
namespace Ostrel.Game.Windows;

/// <summary>The panel after the last tier, where further points earn a buyer chest after chest.</summary>
public sealed class BattlepassBonusChestViewController : Row<BattlepassModel>
{
    [Component] private Label lblLimit = null!, lblStackedCount = null!, lblProgress = null!, lblChestDesc = null!;
    [Component] private Image imgChest = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Button btnUnlockCollect = null!, btnInfo = null!;
    [Component] private NestedView nvRewardTooltip = null!;

    private ChestRewardProvider _provider = null!;

    public bool IsTooltipShown => nvRewardTooltip.Visible;

    public void HideTooltip() => nvRewardTooltip.Visible = false;

    protected override void Begin(BattlepassModel pass)
    {
        imgChest.Picture.ShowChest(pass.Definition.BonusChest, isOpen: false);
        View.Fill(lblChestDesc, pass.BonusTierGoalAmount);
        View.Fill(lblLimit, pass.BonusTierMaxRewardsCount);
        foreach (var change in BattlepassWindows.Changes)
            MapListener(GameContext.Battlepasses, change, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        MapSignal(btnUnlockCollect.OnTriggered, OnBtnUnlockCollect);
        MapSignal(btnInfo.OnTriggered, OnBtnInfo);
    }

    protected override void Draw(BattlepassModel pass)
    {
        // The chest is looked up by the claimed bonus tier and the player's level, so a change of
        // either needs a redraw.
        _provider = pass.GetBonusProvider(pass.ClaimedBonusTierId, GameContext.PlayerModel.Level);
        new BattlepassBonusRewardTooltip(nvRewardTooltip).Show(_provider.Rewards ?? []);
        HideTooltip();

        var (each, limit, beyondTiers) = (pass.BonusTierGoalAmount, pass.BonusTierMaxRewardsCount, pass.Points - pass.TotalTiersAmount);
        var state = beyondTiers < 0 ? "default"
            : pass.Purchased == BattlepassModel.NotPurchased ? "NOT_PURCHASED"
            : pass.Purchased == BattlepassModel.Disabled ? "DISABLED"
            : pass.FinishedBonusChest ? "FINISHED"
            : null;
        // Limit 0 means no cap. With 100 points a chest and limit 5, 499 points beyond the tiers
        // give PROGRESS and 500 give default. The product is taken in double, so large values do
        // not overflow an int.
        View.CurrentState = state ?? (limit == 0 || beyondTiers < (double)limit * each ? "PROGRESS" : "default");
        View.CurrentState = pass.CanClaimNow(BattlepassesModel.Bonus) ? "SHOW_COLLECT" : "NO_COLLECT";
        View.CurrentState = state is null && limit > 0 ? "SHOW_LIMIT" : "NO_LIMIT";
        if (state is not null)
            return;

        // Points towards the current chest: at 100 a chest, 250 beyond the tiers give 50, and 200
        // give 0.
        var progress = (int)beyondTiers % each;
        lblStackedCount.Text = UIText.Of(pass.CountBonusChests(pass.Points));
        View.Fill(lblProgress, progress, each);
        (pbProgress.Min, pbProgress.Max, pbProgress.Value) = (0, each, progress);
    }

    private void OnBtnInfo() => nvRewardTooltip.Visible = !nvRewardTooltip.Visible;

    private void OnBtnUnlockCollect()
    {
        // With nothing to claim, the same button leads to the payment instead.
        if (!Item.CanClaimNow(BattlepassesModel.Bonus) || _provider.Rewards is not { } rewards)
        {
            Item.OpenPayment();
            return;
        }

        // Claiming can set off a Redraw that replaces _provider, so the claimed chest is kept here
        // for the popup.
        var chest = _provider;
        new ClaimBattlepassRewardsCommand(rewards, BattlepassesModel.Bonus).Execute();
        GameContext.UI.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
    }
}
