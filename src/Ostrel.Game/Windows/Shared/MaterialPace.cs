/*
 * Works out the hourly yield of one material from a building or from a place on the map. Both
 * forms of Of give 0 for a source that is out of use, then find an amount and a duration by the
 * type of the source and hand them to Pace. Where several recipes, products or trades yield the
 * material the best one counts, while the yields of boats add up. Nothing is kept between calls.
 */
using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>
/// How much of a material a source brings in an hour: a workshop that is never idle, or a place to which the ship with the largest hold
/// sails again and again. 0 where the player gets none now.
/// </summary>
public static class MaterialPace
{
    private const double Hour = 3600;

    private static int Level => GameContext.PlayerModel.Level;

    public static double Of(BuildingModel building, int material)
    {
        if (building.IsRuin)
            return 0;
        // DefaultIfEmpty turns a list without a match into 0, where Max alone would throw.
        return building.Type switch
        {
            BuildingType.RecipeFactory => GameContext.BuildablesModel.GetRecipes(building.Definition.RecipeIds)
                .OfType<ProductionRecipe>()
                .Where(recipe => recipe.MaterialId == material && recipe.Current.PlayerLevel <= Level)
                .Select(static recipe => Pace(recipe.Current.Amount, recipe.Duration))
                .DefaultIfEmpty().Max(),
            BuildingType.SmallWorkshop => GameContext.VesselsModel.GetBoats()
                .Where(boat => boat.OutputId == material)
                .Sum(static boat => Pace(boat.OutputAmount, boat.TurnTime)),
            _ => (building.LevelDefinition?.Production ?? [])
                .Where(product => product.MaterialDefId == material)
                .Select(static product => Pace(product.Amount, product.Time))
                .DefaultIfEmpty().Max(),
        };
    }

    public static double Of(MapLocationModel place, int material)
    {
        if (place.IsLocked || place.IsRefreshing)
            return 0;
        // With no ship able to sail the hold is 0, and so is the pace of the place.
        var hold = GameContext.VesselsModel.GetShips(onlyActive: true).Where(CanSail).Select(static ship => ship.Capacity).DefaultIfEmpty().Max();
        // Only suppliers and marketplaces look at the material. For the other places the argument
        // is ignored, so the caller must ask only for what the place yields. A place that
        // refreshes adds that time to the journey, since it gives nothing meanwhile.
        return place switch
        {
            SupplierModel supplier => supplier.Materials
                .Where(goods => goods.OutputId == material && goods.PlayerLevel <= Level)
                .Select(goods => Pace(hold * goods.MaterialKoef, goods.TravelTime))
                .DefaultIfEmpty().Max(),
            MarketplaceModel market => Pace(hold * RatioOf(market, material), market.GetTravelTime()),
            RefresheableModel source => Pace(hold * source.MaterialKoef, source.GetTravelTime() + source.Definition.RefreshTime),
            UpgradeableModel source => Pace(hold * source.MaterialKoef, source.GetTravelTime(source.Level)),
            _ => Pace(hold, place.GetTravelTime()),
        };
    }

    /// <summary>The club's ship lies in port for everyone to see, but sails for members only.</summary>
    private static bool CanSail(ShipModel ship) => !ship.IsSubscription || GameContext.Subscription.IsActive(GameContext.SynchronizedTime.Timestamp);

    /// <summary>
    /// 50 in 600 seconds make 300 an hour. A duration of 0 counts as one second, which avoids a
    /// division by zero.
    /// </summary>
    private static double Pace(double amount, int seconds) => amount * Hour / Math.Max(1, seconds);

    /// <summary>
    /// The best output for each unit of hold: an input factor of 2 at a ratio of 0.5 gives 1, so a
    /// hold of 100 brings 100 a journey. Trades whose input is locked are left out, and 0 remains
    /// if no trade is left.
    /// </summary>
    private static double RatioOf(MarketplaceModel market, int material)
    {
        var offer = new MarketplaceOffer(market);
        offer.Refresh();
        return offer.OutputsByMaterial.Values.SelectMany(static trades => trades)
            .Where(trade => trade.OutputType == ObjectType.Material && trade.OutputId == material && !offer.IsLocked(trade.InputId))
            .Select(static trade => (double)trade.GetInputKoef(Level, GameContext.PlayerFigures) * trade.GetRatio(Level, GameContext.PlayerFigures))
            .DefaultIfEmpty().Max();
    }
}
