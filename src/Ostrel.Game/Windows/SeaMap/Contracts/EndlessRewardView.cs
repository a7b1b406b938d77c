namespace Ostrel.Game.Windows;

/// <summary>What an endless contractor pays for his objective, and how long he rests after it.</summary>
public sealed class EndlessRewardView(IView view) : ViewPart(view)
{
    [Component] private Image imgReward = null!;
    [Component] private Label lblRewardNumber = null!, lblXp = null!, lblContractComplete = null!;

    /// <returns>The reward of goods or sailors that is shown.</returns>
    public IReward? Show(EndlessContractorSendShipDelegate errand)
    {
        var rewards = errand.Place.GetRewards();
        View.CurrentState = rewards.Any(static reward => reward.ObjectType == ObjectType.Xp) ? "SHOW_XP" : "HIDE_XP";
        if (errand.Place.RefreshTime > 0)
            View.Fill(lblContractComplete, Utils.CreateTimeString(0, errand.Place.RefreshTime));
        else
            lblContractComplete.Text = "";
        ContractRewards.ShowEarned<ContractorSendShipReward>(View, rewards);
        var shown = ContractRewards.ShowXp(View, rewards, lblXp).LastOrDefault();
        ContractRewards.ShowOne(shown, imgReward, lblRewardNumber);
        return shown;
    }
}
