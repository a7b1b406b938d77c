using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>A figure of the tuning: so much of a material, or so many purses of coins. Neither is nothing.</summary>
internal sealed record HuntGoods(int Material = 0, int Amount = 0, int Purses = 0)
{
    public (int Id, int Amount) For(Turn turn) => Purses > 0 ? (Game.Definitions.Material.Coin, Purses * turn.Player.Purse) : (Material, Amount);

    public JsonObject RowFor(Turn turn, string idKey = "id")
    {
        var (id, amount) = For(turn);
        return Rewards.Row(ObjectType.Material, id, amount, idKey);
    }
}
