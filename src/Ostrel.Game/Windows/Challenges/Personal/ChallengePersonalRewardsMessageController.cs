namespace Ostrel.Game.Windows;

/// <summary>Rewards were left lying in a challenge that has ended. Closing takes them all.</summary>
public sealed class ChallengePersonalRewardsMessageController : Window<ChallengePersonalRewardsMessageData>
{
    [Component] private Image imgChest = null!;
    [Component] private IHaveInteraction btnOk = null!;

    public ChallengePersonalRewardsMessageController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ChallengePersonalRewardsMessageData data)
    {
        imgChest.Picture.Show(Thumbnail.UI, data.Texture);
        MapButton(btnOk, Close);
    }

    protected override void OnClosing() => new ChallengeClaimPersonalLateRewardsCommand().Execute();
}
