/*
 * Buys a building area for gems or materials, unlocks it in the city and books its experience.
 */
namespace Ostrel.Game.Commands;

public sealed class BuyBuildareaCommand(BuildareaDTO area, bool isGemBuy) : CityCommand
{
    /// <summary>Asked anew: the window's offer may be older than a purchase.</summary>
    public override bool IsAllowed =>
        DTOUtil.GetBuildAreaDTO().Find(offer => offer.DefId == area.DefId) is { RequirementNeed: false } now
        && (isGemBuy ? now is { GemPrice: > 0, GemsNeed: false } : !now.MissingMaterials);

    /// <summary>
    /// The fresh offer only decides whether the purchase is allowed; price and experience are taken
    /// from the area that was handed in.
    /// </summary>
    protected override void Act()
    {
        Tasks.AddTask(new BuyBuildareaTask { DefId = area.DefId, PaymentType = PaymentType.Of(isGemBuy) });
        if (isGemBuy)
            Materials.SubstractGems(area.GemPrice);
        else
            Materials.SubstractMaterials(area.MaterialPrice);
        City.BuyBuildarea(area.DefId);
        Book(ObjectType.Xp, 0, area.Xp);
    }
}
