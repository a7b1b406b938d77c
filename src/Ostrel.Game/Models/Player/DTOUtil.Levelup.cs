/*
 * Builds the content of the level-up window from the reward definitions of a completed level,
 * adding to each reward a name and texture chosen by its type.
 */
namespace Ostrel.Game.Models;

/// <content>What the window of a new level shows.</content>
public static partial class DTOUtil
{
    /// <param name="rewardLevel">The level that was completed.</param>
    public static LevelupDTO GetLevelUpDTO(int rewardLevel, int currentLevel) => new()
    {
        CurrentLevel = currentLevel,
        Rewards = [.. GameContext.PlayerModel.GetDefinitionForLevel(rewardLevel)?.Rewards.Select(GetLevelupRewardDTO) ?? []],
    };

    /// <summary>
    /// The entry starts with neither name nor texture, and a matching branch returns a copy with
    /// both set. A ship whose definition is not found matches no branch, so it ends in the warning
    /// like an unknown type and keeps both null.
    /// </summary>
    private static LevelupRewardDTO GetLevelupRewardDTO(RewardDefinition reward)
    {
        var (type, defId) = (reward.ObjectType, reward.ObjectDefId);
        var item = new LevelupRewardDTO(type, defId, reward.GetAmount(0, GameContext.PlayerFigures), Name: null, Texture: null);
        if (type == ObjectType.Material)
            return item with { Name = GameContext.Localization.GetValue(Material.NameLoc(defId) ?? ""), Texture = Material.IconFor(defId) };
        if (type == ObjectType.Sailor)
            return item with { Name = "", Texture = "sailor" };
        if (type == ObjectType.Ship && GameContext.Definitions.GetDefinition<ShipDefinition>(type, defId) is { } ship)
            return item with { Name = GameContext.Localization.GetValue(ship.NameLoc ?? ""), Texture = ship.TextureShop };
        Logger.Of(typeof(DTOUtil)).Warn("Unhandled reward type {0}", type);
        return item;
    }
}
