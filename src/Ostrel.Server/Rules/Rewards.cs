using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Rows of rewards in the shape that most lists have.</summary>
internal static class Rewards
{
    /// <param name="idKey">Some lists have a name of their own for the id.</param>
    public static JsonObject Row(ObjectType? type, int id, double amount, string idKey = "id") =>
        new() { ["type"] = type?.ToString(), [idKey] = id, ["amount"] = amount };

    public static JsonObject Row(IReward reward) => Row(reward.ObjectType, reward.DefId, reward.Amount);

    public static JsonObject OfMaterial(int id, double amount) => Row(ObjectType.Material, id, amount);

    /// <summary>Coins in the measure of the player's level.</summary>
    public static JsonObject Purses(Turn turn, int purses) => OfMaterial(Material.Coin, purses * turn.Player.Purse);

    /// <summary>Shiploads of a good that the player knows.</summary>
    public static JsonObject Loads(Turn turn, int loads) => OfMaterial(KnownGoods.DrawOne(turn), loads * turn.Player.MedianCapacity);

    /// <summary>What a chest holds for a level; nothing when there is no such chest.</summary>
    public static JsonArray OfChest(Turn turn, int chestId, int level) =>
        (turn.Definitions.GetDefinition<ChestDefinition>(ObjectType.Chest, chestId)?.GetChestRewardsForPlayerLevel(level, turn.Player) ?? [])
            .Select(Row).ToJsonArray();
}
