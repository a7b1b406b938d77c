/*
 * Keeps the state of one simulated player (clock, goods, sailors, buildings, ships, contracts,
 * experience) and changes it by moves that the definitions allow; a refused move throws
 * InvalidOperationException. The clock moves in Pass alone, which Build also calls for short jobs,
 * so voyages and productions book their results at once and the caller has to wait for ships and
 * workshops. A typical move checks the rules, takes goods, gives goods and ends in Earn. Earn may
 * raise Level, and with it the medians from which goals and rewards are reckoned. The harbour
 * hands itself to the definitions as IPlayerFigures, so amounts depend on its present state.
 */
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Packer.Tests;

/// <summary>A harbour reckoned from the definitions alone: what things cost, bring and how long they take. It refuses what a player could not do.</summary>
public sealed class PlayedHarbour : IPlayerFigures
{
    private const int TownHall = 1;

    private readonly DefinitionsDatabase _world;
    private readonly Dictionary<int, double> _goods = new() { [Material.Wood] = 30, [Material.Gem] = 20 };
    private readonly Dictionary<int, int> _buildings = new() { [TownHall] = 1 };
    /// <summary>
    /// Number of levels paid for, by recipe id. It doubles as the index of the next level in
    /// Levels.
    /// </summary>
    private readonly Dictionary<int, int> _recipes = [];
    /// <summary>
    /// Contractors and sources pack two figures into one number: finished steps times 1,000,000
    /// plus the amount gathered in the present step. 2,000,150 means two contracts done and 150
    /// units of the third delivered, so an amount within a step must stay below a million. Outposts
    /// store just the number of sailors landed.
    /// </summary>
    private readonly Dictionary<MapLocationDefinition, double> _progress = [];
    /// <summary>
    /// Holds reckoned goals only, because the medians behind them change with the level; see Goal.
    /// </summary>
    private readonly Dictionary<ContractDefinition, int> _goals = [];
    private readonly HashSet<MapLocationDefinition> _done = [];
    /// <summary>
    /// Kept as a fraction, since Pass adds parts of a sailor. Land counts whole ones.
    /// </summary>
    private double _sailors = 30;
    private double _xp;

    public PlayedHarbour(DefinitionsDatabase world)
    {
        // Get reads this field, so it must be set before the first ship is looked up below.
        _world = world;
        LastLevel = world.GetAll<LevelupDefinition>(ObjectType.LevelUp).Max(l => l.DefId);
        Ships.Add(new Ship(Get<ShipDefinition>(ObjectType.Ship, 1)));
    }

    public sealed class Ship(ShipDefinition definition)
    {
        public ShipDefinition Definition => definition;
        public int Level { get; set; } = 1;
        /// <summary>
        /// The value of Now from which the ship is in port again. It starts at 0, so a new ship can
        /// sail at once.
        /// </summary>
        public int Home { get; set; }
        /// <summary>
        /// Read from the present level at every call, so raising Level is all that an upgrade has
        /// to do.
        /// </summary>
        public int Capacity => definition.GetLevelDefinition(Level)!.Capacity;
        public int Crew => definition.GetLevelDefinition(Level)!.Sailors;
    }

    /// <summary>Of some kinds of buildings a city has several: the second one of kind 9 is 109, the third 209.</summary>
    public const int Copy = 100;

    public List<Ship> Ships { get; } = [];

    /// <summary>Ships without a berth lie in the depot.</summary>
    public List<Ship> Depot { get; } = [];
    public int Now { get; private set; }
    public int Level { get; private set; } = 1;
    public int Pid => 1;
    public int MedianCapacity => Levelup.MedianCapacity;
    public int MedianCrew => Levelup.MedianCrew;
    public int Timestamp => Now;
    public int CaptainRotationLevel => Level;
    public IReadOnlyList<int> ActiveEvents => [];
    public IReadOnlyCollection<int> HiredCaptains => [];
    /// <summary>
    /// The building with the largest number of slots decides; slots of several buildings are not
    /// added up.
    /// </summary>
    public int Berths => Built().Max(b => b.ShipSlots());
    /// <summary>
    /// Ships at sea keep their berths, while those in Depot take none.
    /// </summary>
    public int FreeBerths => Berths - Ships.Sum(s => s.Definition.SlotUsage);
    public double Sailors => _sailors;
    public double Store => Built().Sum(b => b.StorageCapacity);
    /// <summary>
    /// Falls below zero when a whole load came into a nearly full store. Goods without a limit take
    /// no room.
    /// </summary>
    public double Room => Store - _goods.Where(g => IsLimited(g.Key)).Sum(g => g.Value);

