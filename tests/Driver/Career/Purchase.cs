/*
 * Lists what could be bought for materials now, each with its price, a weight and the action that
 * buys it. The static properties query the game again on each enumeration, and nothing is bought
 * until Buy is called. SensiblePlayer sorts by the worth of the price divided by Use, so a higher
 * Use lets a dearer purchase come first. The records hold the state they were built from, so he
 * chooses anew after buying.
 */
namespace Ostrel.Tests;

/// <summary>Something that the player could buy next without gems.</summary>
/// <param name="Use">How much he would give for it; 1 for an ordinary upgrade.</param>
internal sealed record Purchase(string Name, IReadOnlyList<PriceData> Price, double Use, Action Buy)
{
    /// <summary>
    /// As a divisor of the price, this puts a purchase worth 12 efforts level with an ordinary
    /// upgrade worth 2.
    /// </summary>
    private const double ForAQuest = 6;

    /// <summary>A ship is replaced only by one that carries so much more.</summary>
    private const double WorthAChange = 1.1;

    /// <summary>The room in the store that its price takes.</summary>
    public double Bulk => Price.Where(static good => Material.IsCommodity(good.DefId)).Sum(static good => good.Amount);

    /// <summary>
    /// The order decides ties: the sort in SensiblePlayer is stable, so of two equal purchases the
    /// one listed earlier wins.
    /// </summary>
    public static IEnumerable<Purchase> All => Buildings.Concat(Plots).Concat(Recipes).Concat(Decorations).Concat(Ships).Concat(Visitors).Concat(ShipLevels);

    private static BuildablesModel Town => GameContext.BuildablesModel;

    /// <summary>
    /// A building with a running production is listed even when the command is not offered,
    /// provided that level and requirements are met. He can then save for it, and its Workshop
    /// tells the buyer to wait until production has ended.
    /// </summary>
    private static IEnumerable<Purchase> Buildings =>
        from building in Town.Buildings
        let offer = building.IsRuin ? DTOUtil.GetRenovationDTO(building) : DTOUtil.GetUpgradeBuildingDTO(building)
        where offer is not null && building.UpgradeAvailable(Moves.Now)
        let command = new BuildingUpgradeStartCommand(building, offer, forGems: false)
        where command.IsOffered || (building.HasProduction && offer is { RequirementNeed: false, PlayerLevelNeed: false })
        select new Purchase($"{building.Definition.Name} {offer.NewLevel}", offer.MaterialPrice, UseOf(building), () => command.TryExecute()) { Workshop = building };

    /// <summary>
    /// A use of 0.5 doubles the price in the ranking: a plot worth 3 efforts stands beside an
    /// ordinary upgrade worth 6.
    /// </summary>
    private static IEnumerable<Purchase> Plots => DTOUtil.GetBuildAreaDTO().Where(static plot => !plot.RequirementNeed)
        .Select(static plot => new Purchase($"plot {plot.DefId}", plot.MaterialPrice, 0.5, () => new BuyBuildareaCommand(plot, isGemBuy: false).TryExecute()));

    /// <summary>
    /// A recipe without a next level drops out here, because comparing null with the level gives
    /// false. That is what makes recipe.Next! valid in the projection.
    /// </summary>
    private static IEnumerable<Purchase> Recipes => Town.GetRecipes(Town.Buildings.Where(static building => !building.IsRuin).SelectMany(static building => building.Definition.RecipeIds))
        .OfType<ProductionRecipe>().Where(static recipe => recipe.Next?.PlayerLevel <= GameContext.PlayerModel.Level)
        .Select(static recipe => new Purchase($"recipe {recipe.DefId}", recipe.Next!.Price, recipe.CurrentLevel == 0 ? 3 : 0.7, () => new UpgradeProductionRecipeCommand(recipe).TryExecute()));

    private static IEnumerable<Purchase> Decorations =>
        from key in GameContext.Decorations.SlotsKeys
        let slot = GameContext.Decorations.GetSlotData(key)!
        where DecorationSlotDataStateCalculator.CalculateState(slot, Moves.Now) == DecorationState.RuinRenovable
        select new Purchase($"decoration {key}", [.. DecorationCommandUtils.PriceOf(slot.RenovateCost)], 0.2, () => new DecorationRenovateCommand(key).TryExecute());

