/*
 * Lists the possible contents of a chest, sorted by type, with paging buttons that follow the list
 * once it is filled.
 */
namespace Ostrel.Game.Windows;

/// <summary>All that a visiting ship's chest may hold, page by page.</summary>
public sealed class ItemsOfferSpoiler : Window<ItemsOfferCargoModel>
{
    [Component] private Label lblTitle = null!, lblSpoiler = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstRewards = null!;

    public ItemsOfferSpoiler() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ItemsOfferCargoModel cargo)
    {
        lblTitle.Text = cargo.NameLoc.Localized();
        lblSpoiler.Text = cargo.SpoilerLoc.Localized();
        imgChest.Picture.ShowChest(cargo.Chest, isOpen: false);
        // Set before Show, because the rows read the level from their context when they draw, and
        // would fall back to 0 without it.
        lstRewards.RendererContext = cargo.PlayerLevel;
        lstRewards.Show<ItemsOfferSpoilerReward>(PossibleRewardView.SortByType(cargo.GeneratePossibleRewards()));
        AddTrait(new PagingButtons()).Follow(lstRewards);
    }
}