    /// <summary>The last level has no end.</summary>
    public int LastLevel { get; }

    private LevelupDefinition Levelup => Get<LevelupDefinition>(ObjectType.LevelUp, Level);

    public T Get<T>(ObjectType kind, int id) where T : Definition => _world.GetDefinition<T>(kind, id)!;

    public double Stock(int material) => _goods.GetValueOrDefault(material);

    public int BuildingLevel(int id) => _buildings.GetValueOrDefault(id);

    public bool IsDone(MapLocationDefinition place) => _done.Contains(place);

    public void Pass(int seconds)
    {
        Now += seconds;
        int beds = Built().Sum(b => b.SailorsCapacity), born = Built().Sum(b => b.SailorsRegen);
        // With 30 sailors, 50 beds and 60 born an hour, 600 seconds add 10 and make 40. The outer
        // Max protects a crowd larger than the beds: 55 sailors stay 55 instead of dropping to 50.
        _sailors = Math.Max(_sailors, Math.Min(beds, _sailors + born * seconds / 3600.0));
    }

    public bool CanPay(PriceDefinition price) => price.MaterialPrice.All(p => Stock(p.DefId) >= p.Amount);

    /// <summary>As the storehouse lets a player do.</summary>
    public void ThrowAway(int material, double amount) => Take(material, amount);

    public BuildingLevelDefinition? NextLevel(int id)
    {
        // The remainder finds the kind of a copy: 109 reads the definition of building 9, but has
        // a level of its own under 109.
        BuildingLevelDefinition? next = Get<BuildingDefinition>(ObjectType.Building, id % Copy).GetLevelDefinition(Now, BuildingLevel(id) + 1);
        // Only the first level of a building needs a free slot from the town hall. For 109 the
        // copy number is 1, so the town hall must grant more than one slot for kind 9; later
        // levels skip that test.
        return next is not null && next.Price.PlayerLevel <= Level && BuildingLevel(next.Price.RequirementDefId) >= next.Price.RequirementLevel
            && (BuildingLevel(id) > 0 || Get<BuildingDefinition>(ObjectType.Building, TownHall).GetLevelDefinition(Now, BuildingLevel(TownHall))!.Price.GetSlotCount(ObjectType.Building, id % Copy) > id / Copy) ? next : null;
    }

    public void Build(int id)
    {
        BuildingLevelDefinition next = NextLevel(id) ?? throw new InvalidOperationException($"building {id} has no next level now");
        Pay(next.Price);
        // The wait comes before the new level is entered, so sailors born meanwhile follow the old
        // buildings. A job of 45 seconds moves the clock by 45, one of 600 leaves it alone, and in
        // both cases the level counts as soon as Build returns.
        Pass(next.UpgradeTime < 60 ? next.UpgradeTime : 0); // longer ones go on while the player sails
        _buildings[id] = next.LevelId;
        Earn(next.Xp);
    }

    public void Buy(int shipId)
    {
        ShipDefinition ship = Get<ShipDefinition>(ObjectType.Ship, shipId);
        // Ships in the depot still count towards MaxCount, although they free their berths.
        if (ship.PlayerLevel > Level || ship.SlotUsage > FreeBerths || Ships.Concat(Depot).Count(s => s.Definition == ship) >= ship.MaxCount) throw new InvalidOperationException($"ship {shipId} cannot be bought");
        PriceDefinition price = ship.GetPrice(1, ShipLevelDefinition.Both, Level, this)!;
        Pay(price);
        Ships.Add(new Ship(ship) { Home = Now });
        Earn(price.Xp);
    }

    /// <summary>
    /// Null at the top level, which Upgrade turns into an exception.
    /// </summary>
    public PriceDefinition? UpgradePrice(Ship ship) => ship.Level < ship.Definition.TotalLevels ? ship.Definition.GetPrice(ship.Level + 1, ShipLevelDefinition.Both, Level, this) : null;

    public void Upgrade(Ship ship)
    {
        PriceDefinition price = UpgradePrice(ship) ?? throw new InvalidOperationException($"{ship.Definition.Name} has its top level");
        Pay(price);
        ship.Level++;
        Earn(price.Xp);
    }

    /// <summary>Runs a production to its end.</summary>
    public void Produce(int building, int production)
    {
        BuildingProductionDefinition product = Product(building, production);
        // Asked before the inputs are taken, so room that they would free does not count, and a
        // refusal leaves the stock untouched.
        NeedRoom(product.MaterialDefId);
        foreach (BuildingProductionInput input in product.Inputs) Take(input.DefId, input.Amount);
        Give(product.MaterialDefId, product.Amount);
    }

