/*
 * Checks the definitions in two stages and reports through the fault callback. First come tests
 * that need no progress: prices, rewards, stores, gains, upgrades and guides, then GoalChecker and
 * PlaceChecker. After that Check raises _level step by step and calls Discover until it finds
 * nothing new; _goods, _open and _buildingLevels hold what has been gained and only ever grow.
 * What is still missing after the last round is reported. As this state is never reset, use a new
 * instance for each run.
 */
using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>
/// Plays the world through, level by level: what can be made or fetched, which buildings can be built, which places can
/// be reached. Whatever is left over at the end is a mistake, and so are a thing that costs nothing and a wish that comes too early.
/// </summary>
public sealed class WorldChecker(DefinitionsDatabase world, Action<Definition, string> fault)
{
    /// <summary>
    /// Prices and crews are asked for through a player; this one always gives the same figures, so
    /// the results do not hang on anybody's progress.
    /// </summary>
    private static readonly PlayerFigures AnyPlayer = new();

    /// <summary>
    /// Ids of the materials that can be had by now. Amounts are not tracked: a material that can be
    /// had once counts as available from then on.
    /// </summary>
    private readonly HashSet<int> _goods = [];
    private readonly HashSet<Definition> _open = [];
    /// <summary>
    /// Highest level reached by building id. Build stores no zeros, so a key in here means that the
    /// building stands.
    /// </summary>
    private readonly Dictionary<int, int> _buildingLevels = [];
    private int _level;

    public void Check()
    {
        CheckPrices();
        CheckRewards();
        CheckStores();
        CheckGains();
        CheckUpgrades();
        CheckGuides();
        new GoalChecker(world, fault).Check();
        new PlaceChecker(world, fault).Check(Places());
        // The levels must rise, since nothing gained is taken back. The added int.MaxValue gives a
        // last round in which no player level holds anything back.
        foreach (int level in All<Definition>(ObjectType.LevelUp).Select(l => l.DefId).Order().Append(int.MaxValue))
        {
            _level = level;
            while (Discover()) { }
            // Discover has come to rest here, so a place that nothing stops but that is still shut
            // can lack only materials.
            foreach (MapLocationDefinition place in Places().Where(p => !_open.Contains(p) && WhatStops(p).Length == 0))
            {
                fault(place, $"it asks for material {string.Join(", ", WantsOf(place).Except(_goods))}, which nobody can have at level {level}");
                // Opened in spite of the fault, so that it is reported once and not at each later
                // level, and so that places behind it are not blamed for the same mistake.
                _open.Add(place);
            }
        }
        foreach (BuildingDefinition building in All<BuildingDefinition>(ObjectType.Building))
        {
            int levels = building.MaxLevel(int.MaxValue), reached = _buildingLevels.GetValueOrDefault(building.DefId);
            // Only the first missing level is named, as the later ones hang on it: with 3 of 5
            // reached the fault speaks of level 4.
            if (reached < levels) fault(building, $"level {reached + 1} can never be built");
            // A world without a town hall gives null instead of a slot count, which is not 0, so
            // nothing is reported then.
            if (!building.Hide && IsForgottenByTownHall(building)) fault(building, "the town hall's last level does not list it under \"slots\"");
        }
        foreach (MapLocationDefinition place in Places().Where(p => !_open.Contains(p))) fault(place, "nobody can ever get there: " + WhatStops(place));
        foreach (var (building, product) in Products().Where(p => !CanMake(p.Product))) fault(building, $"nobody can ever get what production {product.Id} needs");
        // Judged by the material and not by the recipe: if the material can be had in another way,
        // the recipe is not reported.
        foreach (ProductionRecipeDefinition recipe in All<ProductionRecipeDefinition>(ObjectType.ProductionRecipe).Where(r => !_goods.Contains(r.MaterialId)))
            fault(recipe, "nobody can ever get what the recipe needs");
    }

    private IEnumerable<T> All<T>(ObjectType kind) where T : Definition => world.GetAll<T>(kind);

    /// <summary>
    /// The kinds listed here are the ones that get opened and checked. Each must hold definitions
    /// derived from MapLocationDefinition, and a new kind of place has to be added to take part.
    /// </summary>
    private IEnumerable<MapLocationDefinition> Places() =>
        new[] { ObjectType.Contractor, ObjectType.Upgradeable, ObjectType.Outpost, ObjectType.Marketplace, ObjectType.Dealer, ObjectType.Supplier, ObjectType.GlobalContractor, ObjectType.EndlessContractor, ObjectType.Crossroad, ObjectType.Shiptreasure, ObjectType.Refresheable }
            .SelectMany(All<MapLocationDefinition>);

