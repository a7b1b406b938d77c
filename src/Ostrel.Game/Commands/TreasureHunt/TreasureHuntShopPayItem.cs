namespace Ostrel.Game.Commands;

/// <summary>Buys a slot for a material or for gems.</summary>
public sealed class TreasureHuntShopPayItem(TreasureHuntShopItem item, TreasureHuntCost cost) : TreasureHuntCommand
{
    public override bool IsAllowed => Shop.Sells(item, cost) && Materials.GetAmount(cost.Id) >= cost.Amount;

    protected override void Act()
    {
        Materials.RemoveMaterialPlayer(cost.Id, cost.Amount);
        new TreasureHuntShopPurchaseItem(item).Execute();
    }
}