    public BuildingProductionDefinition Product(int building, int production) =>
        Get<BuildingDefinition>(ObjectType.Building, building % Copy).GetLevelDefinition(Now, BuildingLevel(building))!.GetProductionById(production)!;

    /// <summary>All catches of one run of every boat.</summary>
    public int CollectBoats()
    {
        BoatLevelDefinition boat = Get<BoatDefinition>(ObjectType.Boat, 1).GetLevelDefinition(Built().Max(b => b.BoatLevel))!;
        // The whole catch is booked now, and the length of the run goes back to the caller, who
        // has to let it pass. Three turns of 20 seconds with 5 goods each give 15 goods and return
        // 60.
        Give(boat.OutputId, boat.OutputAmount * boat.TurnsCount);
        return boat.TurnTime * boat.TurnsCount;
    }

    /// <summary>Whether it is on the map and not done yet.</summary>
    public bool IsKnown(MapLocationDefinition place) => !IsDone(place) && place.EventId == 0 && place.ReqPlayerLevel <= Level && IsOpen(place);

    public bool CanSail(Ship ship, MapLocationDefinition place, int level = 1) =>
        ship.Home <= Now && ship.Definition.SlotUsage >= place.Slots && ship.Crew >= place.GetSailors(level) && _sailors >= place.GetSailors(level) && IsKnown(place);

    /// <summary>
    /// All requirements must be met, and an id of 0 stands for none. Voyages mark contractors and
    /// outposts as done but no crossroads, so LeadsTo asks IsKnown about a crossroad, which leads
    /// back here for its own requirements. The recursion ends only if the requirements form no
    /// circle.
    /// </summary>
    private bool IsOpen(MapLocationDefinition place) =>
        new[] { (ObjectType.Contractor, place.ContractorId), (ObjectType.Outpost, place.OutpostId) }
            .Concat((place.RequiredLocations ?? []).Select(r => (ObjectType.From(r.ObjectType)!, r.UniqueId)))
            .All(n => n.Item2 == 0 || LeadsTo(Get<MapLocationDefinition>(n.Item1, n.Item2), place));

    /// <summary>At a crossroad this player takes the first way.</summary>
    private bool LeadsTo(MapLocationDefinition before, MapLocationDefinition place) =>
        before is CrossroadDefinition crossroad ? IsKnown(crossroad) && crossroad.Options![0].DestDefId == place.DefId : IsDone(before);

    /// <summary>The level of a recipe that the player may bake at, after paying for those that can be paid; null for none.</summary>
    public ProductionRecipeLevelDefinition? Recipe(ProductionRecipeDefinition recipe)
    {
        int known = _recipes.GetValueOrDefault(recipe.DefId);
        // Asking for a recipe spends goods: each turn pays for one more level as long as the
        // player's level and the stock allow it, so one call can buy several.
        while (known < recipe.Levels!.Count && recipe.Levels[known] is var next && next.PlayerLevel <= Level && next.Price.All(p => Stock(p.DefId) >= p.Amount))
        {
            foreach (PriceData part in next.Price) Take(part.DefId, part.Amount);
            _recipes[recipe.DefId] = ++known;
        }
        // Levels counts from 0, so with two levels paid for the present one is at index 1.
        return known == 0 ? null : recipe.Levels[known - 1];
    }

    public void Bake(ProductionRecipeDefinition recipe)
    {
        ProductionRecipeLevelDefinition level = Recipe(recipe)!;
        NeedRoom(recipe.MaterialId);
        foreach (ProductionRecipeInputData input in level.Input) Take(input.DefId, input.Amount);
        Give(recipe.MaterialId, level.Amount);
    }

    /// <summary>Gives one good for another one at a dealer, the market or a supplier, who takes nothing.</summary>
    public void Exchange(Ship ship, MapLocationDefinition place, int input, double price, int output, double amount, int travelTime)
    {
        if (!CanSail(ship, place)) throw new InvalidOperationException($"{ship.Definition.Name} cannot sail to {place.Name}");
        NeedRoom(output);
        Depart(ship, place.GetSailors(), travelTime);
        // A supplier is passed with input 0 and takes nothing.
        if (input > 0) Take(input, price);
        Give(output, amount);
    }

