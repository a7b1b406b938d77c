/*
 * Fills the view of a single reward and sorts lists of rewards for display. Show first tells
 * captains and ships from the rest, and that kind picks the view state and decides whether a
 * definition is looked up for bonuses or stats. The label comes last, since a captain's or ship's
 * name is known only after that lookup.
 */
namespace Ostrel.Game.Windows;

/// <summary>Something that a visiting ship's chest may hold, on a card or in the panel that tells more of it.</summary>
public sealed class PossibleRewardView(IView view) : ViewPart(view)
{
    [Component] private Image imgItem = null!;
    [Component] private Label lblName = null!;
    [Component] private IHaveText? tipReward;

    /// <summary>Gems, ships and captains first, experience last.</summary>
    public static IEnumerable<ItemsOfferRewardDefinition> SortByType(IEnumerable<ItemsOfferRewardDefinition> rewards) => rewards
        .OrderBy(static reward =>
            reward.ObjectType == ObjectType.Material && reward.DefId == Material.Gem ? 0
            : reward.ObjectType == ObjectType.Ship ? 1
            : reward.ObjectType == ObjectType.Captain ? 2
            : reward.ObjectType == ObjectType.Xp ? 4
            : 3)
        .ThenBy(static reward => reward.OrderId)
        .ThenByDescending(static reward => reward.Amount);

    /// <summary>A card has no room for the name of a ship or a captain.</summary>
    public void Show(IReward reward, int playerLevel, bool inPanel)
    {
        var type = reward.ObjectType;
        imgItem.Picture.ShowReward(reward);
        tipReward?.Text = RewardName.Of(reward);
        var kind = type == ObjectType.Captain ? "CAPTAIN" : type == ObjectType.Ship ? "SHIP" : null;
        // A captain gives "INFO_CAPTAIN" in the panel and "CAPTAIN" on a card; a material gives
        // "INFO" and "default".
        View.CurrentState = inPanel ? (kind is null ? "INFO" : $"INFO_{kind}") : kind ?? "default";
        string? nameLoc = null;
        // Without a kind the switch runs on null, matches no case and leaves nameLoc null.
        switch (kind is null ? null : GameContext.Definitions.GetDefinition(type!, reward.DefId))
        {
            case CaptainDefinition captain:
                new CaptainBonusView(View).Show(captain);
                nameLoc = captain.NameLoc;
                break;
            case ShipDefinition ship:
                new ShipStats(View).Show(ship, playerLevel);
                nameLoc = ship.NameLoc;
                break;
        }

        var material = type == ObjectType.Material ? Material.NameLoc(reward.DefId).Localized() : "";
        // For a material with the amount 250 a card shows just the number and the panel "name:
        // 250". An amount of 0 or less leaves the bare name in both.
        lblName.Text = type == ObjectType.Material ? (reward.Amount <= 0 ? material : (inPanel ? material + ": " : "") + Utils.FormatNumber(reward.Amount))
            : type == ObjectType.Sailor || type == ObjectType.Xp ? RewardName.Of(reward)
            : inPanel ? nameLoc.Localized()
            : "";
    }
}
