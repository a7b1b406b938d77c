/*
 * Tells the story of a crossroad and offers its two options, each with a contractor's name, quote
 * and portrait. A click on an option decides nothing yet: Pick opens a confirmation popup and
 * hands it the crossroad, the index and this window's Close. The window therefore stays open
 * behind the popup until the choice is confirmed.
 */
namespace Ostrel.Game.Windows;

/// <summary>A short story with two ways to go on, in either flow.</summary>
public sealed class Crossroad : Window<CrossroadModel>
{
    [Component] private Label lblTitle = null!, lblStoryTitle = null!, lblStory = null!;
    [Component] private Label lblName = null!, lblName2 = null!, lblQuote = null!, lblQuote2 = null!;
    [Component] private Image imgContractor = null!, imgContractor2 = null!;
    [Component] private Button btnFirst = null!, btnSecond = null!;
    [Component] private ListControl lstRewards = null!;

    public Crossroad()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new LeavesWithPlace(this, () => Data));
    }

    protected override void Begin(CrossroadModel crossroad)
    {
        lblTitle.Text = crossroad.NameLoc.Localized();
        lblStoryTitle.Text = crossroad.StoryTitleLoc.Localized();
        lblStory.Text = crossroad.StoryLoc.Localized();
        // Opening the window is enough to remove the crossroad's notification, whether or not a
        // choice follows.
        GameContext.NotificationModel.RemoveNotification(crossroad);
        lstRewards.Show<CrossroadRewardRenderer>(crossroad.Options);
        Offer(CrossroadDefinition.FirstOption, btnFirst, lblName, lblQuote, imgContractor);
        Offer(CrossroadDefinition.SecondOption, btnSecond, lblName2, lblQuote2, imgContractor2);
    }

    private void Offer(int index, Button button, Label name, Label quote, Image portrait)
    {
        var option = Data.Options[index];
        // Mapped before the contractor is looked up, so the option can be picked even if it leads
        // elsewhere or its definition is not found. Name, quote and portrait are then left unset.
        MapButton(button, () => Pick(index));
        if (ObjectType.From(option.DestType) != ObjectType.Contractor
            || GameContext.Definitions.GetDefinition<ContractorDefinition>(ObjectType.Contractor, option.DestDefId) is not { } contractor)
        {
            return;
        }
        name.Text = contractor.NameLoc.Localized();
        quote.Text = option.QuoteLoc.Localized();
        portrait.Picture.Show(Thumbnail.Contractor, contractor.Picture);
    }

    /// <summary>
    /// The feature flag selects only the popup's view; both views get the same CrossroadChoice.
    /// </summary>
    private void Pick(int index) => GameContext.UI.Show(
        GameContext.Features.IsEnabled(Feature.NewShipflow) ? UIView.CrossroadConfirmation2 : UIView.CrossroadConfirmation,
        UILayerType.Popup,
        new CrossroadChoice(Data, index, Close));
}