    private IEnumerable<(BuildingDefinition Building, BuildingProductionDefinition Product)> Products() =>
        from building in All<BuildingDefinition>(ObjectType.Building) from level in building.Levels from product in level.Production select (building, product);

    private void CheckPrices()
    {
        foreach (BuildingDefinition building in All<BuildingDefinition>(ObjectType.Building).Where(b => b.Type != BuildingType.TownHall))
        {
            foreach (BuildingLevelDefinition level in building.Levels.Where(l => IsFree(l.Price))) fault(building, $"level {level.LevelId} costs nothing");
        }
        foreach (BuildareaDefinition plot in All<BuildareaDefinition>(ObjectType.BuildArea).Where(a => a.RequirementLevel > 0 && IsBuyable(a) && IsFree(a.Price))) fault(plot, "the plot costs nothing");
        foreach (ShipDefinition ship in All<ShipDefinition>(ObjectType.Ship).Where(s => !s.Hide && s.StatsCalculationId == 0))
        {
            for (int level = 1; level <= ship.TotalLevels; level++)
            {
                // A level without a price is passed over. The gem comparison below starts at level
                // 3, so the step from level 1 to level 2 may be cheaper; a missing earlier price
                // makes the comparison false.
                if (ship.GetPrice(level, ShipLevelDefinition.Both, 1, AnyPlayer) is not { } price) continue;
                if (IsFree(price)) fault(ship, $"level {level} costs nothing");
                if (level > 2 && price.GemPrice < ship.GetPrice(level - 1, ShipLevelDefinition.Both, 1, AnyPlayer)?.GemPrice) fault(ship, $"level {level} costs fewer gems than level {level - 1}");
            }
        }
        foreach (ShipStatsCalculationDefinition stats in All<ShipStatsCalculationDefinition>(ObjectType.ShipStatsCalculation))
        {
            foreach (ShipStatsCalculationLevelDefinition level in stats.Levels.Where(l => l.Id > 1 && l.Costs.Any(c => c.CalculationType == ShipStatsCalculationLevelCostDefinition.EventShipCost)))
                fault(stats, $"level {level.Id} costs nothing once the event is over");
        }
        // The shop shows it, but nobody books it.
        foreach (ProductDefinition product in All<ProductDefinition>(ObjectType.Product).Where(p => p.Rewards.Any(r => r.PriceBonus != 0))) fault(product, "a \"price_bonus\" is never given: put it into the amount");
        foreach (var (building, product) in Products().Where(p => p.Product.Amount < 1 || p.Product.Time < 1)) fault(building, $"production {product.Id} makes nothing or takes no time");
    }

    /// <summary>Whoever works should have more afterwards than before, by what contracts pay for the goods.</summary>
    private void CheckGains()
    {
        // Coins per unit for each material, taken from the best paying contract. Materials that no
        // contract pays coins for have no entry.
        Dictionary<int, double> worth = [];
        foreach (ContractorDefinition contractor in All<ContractorDefinition>(ObjectType.Contractor))
        {
            for (int i = 1; i <= contractor.TotalContractsCounted; i++)
            {
                ContractDefinition contract = contractor.GetContract(i)!;
                if (contract.ObjectiveTypeId != ObjectType.Material || contract.Rewards.FirstOrDefault(r => r.ObjectType == ObjectType.Material && r.ObjectDefId == Material.Coin) is not { } coins) continue;
                // Static contracts are rated by their full amounts, the others by their bonuses:
                // 120 coins of bonus for a bonus of 4 goods make 30 a unit. A contract bonus of
                // zero gives infinity or NaN, which IsFinite keeps out.
                double pay = contractor.Type == ContractorDefinition.Static ? coins.Amount / contract.Amount : coins.Bonus / (double)contract.Bonus;
                if (double.IsFinite(pay)) worth[contract.ObjectiveDefId] = Math.Max(worth.GetValueOrDefault(contract.ObjectiveDefId), pay);
            }
        }
        // An output without a known worth never loses, and an input without one counts as 0. Two
        // units worth 30 bring 60; five inputs worth 13 cost 65, so that is a loss. Breaking even
        // is allowed.
        bool Loses(int output, double amount, IEnumerable<(int Id, int Amount)> inputs) => worth.TryGetValue(output, out double pay) && pay * amount < inputs.Sum(i => worth.GetValueOrDefault(i.Id) * i.Amount);
        foreach (var (building, product) in Products().Where(p => Loses(p.Product.MaterialDefId, p.Product.Amount, p.Product.Inputs.Select(i => (i.DefId, i.Amount)))))
            fault(building, $"production {product.Id} brings less than it takes");
        foreach (ProductionRecipeDefinition recipe in All<ProductionRecipeDefinition>(ObjectType.ProductionRecipe))
        {
            foreach (ProductionRecipeLevelDefinition level in (recipe.Levels ?? []).Where(l => Loses(recipe.MaterialId, l.Amount, l.Input.Select(i => (i.DefId, i.Amount))))) fault(recipe, $"level {level.Id} brings less than it takes");
        }
    }

