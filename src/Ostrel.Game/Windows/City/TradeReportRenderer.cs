/*
 * Fills a row with the friend's avatar and first name and with the amount and picture of the
 * reward; the picture is chosen by object type and definition id together.
 */
namespace Ostrel.Game.Windows;

/// <summary>One delivery of a friend.</summary>
public sealed class TradeReportRenderer : Row<SocialContractRewardModel>
{
    [Component] private Image imgFriend = null!, imgReward = null!;
    [Component] private Label lblName = null!, lblAmount = null!;

    protected override void Draw(SocialContractRewardModel report)
    {
        imgFriend.Picture.ShowAvatar(GameContext.SessionData.GetAvatarURL(report.FbGameId));
        lblName.Text = report.Firstname;
        lblAmount.Text = Utils.FormatNumber(report.Amount);
        imgReward.Picture.ShowReward(report.ObjType, report.DefId);
    }
}
