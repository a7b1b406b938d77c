/*
 * Shows or hides its root by the number of waiting rewards, checked at the start and again
 * whenever rewards are added or all removed. The button opens the trade report.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows over the lighthouse while reports of deliveries wait.</summary>
public sealed class LighthouseInfo : BaseViewController
{
    [Component] private Button btnOpen = null!;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.AllRewardsRemoved, UpdateVisibility);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.RewardsAdded, UpdateVisibility);
        MapButton(btnOpen, OnBtnOpen);
        // The listeners tell only of later changes, so the first state is set by hand. The
        // argument is not read.
        UpdateVisibility(null);
    }

    private static void OnBtnOpen()
    {
        PlayFx(FxKey.UiClose);
        TradeReport.Open();
    }

    private void UpdateVisibility(ContextEvent? changed) => View.Root!.Visible = GameContext.SocialContracts.RewardsCount > 0;
}
