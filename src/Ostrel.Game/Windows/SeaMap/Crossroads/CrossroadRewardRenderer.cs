/*
 * Draws the reward of one crossroad option, either as a ship with its stats or as goods with an
 * amount. The option names only the goods; the amount comes from the final rewards of the
 * contractor to whom it leads.
 */
namespace Ostrel.Game.Windows;

/// <summary>What waits at the end of one way of a crossroad: goods or a ship.</summary>
public sealed class CrossroadRewardRenderer : Row<CrossroadOptionDefinition>
{
    [Component] private Image imgItem = null!;
    [Component] private Label lblAmount = null!;

    protected override void Draw(CrossroadOptionDefinition option)
    {
        var kind = ObjectType.From(option.RewardType);
        // Stays null for other kinds and for an unknown ship, and the row then keeps the default
        // state without stats.
        var ship = kind == ObjectType.Ship ? GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, option.RewardDefId) : null;
        var goods = kind == ObjectType.Material;
        View.CurrentState = ship is null ? "default" : "SHIP";
        lblAmount.Text = goods ? Utils.FormatNumber(AmountAtTheEnd(option)) : "";
        if (goods)
            imgItem.Picture.ShowMaterial(option.RewardDefId);
        else
            imgItem.Picture.ShowShip(ship);
        if (ship is not null)
            new ShipStats(View).Show(ship);
    }

    /// <summary>
    /// Works out the rewards for the player's present level and takes the first with the option's
    /// id. If goods 7 come to 500 there, the row shows 500; without a contractor or a match it is
    /// 0.
    /// </summary>
    private static double AmountAtTheEnd(CrossroadOptionDefinition option)
    {
        var end = GameContext.Definitions.GetDefinition<ContractorDefinition>(ObjectType.Contractor, option.DestDefId)?.FinalRewards ?? [];
        return RewardDefinition.GetChestRewards(end, GameContext.PlayerModel.Level, GameContext.PlayerFigures).Find(reward => reward.DefId == option.RewardDefId)?.Amount ?? 0;
    }
}
