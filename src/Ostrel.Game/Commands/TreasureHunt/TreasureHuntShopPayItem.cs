using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Buys a slot for a material or for gems. Nothing happens when the player has too little, or comes too late.</summary>
public sealed class TreasureHuntShopPayItem(TreasureHuntShopItem item, TreasureHuntCost cost) : TreasureHuntCommand
{
    protected override void Run()
    {
        if (Shop.Sells(item, cost) && Materials.RemoveMaterialPlayer(cost.Id, cost.Amount))
            new TreasureHuntShopPurchaseItem(item).Execute();
    }
}
