/*
 * Fills the parts of a window that describe a neighbour's wish, with the avatar in a call of its
 * own.
 */
namespace Ostrel.Game.Windows;

/// <summary>Who has a wish, what he says about it and what he pays.</summary>
public sealed class NeighbourView(IView view) : ViewPart(view)
{
    public const string ContractPicture = "social_contract";

    [Component] private Image imgFriend = null!, imgReward = null!;
    [Component] private Label lblReward = null!;
    /// <summary>
    /// These labels may be missing from a view, and their text is then skipped.
    /// </summary>
    [Component] private Label? lblName, lblMessage;

    public void Show(SocialContractorModel place)
    {
        lblName?.Text = place.Firstname;
        // The last digit of ObjectId picks one of ten texts, so a neighbour keeps his: 37 gives
        // SPSC017.
        lblMessage?.Text = $"SPSC0{(place.ObjectId % 10) + 10}".Localized();
        imgReward.Picture.ShowReward(place.RewardType, place.RewardId);
        lblReward.Text = Utils.FormatNumber(place.RewardAmount);
        ContractRewards.ShowEarned<ContractorSendShipReward>(View, [new ContractorRewardData(place.RewardType, place.RewardId, place.RewardAmount)]);
    }

    public void ShowAvatar(SocialContractorModel place) => imgFriend.Picture.ShowAvatar(place.AvatarUrl);
}
