using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Buys a slot for a material or for gems. Nothing happens when the player has too little.</summary>
public sealed class TreasureHuntShopPayItem(TreasureHuntShopItem item, TreasureHuntCost cost) : BaseCommand
{
    protected override void Run()
    {
        if (Materials.RemoveMaterialPlayer(cost.Id, cost.Amount))
            new TreasureHuntShopPurchaseItem(item).Execute();
    }
}