    /// <summary>Nobody pays to get less an hour than before.</summary>
    private void CheckUpgrades()
    {
        foreach (BuildingDefinition building in All<BuildingDefinition>(ObjectType.Building))
        {
            foreach (var (before, after) in building.Levels.Zip(building.Levels.Skip(1)))
            {
                // Rates are compared by multiplying crosswise, which avoids rounding, and as long,
                // which avoids overflow. From 10 in 60 to 15 in 100: 15 * 60 = 900 is less than 10
                // * 100 = 1000, so it is reported. Products that are new at this level have
                // nothing to be compared with.
                foreach (BuildingProductionDefinition product in after.Production.Where(p => before.GetProductionById(p.Id) is { Time: > 0 } old && (long)p.Amount * old.Time < (long)old.Amount * p.Time))
                    fault(building, $"production {product.Id} makes less an hour at level {after.LevelId} than before");
            }
        }
        foreach (BoatDefinition boat in All<BoatDefinition>(ObjectType.Boat))
        {
            foreach (var (before, after) in boat.Levels.Zip(boat.Levels.Skip(1)).Where(l => (long)l.Second.OutputAmount * l.First.TurnTime < (long)l.First.OutputAmount * l.Second.TurnTime))
                fault(boat, $"level {after.LevelId} catches less an hour than level {before.LevelId}");
        }
        foreach (UpgradeableDefiniton source in All<UpgradeableDefiniton>(ObjectType.Upgradeable)) CheckSource(source);
    }

    /// <summary>A source rises by itself and never falls back, so a ship that sails again at once must gain by it.</summary>
    private void CheckSource(UpgradeableDefiniton source)
    {
        // Only trips of the first lessons are shorter than this; the level that has them ends with the lessons.
        const int ShortestTrip = 60;
        for (int level = 1; level <= source.MaxLevel; level++)
        {
            bool isForLessons = level == 1 && source.ReqPlayerLevel <= 1;
            if (source.GetTravelTime(level) < ShortestTrip && !isForLessons) fault(source, $"a trip takes less than a minute at level {level}");
            // A level that follows a trip shorter than ShortestTrip is not compared, because such
            // a short trip would give a rate that no normal level can match.
            if (level > 1 && source.GetTravelTime(level - 1) >= ShortestTrip && (long)source.GetMaterialKoef(level) * source.GetTravelTime(level - 1) < (long)source.GetMaterialKoef(level - 1) * source.GetTravelTime(level))
                fault(source, $"level {level} brings less an hour than level {level - 1}");
        }
    }

    /// <summary>Goods for a building must fit into the stores that can stand by then.</summary>
    private void CheckStores()
    {
        // Adds up, for each building, the largest store among the levels that this town hall level
        // allows. A building with no such level adds 0.
        int Room(int hall) => All<BuildingDefinition>(ObjectType.Building).Sum(b => b.Levels.Where(l => l.Price.RequirementLevel <= hall && (b.Type != BuildingType.TownHall || l.LevelId <= hall)).Select(l => l.StorageCapacity).DefaultIfEmpty().Max());
        foreach (BuildingDefinition building in All<BuildingDefinition>(ObjectType.Building))
        {
            foreach (BuildingLevelDefinition level in building.Levels)
            {
                // Only materials marked as Limited take up room; coins or others without the mark
                // do not count here.
                double goods = level.Price.MaterialPrice.Where(p => world.GetDefinition<MaterialDefinition>(ObjectType.Material, p.DefId, false)?.Limited == true).Sum(p => p.Amount);
                // A town hall level must be paid for while the hall before it stands, so level 4
                // is measured against the stores of hall 3. Level 1 has none before it and uses 1.
                int hall = building.Type == BuildingType.TownHall ? Math.Max(1, level.LevelId - 1) : Math.Max(1, level.Price.RequirementLevel), room = Room(hall);
                if (goods > room) fault(building, $"level {level.LevelId} takes {goods} goods, the stores hold {room} at most by then");
            }
        }
    }

