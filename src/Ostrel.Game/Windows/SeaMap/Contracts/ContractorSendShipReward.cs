/*
 * Draws one reward card, with labels that a layout may leave out. Materials, sailors and
 * experience show their amount straight from the reward; chests, ships and places first need their
 * definition, which DefinitionOf fetches. The kind of definition then decides the state, picture
 * and text, and a reward that fits none of them is left blank. Subclasses can change how an amount
 * reads through AmountOf.
 */
namespace Ostrel.Game.Windows;

/// <summary>One reward of a contract. The list's context names a state of its look.</summary>
public class ContractorSendShipReward : Row<IReward>
{
    private static readonly Logger Log = Logger.Of<ContractorSendShipReward>();

    [Component] private BoundsImage imgReward = null!;
    [Component] private Label? lblAmountOrName, lblAmount, lblSailors, lblCapacity, lblSlotUsage;
    [Component] private IHaveText? tipReward;

    /// <summary>Null, after a warning, when the game's data lack what the reward names.</summary>
    internal static Definition? DefinitionOf(IReward reward)
    {
        // The lookup's own log is turned off because the warning below names both the type and the
        // id, and one message is enough.
        var definition = GameContext.Definitions.GetDefinition(reward.ObjectType!, reward.DefId, logMissingDefinition: false);
        if (definition is null)
            Log.Warn("Reward without a definition: {0} {1}", reward.ObjectType, reward.DefId);
        return definition;
    }

    protected override void Draw(IReward reward)
    {
        // A card that showed a chest or ship before would otherwise keep that state, as plain
        // amounts set none of their own.
        View.ChangeStateToDefault();
        if (Context is string look)
            View.CurrentState = look;
        tipReward?.Text = RewardName.Of(reward);
        var type = reward.ObjectType;
        // These kinds are complete with type, id and amount, so they return before any definition
        // is looked up.
        if (type == ObjectType.Material || type == ObjectType.Sailor || type == ObjectType.Xp)
        {
            imgReward.Picture.ShowReward(reward);
            Write(AmountOf(reward));
            return;
        }
        // Other kinds skip the lookup and fall to the default case, so they give a blank card
        // without a warning.
        var isThing = type == ObjectType.Chest || type == ObjectType.Chestset || type == ObjectType.Ship || type == ObjectType.Upgradeable;
        switch (isThing ? DefinitionOf(reward) : null)
        {
            case IChestDefinition chest:
                View.CurrentState = "CHEST";
                imgReward.Picture.ShowChest(chest.UiTexture, isOpen: false);
                Write(chest.NameLoc.Localized());
                // Write has just put the name into both labels. A chest keeps it only in
                // lblAmountOrName, so this line must come after Write.
                lblAmount?.Text = "";
                break;
            case ShipDefinition ship:
                View.CurrentState = "SHIP";
                imgReward.Picture.ShowShip(ship);
                Write(ship.NameLoc.Localized());
                lblSailors?.Text = Utils.FormatNumber(ship.GetSailors(1, 0, GameContext.PlayerFigures));
                lblCapacity?.Text = Utils.FormatNumber(ship.GetCapacity(1, 0, GameContext.PlayerFigures));
                lblSlotUsage?.Text = UIText.Of(ship.SlotUsage);
                break;
            // A place is shown by the material it yields, with that material's picture and name,
            // not by its own.
            case UpgradeableDefiniton place:
                imgReward.Picture.ShowMaterial(place.MaterialId);
                Write(Material.NameLoc(place.MaterialId).Localized());
                break;
            default:
                DrawEmpty();
                break;
        }
    }

    protected override void DrawEmpty()
    {
        imgReward.Picture.Clear();
        Write("");
    }

    /// <summary>
    /// Used only for materials, sailors and experience; the names of chests, ships and places do
    /// not pass through it.
    /// </summary>
    protected virtual string AmountOf(IReward reward) => Utils.FormatNumber(reward.Amount);

    /// <summary>
    /// A layout may have either label, both or none, so the text goes to whichever is there.
    /// </summary>
    private void Write(string text)
    {
        lblAmountOrName?.Text = text;
        lblAmount?.Text = text;
    }
}
