/*
 * Claims through an errand of its own, once in Begin and again for each press of the button, until
 * no milestone waits and the window closes. If the contractor is done by then, closing also hides
 * both of his send windows.
 */
namespace Ostrel.Game.Windows;

/// <summary>Claims a reached milestone as it opens, and shows its chest. Its button goes on to the next one that waits.</summary>
public sealed class GlobalContractorMilestoneReward : Window<GlobalContractorModel>
{
    private GlobalContractorErrand? _errand;

    [Component] private Label lblTitle = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Image imgChest = null!;
    [Component] private Button btnOk = null!;

    public GlobalContractorMilestoneReward() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(GlobalContractorModel contractor)
    {
        // A second Begin would claim another milestone without a press of the button, so the
        // errand doubles as the mark that the window has started.
        if (_errand is not null)
            return;
        var newerFlow = GameContext.Features.IsEnabled(Feature.NewShipflow);
        _errand = new GlobalContractorErrand(contractor, !newerFlow);
        lblTitle.Text = contractor.NameLoc.Localized();
        lstItems.RendererContext = newerFlow ? "DARK_MODE" : "LIGHT_MODE";
        MapButton(btnOk, ClaimNext);
        ClaimNext();
    }

    protected override void OnClosing()
    {
        if (!HasData || !Data.Done)
            return;
        GameContext.UI.HideAll(UIView.GlobalContractorSendShip);
        GameContext.UI.HideAll(UIView.GlobalContractorSendShip2);
    }

    private void ClaimNext()
    {
        // Read before the claim, so the picture belongs to the chest being claimed even if the
        // claim moves the contractor on to the next.
        var chest = Data.MilestoneChest;
        if (_errand!.ClaimMilestone() is not { } rewards)
        {
            Close();
            return;
        }
        imgChest.Picture.Show(Thumbnail.UI, chest);
        // States are set for 1 to 5 rewards. With any other count the view keeps its state.
        if (rewards.Count is >= 1 and <= 5)
            View.CurrentState = RewardCount.State(rewards.Count);
        // False sorts before true, so ships come first, then captains, then the rest in their
        // given order.
        lstItems.Show<RewardRenderer>(
            rewards.OrderBy(static reward => reward.ObjectType != ObjectType.Ship).ThenBy(static reward => reward.ObjectType != ObjectType.Captain));
    }
}