    /// <summary>
    /// A price without any materials passes the second test too, so an empty price is free.
    /// </summary>
    private static bool IsFree(PriceDefinition price) => price.GemPrice < 1 && price.MaterialPrice.All(m => m.Amount <= 0);

    /// <summary>It would have neither a ruin nor a place in the shop.</summary>
    private bool IsForgottenByTownHall(BuildingDefinition building) =>
        All<BuildingDefinition>(ObjectType.Building).FirstOrDefault(b => b.Type == BuildingType.TownHall)?.Levels[^1].Price.GetSlotCount(ObjectType.Building, building.DefId) == 0;

    /// <summary>Streets and water are a plot too, one that asks for a level that does not exist.</summary>
    private bool IsBuyable(BuildareaDefinition plot) => world.GetDefinition<BuildingDefinition>(ObjectType.Building, plot.RequirementDefId, false)?.MaxLevel(int.MaxValue) >= plot.RequirementLevel;

    private void CheckRewards()
    {
        foreach (ChestDefinition chest in All<ChestDefinition>(ObjectType.Chest))
        {
            // A MaxLevel of -1 means no upper limit. Players start at level 1, so a range of 0 to
            // 0 is as empty as one from 5 to 3.
            if (chest.Rewards.Any(r => r.MaxLevel != -1 && r.MaxLevel < Math.Max(1, r.MinLevel))) fault(chest, "a reward is for players of no level; without an upper level write \"max_level\": -1");
        }
        foreach (ContractorDefinition contractor in All<ContractorDefinition>(ObjectType.Contractor))
        {
            if (contractor.TotalContracts != contractor.TotalContractsCounted) fault(contractor, $"says {contractor.TotalContracts} contracts and lists {contractor.TotalContractsCounted}");
            // Contracts without a text are left out. Of several repeated texts only the first is
            // reported, with the numbers of the contracts that share it.
            if (Enumerable.Range(1, contractor.TotalContractsCounted).GroupBy(i => contractor.GetContract(i)!.TextLoc).FirstOrDefault(g => g.Key is not null && g.Count() > 1) is { } same) fault(contractor, $"contracts {string.Join(", ", same)} say the same");
            if (contractor.FinalRewards.Any(r => r.MaxLevel != -1 && r.MaxLevel < Math.Max(1, r.MinLevel))) fault(contractor, "a final reward is for players of no level; without an upper level write \"max_level\": -1");
        }
    }

    private void CheckGuides()
    {
        foreach (PersonalGuideDefinition guide in All<PersonalGuideDefinition>(ObjectType.PersonalGuide))
        {
            // Zero is put in beforehand, so that a task with ReqTaskId 0, which waits for nothing,
            // passes the test below.
            HashSet<int> tasks = [0, .. guide.Tasks.Select(t => t.Id)];
            // The guides are measured against each other: a subject taught in one must be in all
            // of them. Except also drops repeats, so each missing subject is named once.
            foreach (string missing in All<PersonalGuideDefinition>(ObjectType.PersonalGuide).SelectMany(SubjectsOf).Except(SubjectsOf(guide))) fault(guide, $"it has no {missing}, which another guide teaches");
            foreach (PersonalTaskDefinition task in guide.Tasks)
            {
                if (!tasks.Contains(task.ReqTaskId)) fault(guide, $"task {task.Id} waits for task {task.ReqTaskId}, which does not exist");
                if (task.Speeches.Count == 0) fault(guide, $"task {task.Id} has no speeches, neither here nor in the first guide");
                else if (task.Speeches is not [.., { Loca: "trigger" }]) fault(guide, $"task {task.Id} does not end with a step of the player");
            }
        }
    }

    /// <summary>The newer way of sending ships teaches some of them in its own manner.</summary>
    private static IEnumerable<string> SubjectsOf(PersonalGuideDefinition guide) => guide.Tasks.Select(t => t.Type?.Replace("_NSF", "")).OfType<string>();

