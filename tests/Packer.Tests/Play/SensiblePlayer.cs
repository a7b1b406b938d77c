/*
 * Plays a PlayedHarbour by simple rules, one round for each call of Act. A round lists the
 * possible purchases, reserves the goods of the best one in _saved and derives from it in _needs
 * what to gather. Then it clears room, sends the ships that are home, starts idle workshops and
 * makes at most one purchase. Trade and production draw on Spare, the stock beyond the reserve,
 * and Lack ranks what they bring. The player never moves the clock itself, so the caller has to
 * let time pass between rounds.
 */
using Ostrel.Game.Definitions;

namespace Ostrel.Packer.Tests;

/// <summary>Plays as a person does who thinks a little: sends every ship for what is needed most, keeps the workshops busy, builds what can be paid.</summary>
public sealed class SensiblePlayer(DefinitionsDatabase world, PlayedHarbour harbour)
{
    private const int TownHall = 1;

    /// <summary>
    /// Holds two clocks for each plan: under the plan's own id the time until which its workshop
    /// runs, under the negative id the time until which it is being built. Building and working
    /// therefore do not block each other.
    /// </summary>
    private readonly Dictionary<int, int> _busyUntil = [];
    /// <summary>
    /// Ids for eight copies of every building: kind 9 gives 9, 109, 209 and so on up to 709.
    /// NextLevel sorts out those for which the town hall has no slot.
    /// </summary>
    private readonly int[] _plans = [.. Enumerable.Range(0, 8).SelectMany(copy => world.GetAll<BuildingDefinition>(ObjectType.Building).Select(b => b.DefId + copy * PlayedHarbour.Copy))];
    private readonly ShipDefinition[] _shop = [.. world.GetAll<ShipDefinition>(ObjectType.Ship).Where(s => !s.Hide && s.EventId == 0 && s.StatsCalculationId == 0).OrderBy(s => s.DefId)];
    private readonly MapLocationDefinition[] _places = [.. new[] { ObjectType.Outpost, ObjectType.Contractor, ObjectType.Upgradeable, ObjectType.Dealer, ObjectType.Supplier, ObjectType.Marketplace }.SelectMany(world.GetAll<MapLocationDefinition>)];
    private Dictionary<int, double> _needs = [];
    private Dictionary<int, double> _saved = [];

    /// <summary>
    /// The needs are those of the last Act, while stock, ships and contracts are read when the
    /// property is.
    /// </summary>
    public string Story => $"berths {harbour.Ships.Count} of {harbour.Berths}, sailors {harbour.Sailors:0}, room {harbour.Room:0}, stock {Text(_needs.Keys.Order().Select(m => (m, harbour.Stock(m))))}, needs {Text(_needs.Select(n => (n.Key, n.Value)))}, "
        + $"buildings {Text(_plans.Where(p => harbour.BuildingLevel(p) > 0).Select(p => (p, (double)harbour.BuildingLevel(p))))}, ships {string.Join(" ", harbour.Ships.Select(s => $"{s.Definition.Name}:{s.Level}"))}, open {string.Join(" ", _places.OfType<ContractorDefinition>().Where(harbour.IsKnown).Select(c => $"{c.Name}:{harbour.Contract(c).Id}:{harbour.Contract(c).ObjectiveDefId}"))}";

    /// <summary>Does what can be done now; false when there was nothing.</summary>
    public bool Act()
    {
        bool acted = false;
        // A price whose limited goods fill 80 percent of the store or more is left out, since it
        // could hardly be gathered: with a store of 1000 the goods must stay below 800. The rest
        // is sorted by worth divided by use, so a goal of 500 with use 10 comes before one of 100
        // with use 1.
        var goals = Goals().Where(g => g.Price.MaterialPrice.Where(p => harbour.IsLimited(p.DefId)).Sum(p => p.Amount) < harbour.Store * 0.8).OrderBy(g => Value(g.Price) / g.Use).ToList();
        // Must be set before Needs and MakeRoom, as both read it.
        _saved = goals.Count > 0 ? goals[0].Price.MaterialPrice.ToDictionary(p => p.DefId, p => p.Amount) : [];
        _needs = Needs();
        MakeRoom();
        // The largest ships choose first, and each choice changes the stock that the next ship
        // sees.
        foreach (PlayedHarbour.Ship ship in harbour.Ships.Where(s => s.Home <= harbour.Now).OrderByDescending(s => s.Capacity).ToArray()) acted |= Send(ship);
        acted |= Work();
        foreach (var (price, _, buy) in goals)
        {
            // The first goal may use the reserve, because it was made for it; the others must
            // leave it whole. With 100 wood and 80 reserved, another goal may cost 20 wood but not
            // 30.
            if (price == goals[0].Price ? !harbour.CanPay(price) : !CanSpend(price)) continue;
            buy();
            // Stops after one purchase, since the reserve and the list belong to the state before
            // it.
            return true;
        }
        return acted;
    }