    /// <summary>A whole voyage; goods and experience are booked at once, the ship is back later.</summary>
    public void Sail(Ship ship, MapLocationDefinition place)
    {
        // Fixed before the progress changes, so sailors, travel time and load all belong to the
        // level at which the ship set out.
        int level = place is UpgradeableDefiniton source ? SourceLevel(source) : 1;
        if (!CanSail(ship, place, level)) throw new InvalidOperationException($"{ship.Definition.Name} cannot sail to {place.Name}");
        // Must come before the landing, because Land expects the sailing crew to be gone from
        // _sailors already. Its experience may also raise Level, and goals and rewards below are
        // then reckoned at the new level.
        Depart(ship, place.GetSailors(level), place.GetTravelTime(level));
        switch (place)
        {
            case ContractorDefinition contractor: Deliver(ship, contractor); break;
            case UpgradeableDefiniton source2: Fetch(ship, source2, level); break;
            case OutpostDefinition outpost: Man(ship, outpost); break;
        }
    }

    private void Depart(Ship ship, int sailors, int travelTime)
    {
        // These sailors do not come back with the ship; only Pass raises the number again.
        _sailors -= sailors;
        ship.Home = Now + travelTime;
        // Rounded up for one berth and then multiplied: 2.1 on a ship of two berths earns 6, not
        // 5.
        Earn(ship.Definition.SlotUsage * Math.Ceiling(Economy.CalculateXPFor(sailors, ship.Capacity, travelTime, Level)));
    }

    /// <summary>
    /// The cast binds before the division, so whole numbers are divided: 2,000,150 gives 2 and
    /// therefore contract 3. Ask only while the contractor is not done, as the number afterwards
    /// lies one past the last contract.
    /// </summary>
    public ContractDefinition Contract(ContractorDefinition contractor) => contractor.GetContract(1 + (int)_progress.GetValueOrDefault(contractor) / 1_000_000)!;

    /// <summary>What is left of the present contract.</summary>
    public double Missing(ContractorDefinition contractor) => Goal(contractor, Contract(contractor)) - _progress.GetValueOrDefault(contractor) % 1_000_000;

    /// <summary>
    /// At the top level the gathered amount is not reset any more, and Min holds the result at
    /// MaxLevel however far it runs.
    /// </summary>
    public int SourceLevel(UpgradeableDefiniton source) => Math.Min(source.MaxLevel, 1 + (int)_progress.GetValueOrDefault(source) / 1_000_000);

    public bool IsLimited(int material) => Get<MaterialDefinition>(ObjectType.Material, material).Limited;

    /// <summary>
    /// A percentage of the median, rounded up: 150 percent of 25 is 37.5 and gives 38.
    /// </summary>
    private int Difficulty(int percent, int median) => (int)Math.Ceiling(median / 100.0 * percent);

    private int Difficulty(ContractDefinition contract) => Difficulty(contract.Difficulty, contract.ObjectiveTypeId == ObjectType.Sailor ? MedianCrew : MedianCapacity);

    /// <summary>A contract keeps the goal that it began with.</summary>
    private int Goal(ContractorDefinition contractor, ContractDefinition contract)
    {
        if (contractor.Type == ContractorDefinition.Static || contract.Amount > 0) return contract.Amount;
        // Reckoned at the first question and then kept, so a rise in level between two voyages
        // does not move the goal. The step for rounding is at least 1, even when Round is 0.
        if (!_goals.TryGetValue(contract, out int goal)) _goals[contract] = goal = Utils.RoundTo(Difficulty(contract) * contract.Bonus, Math.Max(1, contract.Round));
        return goal;
    }

    private void Deliver(Ship ship, ContractorDefinition contractor)
    {
        ContractDefinition contract = Contract(contractor);
        // The load is cut to what is missing: with a goal of 100, 80 delivered and a capacity of
        // 50, only 20 leave the stock.
        double delivered = _progress.GetValueOrDefault(contractor) % 1_000_000, goal = Goal(contractor, contract), load = Math.Min(ship.Capacity, goal - delivered);
        if (contract.ObjectiveTypeId == ObjectType.Sailor) load = Land(ship, contractor, goal - delivered);
        else Take(contract.ObjectiveDefId, load);
        if (delivered + load < goal)
        {
            _progress[contractor] = _progress.GetValueOrDefault(contractor) + load;
            return;
        }
        foreach (RewardDefinition reward in contract.Rewards)
        {
            double amount = reward.GetAmount(Level, this);
            // Outside static contractors experience is a share of what the present level needs, in
            // thousandths: 50 of 2000 gives 100. Other amounts below 1 mean that the reward
            // follows the size of the contract.
            if (contractor.Type != ContractorDefinition.Static && reward.ObjectType == ObjectType.Xp) amount = Math.Floor(Levelup.Xp * reward.XpPct / 1000);
            else if (amount < 1) amount = Difficulty(contract) * reward.Bonus;
            Reward(reward.ObjectType, reward.ObjectDefId, amount);
        }
        // Replaces the packed number, so the next contract begins with nothing delivered.
        _progress[contractor] = contract.Id * 1_000_000.0;
        if (contract.Id == contractor.TotalContracts) _done.Add(contractor);
    }

