/*
 * Answers from the live models whether a captain is listed, sold out or affordable, and what he
 * costs. The purchase methods build on these answers and hand over to commands whose own IsAllowed
 * asks the rules again. Nothing is cached here, so each call reflects the present state.
 */
namespace Ostrel.Game.Commands;

/// <summary>Whom the older tavern lets the player hire now, and at what price.</summary>
public static class CaptainOfferRules
{
    private static CaptainsModel Captains => GameContext.CaptainsModel;

    /// <summary>The subscription's captain is listed while the player has the subscription or could have it.</summary>
    public static CaptainDefinition? SubscriptionCaptain =>
        GameContext.Subscription.GetDefinition(GameContext.SynchronizedTime.Timestamp) is null ? null : Captains.SubscriptionCap;

    /// <summary>
    /// Event captains have a sold-out list of their own; others go by the rotation's list or the
    /// subscription's sold-out id.
    /// </summary>
    public static bool IsSoldOut(CaptainDefinition captain) => Captains.EventCaptains.Contains(captain)
        ? Captains.CptSoldOutEventDefIds.Contains(captain.DefId)
        : Captains.CptSoldOutRotatedDefIds.Contains(captain.DefId) || captain.DefId == GameContext.Subscription.CptSoldOutDefId;

    /// <summary>
    /// A gem price of at least 1 wins, then a fixed price of at least 1; otherwise the amount
    /// follows from CptRotPlayerLevel. With GemPrice 0 and Price 50 the result is (PriceId, 50).
    /// </summary>
    public static (int MaterialId, int Amount) PriceOf(CaptainDefinition captain) => captain.GemPrice >= 1
        ? (Material.Gem, captain.GemPrice)
        : (captain.PriceId, captain.Price >= 1 ? captain.Price : captain.GetPriceAmount(Captains.CptRotPlayerLevel));

    public static bool CanAfford(CaptainDefinition captain) =>
        PriceOf(captain) is var (materialId, amount) && GameContext.MaterialModel.GetAmount(materialId) >= amount;

    public static bool IsOnOffer(CaptainDefinition captain) =>
        (Captains.RotatedCaptains.Contains(captain) || Captains.EventCaptains.Contains(captain)) && !IsSoldOut(captain);

    public static bool BuyForMaterials(CaptainDefinition captain) =>
        captain.GemPrice < 1 && PriceOf(captain) is var (materialId, amount) && new BuyCaptainCommand(captain, materialId, amount).TryExecute();

    /// <summary>
    /// The price is passed as a function, so it can be asked for anew; a captain no longer on offer
    /// gives 0.
    /// </summary>
    public static void AskForGems(CaptainDefinition captain, Action bought) =>
        GemPurchase.Ask(captain.NameLoc.Localized(), "buyCaptain", () => IsOnOffer(captain) ? captain.GemPrice : 0, gems =>
        {
            new BuyCaptainCommand(captain, Material.Gem, gems).Execute();
            bought();
        });

    public static bool Collect(CaptainDefinition captain) => new BuySubscriptionCaptainCommand(captain).TryExecute();
}