    /// <summary>What a goal is worth in coins, by what contracts pay for its goods.</summary>
    private static double Value(PriceDefinition price) => price.MaterialPrice.Sum(p => p.Amount * p.DefId switch { Material.Coin => 1, Material.Iron => 50, Material.MechanicalParts => 130, _ => 8 });

    /// <summary>All that could be bought next: buildings, a better ship, better hulls.</summary>
    private IEnumerable<(PriceDefinition Price, double Use, Action Buy)> Goals()
    {
        foreach (int plan in _plans.Where(p => _busyUntil.GetValueOrDefault(-p) <= harbour.Now))
        {
            // Null covers all obstacles but the price, so a goal may still be out of reach of the
            // stock.
            if (harbour.NextLevel(plan) is not { } next) continue;
            void Build()
            {
                // Noted before the call, because Build moves the clock for short jobs. A job of 45
                // seconds begun at 100 is then over at 145; noted afterwards it would last until
                // 190.
                _busyUntil[-plan] = harbour.Now + next.UpgradeTime;
                harbour.Build(plan);
            }
            // A store counts ten times as useful once less than a third of the room is left.
            yield return (next.Price, next.StorageCapacity > 0 && plan != TownHall && harbour.Room < harbour.Store / 3 ? 10 : 1, Build);
        }
        foreach (ShipDefinition ship in _shop.Where(IsOnSale))
        {
            List<PlayedHarbour.Ship> replaced = RoomFor(ship);
            // Only the gain over the ships that must leave counts: 80 instead of 50 is a gain of
            // 30, which at a median of 100 makes a use of 3.
            double gain = ship.GetCapacity(1, 1, harbour) - replaced.Sum(s => s.Capacity);
            if (gain <= 0) continue;
            void Buy()
            {
                // The old ships have to go first, since the harbour refuses a ship that finds no
                // free berth.
                harbour.Ships.RemoveAll(replaced.Contains);
                harbour.Depot.AddRange(replaced);
                harbour.Buy(ship.DefId);
            }
            yield return (ship.GetPrice(1, ShipLevelDefinition.Both, 1, harbour)!, 10 * gain / harbour.MedianCapacity, Buy);
        }
        foreach (PlayedHarbour.Ship ship in harbour.Ships)
        {
            // An upgrade without materials in its price would be worth 0 and push itself before
            // every other goal, so it is left out.
            if (harbour.UpgradePrice(ship) is { MaterialPrice.Count: > 0 } price) yield return (price, 1, () => harbour.Upgrade(ship));
        }
    }

    /// <summary>The ships that would have to make room, those first that carry least for their berths.</summary>
    private List<PlayedHarbour.Ship> RoomFor(ShipDefinition ship)
    {
        List<PlayedHarbour.Ship> replaced = [];
        // Whole numbers are divided here, so 25 on two berths counts as 12.
        foreach (PlayedHarbour.Ship weakest in harbour.Ships.OrderBy(s => s.Capacity / s.Definition.SlotUsage))
        {
            // Adds ships only until the berths suffice. IsOnSale admits no ship larger than all
            // berths together, so enough can be freed.
            if (harbour.FreeBerths + replaced.Sum(s => s.Definition.SlotUsage) < ship.SlotUsage) replaced.Add(weakest);
        }
        return replaced;
    }

    private static string Text(IEnumerable<(int Key, double Value)> amounts) => string.Join(" ", amounts.Select(a => $"{a.Key}:{a.Value:0}"));