    /// <summary>
    /// A ship that a quest asks for is listed even without a gain in hold. A quest for a ship's
    /// level counts here only while he owns none of that kind; afterwards ShipLevels serves it.
    /// </summary>
    private static IEnumerable<Purchase> Ships =>
        from ship in DTOUtil.GetShipDTO()
        where !ShipOfferRules.CostsOnlyGems(ship) && ShipOfferRules.Find(ship, forGems: true) == OfferBlock.None
        let gain = Berths.Gain(ship.CapacityMax, ship.SlotUsage, WorthAChange)
        let asked = Moves.IsAskedFor(ProgressTypes.HaveTotalBoughtShipX, ship.DefId) || (ship.CurrentCount == 0 && IsLevelAskedFor(ship.DefId))
        where gain > 0 || asked
        select new Purchase(ship.Definition.Name!, ship.MaterialPrice, asked ? ForAQuest : UseOfHold(gain), () => ShipOfferRules.BuyForMaterials(ship));

    private static IEnumerable<Purchase> Visitors =>
        from ship in GameContext.OffersModel.Ships
        where ship is { State: ShipState.AtDocks, SourceType: SourceType.MerchantOffer or SourceType.VintageOffer }
        let price = ship.GetPrice(ship.Definition.StartLevel, ShipLevelDefinition.Both)?.MaterialPrice
        let gain = Berths.Gain(ship.GetMaxCapacity(), ship.SlotUsage, WorthAChange)
        where price is { Count: > 0 } && gain > 0
        select new Purchase($"visiting {ship.Definition.Name}", price, UseOfHold(gain), () => new BuyShipsOfferCommand(ship, isGemBuy: false).Execute());

    /// <summary>
    /// Ships out of service are left out unless a quest asks for their level.
    /// </summary>
    private static IEnumerable<Purchase> ShipLevels =>
        from ship in GameContext.VesselsModel.Ships
        let asked = IsLevelAskedFor(ship.DefId)
        where ship.IsActive || asked
        let kind = ship.Definition.TokenUpgrade ? ShipLevelDefinition.CapacityKind : ShipLevelDefinition.Both
        let price = ShipActions.UpgradePrice(ship, kind)?.MaterialPrice
        where price is { Count: > 0 }
        select new Purchase($"{ship.Definition.Name} {ship.UpgradeLevel + 1}", price, asked ? ForAQuest : 0.7, () => ShipActions.UpgradeForMaterials(ship, kind));

    /// <summary>It must stand still for this.</summary>
    public BuildingModel? Workshop { get; private init; }

    private static bool IsLevelAskedFor(int shipDefId) =>
        Moves.IsAskedFor(ProgressTypes.HaveShipXUpgradedOnLevel, shipDefId) || Moves.IsAskedFor(ProgressTypes.HaveFullyUpgradedShipX, shipDefId);

    /// <summary>
    /// A gain as large as the median hold gives 3. With a median of 60, a gain of 20 gives 1, the
    /// use of an ordinary upgrade.
    /// </summary>
    private static double UseOfHold(double gain) => 3 * gain / GameContext.PlayerModel.MedianCapacity;

    /// <summary>
    /// The first matching arm wins, so a quest outranks the kind of building. A store with a
    /// capacity of 200 gets 3 once more than 140 is taken; below that it falls through to 2 as a
    /// ruin or 1 otherwise.
    /// </summary>
    private static double UseOf(BuildingModel building) => building switch
    {
        _ when Moves.IsAskedFor(ProgressTypes.HaveBuildingXUpgradedOnLevel, building.DefId) => ForAQuest,
        { IsRuin: true } when Moves.IsAskedFor(ProgressTypes.HaveTotalBoughtBuildingX, building.DefId) => ForAQuest,
        { Type: BuildingType.Storage } when StorageRoom.Taken > 0.7 * StorageRoom.Capacity => 3,
        { Type: BuildingType.TownHall or BuildingType.BigWorkshop } => 4,
        { IsRuin: true } => 2,
        _ => 1,
    };
}
