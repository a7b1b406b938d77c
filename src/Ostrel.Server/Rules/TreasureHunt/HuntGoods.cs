using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>A figure of the tuning: so much of a material, or so many purses of coins. Neither is nothing.</summary>
internal sealed record HuntGoods(int Material = 0, int Amount = 0, int Purses = 0)
{
    /// <param name="purse">The coins of one; it grows with the player.</param>
    public (int Id, int Amount) For(int purse) => Purses > 0 ? (Game.Definitions.Material.Coin, Purses * purse) : (Material, Amount);

    public JsonObject RowFor(Turn turn, string idKey = "id")
    {
        var (id, amount) = For(turn.Player.Purse);
        return Rewards.Row(ObjectType.Material, id, amount, idKey);
    }
}