    /// <summary>One step further with what is known so far; false when there was nothing new.</summary>
    private bool Discover()
    {
        // None of the three ever shrinks, so their sum rises exactly when something new was found.
        // That also ends the loop in Check, as the definitions are finite.
        int before = _goods.Count + _open.Count + _buildingLevels.Values.Sum();
        foreach (BuildingDefinition building in All<BuildingDefinition>(ObjectType.Building)) Build(building);
        // Works on what was built just above. Steps further down may in turn make inputs available
        // for this one, which the next call picks up.
        foreach (var (building, product) in Products().Where(p => _buildingLevels.ContainsKey(p.Building.DefId) && CanMake(p.Product))) _goods.Add(product.MaterialDefId);
        foreach (BoatDefinition boat in All<BoatDefinition>(ObjectType.Boat).Where(b => _buildingLevels.ContainsKey(b.RequirementDefId))) _goods.UnionWith(boat.Levels.Select(l => l.OutputId));
        foreach (ProductionRecipeDefinition recipe in All<BuildingDefinition>(ObjectType.Building).Where(b => _buildingLevels.ContainsKey(b.DefId)).SelectMany(b => b.RecipeIds).Select(id => world.GetDefinition<ProductionRecipeDefinition>(ObjectType.ProductionRecipe, id)).OfType<ProductionRecipeDefinition>())
        {
            // The first level of a recipe is enough to have its material; higher levels are not
            // looked at.
            if (recipe.Levels?[0] is { } first && first.PlayerLevel <= _level && first.Input.All(i => _goods.Contains(i.DefId))) _goods.Add(recipe.MaterialId);
        }
        // Places are judged one after another while _open grows, so a place can open in the same
        // pass as the one that stood before it.
        foreach (MapLocationDefinition place in Places().Where(p => !_open.Contains(p) && WhatStops(p).Length == 0 && WantsOf(p).All(_goods.Contains)))
        {
            _open.Add(place);
            // Contracts pay in coins.
            if (place is ContractorDefinition) _goods.Add(Material.Coin);
        }
        // What only a festival brings is gone with it.
        foreach (MapLocationDefinition place in _open.Cast<MapLocationDefinition>().Where(p => p.EventId == 0)) _goods.UnionWith(GoodsOf(place));
        return _goods.Count + _open.Count + _buildingLevels.Values.Sum() > before;
    }

    /// <summary>
    /// Raises one building as far as it goes now. A level needs its player level, its materials and
    /// the required building, whose level is read from the stored state; what is built later in the
    /// pass counts from the next call on.
    /// </summary>
    private void Build(BuildingDefinition building)
    {
        int level = _buildingLevels.GetValueOrDefault(building.DefId);
        // The town hall stands from the start. Without this, whatever asks for a hall could wait
        // for a building that waits for goods itself.
        if (level == 0 && building.Type == BuildingType.TownHall) level = 1;
        // While no material is known at all, material prices are ignored. Otherwise the first
        // producers could not be built, and nothing would ever be made.
        while (building.GetLevelDefinition(int.MaxValue, level + 1) is { } next && next.Price.PlayerLevel <= _level && next.Price.MaterialPrice.All(p => _goods.Contains(p.DefId) || _goods.Count == 0)
            && (next.Price.RequirementDefId == 0 || _buildingLevels.GetValueOrDefault(next.Price.RequirementDefId) >= next.Price.RequirementLevel)) level++;
        if (level > 0) _buildingLevels[building.DefId] = level;
    }

    private bool CanMake(BuildingProductionDefinition product) => product.Inputs.All(i => _goods.Contains(i.DefId));

    /// <summary>
    /// Asked again for all open places in each pass, because the answer grows: suppliers and
    /// markets add goods with the player's level, markets and dealers with the goods already known.
    /// For a dealer's trade one known input is enough.
    /// </summary>
    private IEnumerable<int> GoodsOf(MapLocationDefinition place) => place switch
    {
        UpgradeableDefiniton source => [source.MaterialId],
        RefresheableDefiniton source => [source.MaterialId],
        SupplierDefinition supplier => (supplier.Materials ?? []).Where(m => m.PlayerLevel <= _level).Select(m => m.OutputId),
        MarketplaceDefinition market => market.Materials.Where(m => m.MinLevel <= _level && _goods.Contains(m.InputId)).Select(m => m.OutputId),
        DealerDefinition dealer => dealer.GetAllTrades().Where(t => t.Inputs?.Any(i => _goods.Contains(i.DefId)) == true).Select(t => t.OutputId),
        _ => [],
    };

