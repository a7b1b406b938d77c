/*
 * Turns a reward's type and id into its localized name, from a fixed text key for some types and
 * from the definition's own key for ships, captains and chests.
 */
namespace Ostrel.Game.Windows;

/// <summary>What a thing is called that a player may see for the first time.</summary>
public static class RewardName
{
    public static string Of(IReward reward) => Of(reward.ObjectType, reward.DefId);

    /// <summary>
    /// PaidIn must come first: experience that is paid in coins then takes the coins' name, with
    /// type and id replaced together.
    /// </summary>
    public static string Of(ObjectType? type, int defId)
    {
        (type, defId) = PendingRewards.PaidIn(type, defId);
        // Null is sorted out before the lookup, which needs a type. A definition of no listed kind
        // yields a null key, and that too goes through Localized.
        return (type == ObjectType.Material ? Material.NameLoc(defId)
            : type == ObjectType.Sailor ? "SPMN074"
            : type == ObjectType.Xp ? "SPMN073"
            : type == ObjectType.PrestigePoint ? "MAT_RENOWN"
            : type is null ? null
            : GameContext.Definitions.GetDefinition(type, defId, logMissingDefinition: false) switch
            {
                ShipDefinition ship => ship.NameLoc,
                CaptainDefinition captain => captain.NameLoc,
                CaptainNewDefinition captain => captain.NameLoc,
                IChestDefinition chest => chest.NameLoc,
                _ => null,
            }).Localized();
    }
}