    /// <summary>What open contracts ask for, what the next buildings and a better ship cost, and some of everything that bakeries take.</summary>
    private Dictionary<int, double> Needs()
    {
        Dictionary<int, double> needs = new() { [Material.Fish] = harbour.MedianCapacity, [Material.Wood] = harbour.MedianCapacity, [Material.Coin] = harbour.MedianCapacity * 20 };
        void Need(int material, double amount) => needs[material] = Math.Max(needs.GetValueOrDefault(material), amount);
        foreach (ContractorDefinition contractor in _places.OfType<ContractorDefinition>().Where(c => harbour.IsKnown(c) && !AsksForSailors(c))) Need(harbour.Contract(contractor).ObjectiveDefId, harbour.MedianCapacity);
        // The array fixes the choice of recipes before the loop adds their inputs. Without it the
        // inputs would let in further recipes, depending on their order.
        foreach (ProductionRecipeDefinition recipe in world.GetAll<ProductionRecipeDefinition>(ObjectType.ProductionRecipe).Where(r => needs.ContainsKey(r.MaterialId)).ToArray())
        {
            foreach (ProductionRecipeInputData input in recipe.Levels![0].Input) Need(input.DefId, harbour.MedianCapacity);
        }
        // Replaces the earlier need instead of taking the larger one. Limited goods get a median
        // load on top, so that some is left to spend beside the reserve.
        foreach (var (material, amount) in _saved) needs[material] = amount + (harbour.IsLimited(material) ? harbour.MedianCapacity : 0);
        return needs;
    }

    /// <summary>A store that is full of what the next goal does not need would hold everything up.</summary>
    private void MakeRoom()
    {
        int most = _needs.Keys.Where(harbour.IsLimited).MaxBy(Spare);
        // Half of the spare goods go, rounded down: of 45 spare units 22. The reserve is not
        // touched.
        if (harbour.Room <= 0 && Spare(most) > 0) harbour.ThrowAway(most, Math.Floor(Spare(most) / 2));
    }

    private bool AsksForSailors(ContractorDefinition contractor) => harbour.Contract(contractor).ObjectiveTypeId == ObjectType.Sailor;

    private double Spare(int material) => harbour.Stock(material) - _saved.GetValueOrDefault(material);

    private bool CanSpend(PriceDefinition price) => price.MaterialPrice.All(p => Spare(p.DefId) >= p.Amount);

    /// <summary>The share of the need that is missing; coins are always welcome.</summary>
    private double Lack(int material) => Math.Max(material == Material.Coin ? 0.01 : 0, _needs.TryGetValue(material, out double need) && need > 0 ? 1 - harbour.Stock(material) / need : 0);

    /// <summary>
    /// Compared with all berths and not the free ones, because RoomFor can make smaller ships
    /// leave.
    /// </summary>
    private bool IsOnSale(ShipDefinition ship) => ship.PlayerLevel <= harbour.Level && ship.SlotUsage <= harbour.Berths && ship.GetPrice(1, ShipLevelDefinition.Both, 1, harbour) is { GemPrice: 0 } && harbour.Ships.Concat(harbour.Depot).Count(s => s.Definition == ship) < ship.MaxCount;

    private bool Send(PlayedHarbour.Ship ship)
    {
        MapLocationDefinition[] near = [.. _places.Where(p => harbour.CanSail(ship, p)).OrderBy(p => p.GetTravelTime())];
        if (near.OfType<OutpostDefinition>().FirstOrDefault() is { } outpost)
        {
            harbour.Sail(ship, outpost);
            return true;
        }
        // The nearest one that can be served wins. A small remainder is enough: with 10 missing,
        // 12 spare units will do for a ship that holds 50.
        foreach (ContractorDefinition contractor in near.OfType<ContractorDefinition>().Where(c => AsksForSailors(c) || Spare(harbour.Contract(c).ObjectiveDefId) >= Math.Min(ship.Capacity, harbour.Missing(c))))
        {
            harbour.Sail(ship, contractor);
            return true;
        }
        var (voyage, worth) = near.SelectMany(p => Voyages(ship, p)).OrderByDescending(v => v.Worth).FirstOrDefault();
        // Without any voyage the default pair has no action and a worth of 0, so this test must
        // come before the call.
        if (worth <= 0) return false;
        voyage();
        return true;
    }

