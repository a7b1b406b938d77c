/*
 * Draws one card of a chain's final reward when that includes a new place. The place itself
 * appears with its picture, its name and the material it yields; any other reward in the same list
 * appears with its picture and amount. The lookup of the place is borrowed from
 * ContractorSendShipReward.
 */
namespace Ostrel.Game.Windows;

/// <summary>The new place at the end of a contractor's chain, with the goods that it gives.</summary>
public sealed class ContractorSendShipDestinationReward : Row<IReward>
{
    [Component] private BoundsImage imgDestination = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblName = null!;

    protected override void Draw(IReward reward)
    {
        // The look from the list comes first, so that the state for the kind of reward is set
        // last.
        if (Context is string look)
            View.CurrentState = look;
        View.CurrentState = reward.ObjectType == ObjectType.Upgradeable ? "default" : "AMOUNT";
        if (reward.ObjectType != ObjectType.Upgradeable)
        {
            // What the chain pays besides the place.
            imgDestination.Picture.ShowReward(reward);
            imgMaterial.Picture.Clear();
            lblName.Text = Utils.FormatNumber(reward.Amount);
            return;
        }
        // Fails for a missing definition, of which DefinitionOf has already warned, and for one of
        // another type; both leave the card blank.
        if (ContractorSendShipReward.DefinitionOf(reward) is not UpgradeableDefiniton place)
        {
            DrawEmpty();
            return;
        }
        imgDestination.Picture.Show(Thumbnail.MapLocation, place.Texture);
        imgMaterial.Picture.ShowMaterial(place.MaterialId);
        lblName.Text = $"{place.NameLoc.Localized()} - {Material.NameLoc(place.MaterialId).Localized()}";
    }

    /// <summary>
    /// Clears all three controls, so nothing of a reward drawn earlier stays behind.
    /// </summary>
    protected override void DrawEmpty()
    {
        imgDestination.Picture.Clear();
        imgMaterial.Picture.Clear();
        lblName.Text = "";
    }
}
