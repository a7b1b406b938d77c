namespace Ostrel.Game.Windows;

/// <summary>What friends have delivered to the player's contracts. One button takes all of it.</summary>
public sealed class TradeReport : Window<IReadOnlyList<SocialContractRewardModel>>
{
    [Component] private Button btnConfirm = null!;
    [Component] private ListControl lstFriends = null!;

    public TradeReport() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>False: there is nothing to report.</summary>
    public static bool Open()
    {
        if (GameContext.SocialContracts.RewardsCount == 0)
            return false;
        GameContext.UI.Show(UIView.TradeReport, UILayerType.Window, GameContext.SocialContracts.GetRewards());
        return true;
    }

    protected override void Begin(IReadOnlyList<SocialContractRewardModel> reports)
    {
        MapButton(btnConfirm, OnBtnConfirm);
        lstFriends.Show<TradeReportRenderer>(reports);
    }

    private void OnBtnConfirm()
    {
        PlayFx(FxKey.UiClicked);
        new ConfirmSocialContractRewardsCommand().Execute();
        Close();
    }
}
