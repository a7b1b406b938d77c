namespace Ostrel.Game.Commands;

/// <summary>Pays for a ship's next level, which a ship with cargo gets once it is unloaded.</summary>
/// <param name="gemPrice">From 1 on it is paid in place of the materials.</param>
/// <param name="type">One of the kinds of <see cref="ShipLevelDefinition"/>.</param>
public sealed class UpgradeShipCommand(int objectId, int level, int xp, IReadOnlyList<PriceData>? materialPrice, int gemPrice, string? type)
    : ShipPurchaseCommand
{
    public override bool IsAllowed => GameContext.VesselsModel.GetShip(objectId) is { } ship && ShipActions.CanUpgrade(ship)
        && level == ShipActions.NextLevel(ship, type) && CanPay(gemPrice >= 1, gemPrice, materialPrice ?? []);

    protected override void Act()
    {
        var withGems = gemPrice >= 1;
        Pay(withGems, gemPrice, materialPrice ?? []);
        Tasks.AddTask(new UpgradeShipTask
        {
            ObjectId = objectId,
            PaymentType = PaymentType.Of(withGems),
            UpgradeType = type switch
            {
                ShipLevelDefinition.Both => "",
                ShipLevelDefinition.CapacityKind or ShipLevelDefinition.SailorsKind => type,
                _ => "standard",
            },
        });
        GameContext.VesselsModel.UpgradeShipToLevel(objectId, level, type);
        Book(ObjectType.Xp, 0, xp);
    }
}
