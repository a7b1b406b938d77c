/*
 * Shows a gift and collects it in the same step. Begin fills in the texts, keeps the rewards that
 * suit the player's level, displays them and then runs the collect command, so closing the window
 * decides nothing.
 */
namespace Ostrel.Game.Windows;

/// <summary>A parcel for the player. It is his as it comes on the screen.</summary>
public sealed class Gift : Window<GiftDefinition>
{
    [Component] private Label lblTitle = null!, lblHeader = null!, lblFlavour = null!, lblAmount = null!;
    [Component] private Image imgGems = null!;

    public Gift() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(GiftDefinition gift)
    {
        lblTitle.Text = gift.TitleLoc.Localized();
        lblHeader.Text = gift.HeaderLoc.Localized();
        lblFlavour.Text = gift.FlavourLoc.Localized();
        // Filtered once into a list, so that what is shown and what is collected rest on the same
        // player level.
        List<RewardDefinition> rewards = [.. gift.Rewards.Where(static reward => reward.IsForLevel(GameContext.PlayerModel.Level))];
        foreach (var reward in rewards)
        {
            if (reward.ObjectType == ObjectType.Material)
            {
                lblAmount.Text = Utils.FormatNumber(reward.GetAmount(0, GameContext.PlayerFigures));
                imgGems.Picture.ShowProduct(gift.Picture);
            }
            else if (reward.ObjectType == ObjectType.Ship && new ShipPrize(View).Show(reward.ObjectDefId))
            {
                // Counts the filtered rewards: a ship alone gives ONLY_SHIP, a ship with a
                // material gives WITH_SHIP.
                View.CurrentState = rewards.Count == 1 ? "ONLY_SHIP" : "WITH_SHIP";
            }
        }
        new GiftCollectCommand(gift, rewards).Execute();
    }
}