    /// <summary>Ways to bring a good home, each with the share of the need that it covers.</summary>
    private IEnumerable<(Action Go, double Worth)> Voyages(PlayedHarbour.Ship ship, MapLocationDefinition place)
    {
        // With a full store goods are sold that nobody needs.
        double Worth(int output, double amount, int input = 0) => output == Material.Coin && input > 0 && harbour.Room < ship.Capacity ? 1 - Lack(input) : Lack(output) <= Lack(input) || (harbour.IsLimited(output) && harbour.Room <= 0) ? 0 : Lack(output) * Math.Min(1, amount / _needs[output]) + Lack(output) / 1000;
        // Worth multiplies the lack by the share of the need covered, plus a thousandth of the
        // lack to favour the scarcer good. With a need of 200, 100 in stock and a load of 50 that
        // is 0.5 × 0.25 + 0.0005 = 0.1255. A trade for something no scarcer than its input is
        // worth 0. The pairs yielded here only describe voyages; nothing sails until Send calls
        // the chosen one.
        switch (place)
        {
            case UpgradeableDefiniton source:
                yield return (() => harbour.Sail(ship, source), Worth(source.MaterialId, ship.Capacity * source.GetMaterialKoef(harbour.SourceLevel(source))));
                break;
            case SupplierDefinition supplier:
                foreach (SupplierMaterialDefinition good in supplier.Materials!.Where(m => m.PlayerLevel <= harbour.Level))
                    yield return (() => harbour.Exchange(ship, supplier, 0, 0, good.OutputId, ship.Capacity * good.MaterialKoef, good.TravelTime), Worth(good.OutputId, ship.Capacity * good.MaterialKoef));
                break;
            case DealerDefinition dealer:
                foreach (DealerTradeDefinition trade in dealer.GetAllTrades())
                {
                    // The amount is a price for one unit of output: at 2 and a capacity of 25, 50
                    // units are handed over for 25.
                    foreach (DealerTradeInputDefinition input in trade.Inputs!.Where(i => Spare(i.DefId) >= i.GetAmount(harbour.Level, harbour) * ship.Capacity))
                        yield return (() => harbour.Exchange(ship, dealer, input.DefId, input.GetAmount(harbour.Level, harbour) * ship.Capacity, trade.OutputId, ship.Capacity, dealer.GetTravelTime()), Worth(trade.OutputId, ship.Capacity, input.DefId));
                }
                break;
            case MarketplaceDefinition market:
                // Here the ship carries a full load out and the ratio decides what comes back. A
                // MaxLevel of -1 means no upper limit.
                foreach (MarketplaceOutputDefinition trade in market.Materials.Where(m => m.EventId == 0 && m.MinLevel <= harbour.Level && (m.MaxLevel == -1 || m.MaxLevel >= harbour.Level) && Spare(m.InputId) >= ship.Capacity))
                    yield return (() => harbour.Exchange(ship, market, trade.InputId, ship.Capacity, trade.OutputId, ship.Capacity * trade.GetRatio(harbour.Level, harbour), market.GetTravelTime()), Worth(trade.OutputId, ship.Capacity * trade.GetRatio(harbour.Level, harbour), trade.InputId));
                break;
        }
    }

    /// <summary>Boats, factories and bakeries.</summary>
    private bool Work()
    {
        bool worked = false;
        foreach (int plan in _plans.Where(p => harbour.BuildingLevel(p) > 0 && _busyUntil.GetValueOrDefault(p) <= harbour.Now))
        {
            BuildingDefinition building = harbour.Get<BuildingDefinition>(ObjectType.Building, plan % PlayedHarbour.Copy);
            int time = building.Type == BuildingType.SmallWorkshop ? harbour.CollectBoats() : building.RecipeIds.Count > 0 ? Bake(building) : Produce(plan, building);
            // The harbour has booked the goods already; this alone makes the workshop wait. A time
            // of 0 means that nothing was started, so the workshop is asked again in the next
            // round.
            _busyUntil[plan] = harbour.Now + time;
            worked |= time > 0;
        }
        return worked;
    }

    private int Produce(int plan, BuildingDefinition building)
    {
        // Inputs are measured by Spare, so no production eats the goods reserved for the next
        // goal.
        BuildingProductionDefinition? best = building.GetLevelDefinition(harbour.Now, harbour.BuildingLevel(plan))!.Production
            .Where(p => harbour.Room > 0 && p.Inputs.All(i => Spare(i.DefId) >= i.Amount)).MaxBy(p => Lack(p.MaterialDefId) * p.Amount);
        if (best is null || Lack(best.MaterialDefId) <= 0) return 0;
        harbour.Produce(plan, best.Id);
        return best.Time;
    }

    private int Bake(BuildingDefinition building)
    {
        // Recipe also pays for new levels within reach, and it is asked for every recipe of the
        // building, not just the one that is baked.
        ProductionRecipeDefinition? best = building.RecipeIds.Select(id => harbour.Get<ProductionRecipeDefinition>(ObjectType.ProductionRecipe, id))
            .Where(r => harbour.Recipe(r) is { } level && level.Input.All(i => Spare(i.DefId) >= i.Amount)).MaxBy(r => Lack(r.MaterialId));
        if (best is null || harbour.Room <= 0 || Lack(best.MaterialId) <= 0) return 0;
        harbour.Bake(best);
        return best.Duration;
    }
}