    private void Fetch(Ship ship, UpgradeableDefiniton source, int level)
    {
        NeedRoom(source.MaterialId);
        double load = ship.Capacity * source.GetMaterialKoef(level);
        Give(source.MaterialId, load);
        double progress = _progress.GetValueOrDefault(source) + load;
        // At level 2 with an amount of 500, progress 1,000,480 and a load of 50 pass the mark. The
        // number becomes 2,000,000, and the 30 units too many do not count for level 3, though
        // they stay in the store.
        if (level < source.MaxLevel && progress % 1_000_000 >= source.GetAmount(level))
        {
            Earn(Economy.GetXpForOutpost(Levelup.Xp, source.GetXpPct(level)));
            progress = level * 1_000_000.0;
        }
        _progress[source] = progress;
    }

    private void Man(Ship ship, OutpostDefinition outpost)
    {
        // A generated outpost takes its goal from the median crew at each landing, so it follows
        // the player's level; others have a fixed crew.
        int goal = outpost.Type == "generated" ? Utils.RoundTo(Difficulty(outpost.Difficulty, MedianCrew), Math.Max(1, outpost.Round)) : outpost.Crew;
        double delivered = _progress.GetValueOrDefault(outpost);
        _progress[outpost] = delivered + Land(ship, outpost, goal - delivered);
        if (_progress[outpost] < goal) return;
        Earn(outpost.Xp > 0 ? outpost.Xp : Economy.GetXpForOutpost(Levelup.Xp, outpost.XpPct));
        _done.Add(outpost);
    }

    /// <summary>The crew stays there; those who sail the ship are part of it.</summary>
    private double Land(Ship ship, MapLocationDefinition place, double missing)
    {
        // Depart has already taken the sailing crew off, so it is added again here. With a crew of
        // 20, 30 missing, 5 who sailed and 12 left at home, 17 land and 12 more leave the harbour.
        // If only 3 are missing, 3 land and nobody else leaves.
        double landed = Math.Min(Math.Min(ship.Crew, missing), Math.Floor(_sailors) + place.GetSailors());
        _sailors -= Math.Max(0, landed - place.GetSailors());
        return landed;
    }

    private IEnumerable<BuildingLevelDefinition> Built() => _buildings.Select(b => Get<BuildingDefinition>(ObjectType.Building, b.Key % Copy).GetLevelDefinition(Now, b.Value)!);

    private void Pay(PriceDefinition price)
    {
        // Parts are taken one by one and not put back when a later one is missing. Ask CanPay
        // first where a refusal must leave the stock whole.
        foreach (PriceData part in price.MaterialPrice) Take(part.DefId, part.Amount);
    }

    private void Take(int material, double amount)
    {
        if (Stock(material) < amount) throw new InvalidOperationException($"{amount} of material {material} asked for, {Stock(material)} there");
        _goods[material] = Stock(material) - amount;
    }

    private void Give(int material, double amount) => _goods[material] = Stock(material) + amount;

    /// <summary>Whoever has room left may fetch a whole load, even when it is too much.</summary>
    private void NeedRoom(int material)
    {
        // With a store of 100 and 90 in it, a load of 40 is accepted and Room becomes -30; the
        // next limited good is refused until Room is above zero again.
        if (IsLimited(material) && Room <= 0) throw new InvalidOperationException($"no room for material {material}");
    }

    private void Reward(ObjectType? type, int id, double amount)
    {
        // Rewards of other kinds are passed over without an error.
        if (type == ObjectType.Xp) Earn(amount);
        else if (type == ObjectType.Material) Give(id, amount);
    }

    private void Earn(double xp)
    {
        _xp += xp;
        // One gain can lift several levels: with 90 in hand, 150 more and levels that need 100 and
        // 120, the player rises twice and keeps 20. At the last level experience only piles up.
        while (Level < LastLevel && _xp >= Levelup.Xp)
        {
            _xp -= Levelup.Xp;
            LevelupDefinition reached = Levelup;
            // Raised before the rewards are given, so their amounts follow the new level and a
            // reward of experience can call Earn again on a consistent state.
            Level++;
            foreach (RewardDefinition reward in reached.Rewards) Reward(reward.ObjectType, reward.ObjectDefId, reward.GetAmount(Level, this));
        }
    }
}
