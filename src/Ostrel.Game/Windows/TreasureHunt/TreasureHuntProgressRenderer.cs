/*
 * Draws a quest as a row: its state, stars, progress and the reward of the level after the last
 * confirmed one. Draw chooses that reward and ShowReward finds the view for it. The claim button
 * hands the row's quest to TreasureHuntQuestClaim and changes nothing in the row itself.
 */
namespace Ostrel.Game.Windows;

/// <summary>A quest of the hunt with the reward of its next level.</summary>
public sealed class TreasureHuntProgressRenderer : Row<TreasureHuntQuest>
{
    [Component] private Image imgItem = null!, imgReward = null!;
    [Component] private IHaveText lblDesc = null!, lblProgress = null!, lblAmount = null!, lblCruises = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Button btnClaim = null!;

    protected override void Begin(TreasureHuntQuest quest) => MapButton(btnClaim, OnBtnClaim);

    protected override void Draw(TreasureHuntQuest quest)
    {
        // Completed goes first, so a finished quest does not show REWARD even if ClaimReward is
        // set.
        View.CurrentState = quest.Completed ? "COMPLETED" : quest.ClaimReward ? "REWARD" : "default";
        imgItem.Picture.Show(Thumbnail.UI, quest.Texture);
        new Stars(View, gap: 5).Show(quest.ConfirmedLevel, quest.TotalLevels);
        lblDesc.Text = quest.DescLoc.Localized();
        // Past its last level a quest counts on, with nothing more to count for.
        var progress = Math.Min(quest.ActualProgress, quest.ReqLevelAmount);
        // With 30 of 40 and a Max of 100 the bar stands at 75. An amount of 0 fills it, which
        // avoids dividing by zero.
        pbProgress.Value = quest.ReqLevelAmount > 0 ? (double)progress / quest.ReqLevelAmount * pbProgress.Max : pbProgress.Max;
        lblProgress.Text = $"{Utils.FormatNumber(progress)}/{Utils.FormatNumber(quest.ReqLevelAmount)}";
        // Of several fitting rewards the last is shown, and other kinds are passed over. Past the
        // last level there may be none, and null goes on to ShowReward.
        ShowReward(quest.GetLevel(quest.ConfirmedLevel + 1)?.Rewards.LastOrDefault(static reward =>
            reward.ObjectType == ObjectType.Material || reward.ObjectType == ObjectType.Captain));
    }

    private void ShowReward(IReward? reward)
    {
        // Set first, so that it stands when there is no reward or when the captain has no
        // definition.
        View.CurrentState = "NO_REWARD";
        imgReward.Picture.ShowReward(reward?.ObjectType, reward?.DefId ?? 0);
        if (reward?.ObjectType == ObjectType.Material)
        {
            View.CurrentState = "REWARD_GEM";
            lblAmount.Text = Utils.FormatNumber(reward.Amount);
        }
        else if (reward is not null && GameContext.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, reward.DefId) is { } captain)
        {
            View.CurrentState = "REWARD_CAPTAIN";
            new CaptainBonusView(View).Show(captain);
            lblCruises.Text = UIText.Of(captain.Charges);
        }
    }

    private void OnBtnClaim()
    {
        PlayFx(FxKey.UiClicked);
        new TreasureHuntQuestClaim(Item).Execute();
    }
}
