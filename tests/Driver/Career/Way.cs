/*
 * Describes the ways to get a good, so that a planner can compare voyages and workshop runs by
 * output, inputs and time before it commits to one. Ways are built for a ship at a place or for a
 * building, and the game is asked to start one only when its Take is called. Several ways to one
 * supplier, dealer or marketplace share a single errand, so Take first sets its own choice on that
 * errand and then sends it.
 */
namespace Ostrel.Tests;

/// <summary>One voyage or one run of a workshop that brings a good.</summary>
/// <param name="Take">False when the game refuses it.</param>
internal sealed record Way(int Output, double Amount, IReadOnlyList<PriceData> Inputs, int Seconds, Func<bool> Take)
{
    /// <summary>Whatever takes longer is only found done at the next visit.</summary>
    private const double Visit = 600;

    /// <summary>Null in the town.</summary>
    public MapLocationModel? Place { get; init; }

    /// <summary>In short voyages. A workshop costs no berth and no crew.</summary>
    public double Effort => (Place is null ? 0.3 : 1) * (1 + 2 * Math.Min(Seconds, Visit) / Visit);

    /// <summary>What the ship could fetch or trade at the place, out of a stock that is large enough.</summary>
    public static IEnumerable<Way> To(MapLocationModel place, ShipModel ship)
    {
        switch (place)
        {
            case UpgradeableModel source:
                return Fetching(new UpgradeableErrand(source, olderFlow: false).For(ship));
            case RefresheableModel source:
                return Fetching(new RefresheableErrand(source, olderFlow: false).For(ship));
            case SupplierModel supplier:
                // One errand serves all goods of this supplier; the choice made in Take tells them
                // apart.
                var order = (SupplierErrand)new SupplierErrand(supplier, olderFlow: false).For(ship);
                // Index comes before Where, so the number handed to Choose is the position in the
                // full list: with the first good locked, the second still has index 1. The good's
                // own travel time replaces the errand's.
                return supplier.Materials.Index().Where(static good => !SupplierErrand.IsLocked(good.Item)).Select(good =>
                    Voyage(order, good.Item.OutputId, ship.Capacity * good.Item.MaterialKoef, [], () => order.Choose(good.Index, 0)) with { Seconds = good.Item.TravelTime });
            case DealerModel dealer:
                var deal = (DealerErrand)new DealerErrand(dealer, olderFlow: false).For(ship);
                // Gives one way for each pair of trade and input. The output is a full ship, and
                // the input is scaled to match: at capacity 50 and 2 for each unit, 100 are given.
                return deal.Trades.Index().SelectMany(trade => trade.Item.Inputs!.Select((input, inputIndex) => Voyage(
                    deal, trade.Item.OutputId, ship.Capacity, [new(input.DefId, ship.Capacity * input.GetAmount(Level, GameContext.PlayerFigures))], () =>
                    {
                        deal.ChooseTrade(trade.Index);
                        deal.ChooseInput(inputIndex);
                    })));
            case MarketplaceModel market:
                var sale = (MarketplaceErrand)new MarketplaceErrand(market, olderFlow: false).For(ship);
                // The offer is refreshed before its trades are read below.
                sale.Offer.Refresh();
                return sale.Offer.OutputsByMaterial.Values.SelectMany(static trades => trades).Where(static trade => trade.OutputType == ObjectType.Material).Select(trade =>
                {
                    // The ratio applies to what is given, not to the capacity: capacity 100, input
                    // factor 0.5 and ratio 3 give away 50 and bring 150.
                    var given = ship.Capacity * trade.GetInputKoef(Level, GameContext.PlayerFigures);
                    return Voyage(sale, trade.OutputId, given * trade.GetRatio(Level, GameContext.PlayerFigures), [new(trade.InputId, given)], () => sale.Choose(trade));
                });
            default:
                return [];
        }
    }

    /// <summary>What the building can make at its level.</summary>
    public static IEnumerable<Way> In(BuildingModel building)
    {
        // Leaves before the level definition is read, which is taken below to be present.
        if (building.IsRuin)
            return [];
        var runs = building.LevelDefinition!.Production.Select(run => new Way(
            run.MaterialDefId,
            run.Amount,
            [.. run.Inputs.Select(static input => new PriceData(input.DefId, input.Amount))],
            run.Time,
            () => new StartBuildingProductionCommand(building, run).TryExecute()));
        // The recipe's own level is tested first, so Current is read only for recipes above level
        // 0. These runs join the building's queue instead of starting directly.
        var recipes = GameContext.BuildablesModel.GetRecipes(building.Definition.RecipeIds).OfType<ProductionRecipe>()
            .Where(static recipe => recipe.CurrentLevel > 0 && recipe.Current.PlayerLevel <= Level).Select(recipe => new Way(
                recipe.MaterialId,
                recipe.Current.Amount,
                [.. recipe.Current.Input.Select(static input => new PriceData(input.DefId, input.Amount))],
                recipe.Duration,
                () => new AddProductionToQueueCommand(building.ObjectId, recipe).TryExecute()));
        return runs.Concat(recipes);
    }

    private static int Level => GameContext.PlayerModel.Level;

    /// <summary>
    /// Empty unless the errand is at the open stage. Such a voyage costs no goods and leaves
    /// nothing to choose.
    /// </summary>
    private static IEnumerable<Way> Fetching(Errand errand) =>
        errand.Stage == Stage.Open ? [Voyage(errand, errand.Location.MaterialId, errand.Load.Total, [], static () => { })] : [];

    private static Way Voyage(Errand errand, int output, double amount, PriceData[] inputs, Action choose) =>
        new(output, amount, inputs, errand.TravelTime, () =>
        {
            // Must run here and not when the way is built, since another way may have set the
            // shared errand differently in the meantime.
            choose();
            return errand.Send();
        })
        { Place = errand.Location };
}
