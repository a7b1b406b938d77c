/*
 * Fills the window once from its data: pictures, avatar, result line and points. The OK button
 * does nothing but close, and the claim sits in OnClosing, so a close by key takes the same path
 * as a click.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's result in a group challenge that has ended. Closing takes its chest.</summary>
public sealed class ChallengeGroupRewardsMessageController : Window<ChallengeGroupRewardsMessageData>
{
    [Component] private Image imgChest = null!, imgCup = null!, imgPlayer = null!;
    [Component] private IHaveText lblRank = null!, lblPoints = null!;
    [Component] private IHaveInteraction btnOk = null!;

    public ChallengeGroupRewardsMessageController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ChallengeGroupRewardsMessageData data)
    {
        // Without a texture neither the chest nor the cup is touched.
        if (data.Texture is not null)
            Own(new Picture(imgChest, imgCup)).Show(Thumbnail.UI, data.Texture);
        imgPlayer.Picture.ShowAvatar(data.PlayerAvatar);
        View.Fill(lblRank, ChallengeTexts.Result(data.Reward.ForRank, data.Reward.EveryoneTypeTopPercens));
        lblPoints.Text = Utils.FormatNumberKMBT(data.Reward.ForProgress);
        MapButton(btnOk, Close);
    }

    protected override void OnClosing()
    {
        // Data may be read only while HasData holds, so a window that closes before it was given
        // any claims nothing.
        if (HasData)
            new ChallengeClaimGroupRewardsCommand(Data.Reward).Execute();
    }
}