    /// <summary>
    /// Takes the materials of all contracts together, so a contractor opens only when the last of
    /// them can be had too. Other kinds want nothing, and All on an empty list is true.
    /// </summary>
    private static IEnumerable<int> WantsOf(MapLocationDefinition place) => place switch
    {
        ContractorDefinition contractor => Enumerable.Range(1, contractor.TotalContractsCounted).Select(i => contractor.GetContract(i)!).Where(c => c.ObjectiveTypeId == ObjectType.Material).Select(c => c.ObjectiveDefId),
        GlobalContractorDefinition contractor => contractor.Objectives.Where(o => o.Type == ObjectType.Material.ToString()).Select(o => o.DefId),
        _ => [],
    };

    /// <summary>Empty when a ship can sail there.</summary>
    private string WhatStops(MapLocationDefinition place)
    {
        if (place.ReqPlayerLevel > _level) return "its level comes later";
        // Single ids and the list of required locations are brought into one form. An id of 0
        // means that nothing is required; of the rest, each must be passed.
        IEnumerable<(string? Kind, int Id)> needed =
            [("contractor", place.ContractorId), ("global_contractor", place.GlobalContractorId), ("outpost", place.OutpostId), .. (place.RequiredLocations ?? []).Select(r => (r.ObjectType, r.UniqueId))];
        if (needed.Where(n => n.Id != 0).Select(n => WhatStopsBehind(n.Kind, n.Id, place)).FirstOrDefault(why => why.Length > 0) is { } missing) return missing;
        // One open alternative is enough. An empty text sorts before every other, so Min returns
        // it as soon as one alternative is free; if not, it returns one of the reasons.
        if (place.RequiredOne?.Select(r => WhatStopsBehind(r.ObjectType, r.UniqueId, place)).DefaultIfEmpty("\"required_one\" is empty").Min() is { Length: > 0 } none) return none;
        // Counts the best crew of one ship at its top level, not of a fleet. It goes by the
        // place's own level and not by _level, so the answer is the same in each round; without a
        // fitting ship it is 0.
        int crew = All<ShipDefinition>(ObjectType.Ship).Where(s => !s.Hide && s.PlayerLevel <= Math.Max(1, place.ReqPlayerLevel) && s.SlotUsage >= place.Slots && s.StatsCalculationId == 0)
            .Select(s => s.GetSailors(s.TotalLevels, 1, AnyPlayer)).DefaultIfEmpty().Max();
        if (place.GetSailors(1) > crew) return $"it takes {place.GetSailors(1)} sailors, ships for level {place.ReqPlayerLevel} have {crew} at most";
        return "";
    }

    /// <summary>Empty when the earlier place can be done and then opens the later one.</summary>
    private string WhatStopsBehind(string? kind, int id, MapLocationDefinition place)
    {
        // A kind or id that leads to no definition ends in the same answer as a place not yet
        // open, and so shows up in the final report.
        var before = ObjectType.From(kind) is { } type ? world.GetDefinition<MapLocationDefinition>(type, id, false) : null;
        if (before is null || !_open.Contains(before)) return $"{kind} {id} comes first";
        // Being open is not enough: the earlier place must also name this one, a crossroad among
        // its options, other kinds under their unlocked locations.
        if (before is CrossroadDefinition crossroad) return crossroad.Options?.Any(o => o.DestType == place.ObjectType.ToString() && o.DestDefId == place.DefId) == true ? "" : $"{kind} {id} has no option for it";
        return before.UnlockedLocations?.Any(u => u.ObjectType == place.ObjectType.ToString() && u.Ids.Contains(place.DefId)) == true ? "" : $"{kind} {id} does not list it under \"unlocked_locations\"";
    }

    private sealed class PlayerFigures : IPlayerFigures
    {
        public int Pid => 1;
        public int Level => 1;
        public int MedianCapacity => 20;
        public int MedianCrew => 5;
        public int Timestamp => 0;
        public int CaptainRotationLevel => 1;
        public IReadOnlyList<int> ActiveEvents => [];
        public IReadOnlyCollection<int> HiredCaptains => [];
    }
}
