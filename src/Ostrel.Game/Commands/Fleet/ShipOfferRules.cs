namespace Ostrel.Game.Commands;

/// <summary>Why a ship of the shop cannot be bought.</summary>
public enum OfferBlock
{
    None,

    /// <summary>It comes with the subscription.</summary>
    Subscription,
    MaximumCount,
    PlayerLevel,
    BigWorkshop,
    Materials,
}

/// <summary>Whether a ship of the shop can be bought: one answer for its card, its details and their buttons.</summary>
public static class ShipOfferRules
{
    private const string Origin = "buyShip";

    public static bool CostsOnlyGems(ShipDTO ship) => ship is { GemPrice: >= 1, MaterialPrice.Count: 0 };

    /// <param name="forGems">Materials that the player lacks are no obstacle then.</param>
    /// <param name="countFirst">Which of the two is named for a ship that is both sold out and above the player's level.</param>
    public static OfferBlock Find(ShipDTO ship, bool forGems, bool countFirst = false) => ship switch
    {
        { IsSubscription: true } => OfferBlock.Subscription,
        { MaximumCountBuild: true } when countFirst => OfferBlock.MaximumCount,
        { PlayerLevelNeed: true } => OfferBlock.PlayerLevel,
        { MaximumCountBuild: true } => OfferBlock.MaximumCount,
        _ when !GameContext.BuildablesModel.BigWorkshopBuilt => OfferBlock.BigWorkshop,
        _ when !forGems && DTOUtil.MissingMaterials(ship.MaterialPrice) => OfferBlock.Materials,
        _ => OfferBlock.None,
    };

    /// <summary>The shop has it now, whether the player can buy it or not.</summary>
    public static bool IsOffered(ShipDTO ship) => ship.IsSubscription || DTOUtil.GetShipDTO().Exists(offered => offered.DefId == ship.DefId);

    /// <summary>Its event may have ended, or the player bought the last one, since the record was made.</summary>
    /// <param name="forGems">Whether the player has them is another question.</param>
    public static bool IsForSale(ShipDTO ship, bool forGems)
    {
        ship.UpdateFromDefinition();
        return Find(ship, forGems) == OfferBlock.None && IsOffered(ship) && (forGems || !CostsOnlyGems(ship));
    }

    /// <summary>False: it cannot be bought that way, and nothing has happened.</summary>
    public static bool BuyForMaterials(ShipDTO ship) => new BuyShipCommand(ship, isGemBuy: false).TryExecute();

    /// <summary>Buys this ship or nothing, whatever the shop shows when the player confirms.</summary>
    public static GemAnswer AskForGems(ShipDTO ship, Action bought) =>
        GemPurchase.Ask(ship.Name, Origin, () => IsForSale(ship, forGems: true) ? ship.GemPrice : 0, _ =>
        {
            new BuyShipCommand(ship, isGemBuy: true).Execute();
            bought();
        });
}
