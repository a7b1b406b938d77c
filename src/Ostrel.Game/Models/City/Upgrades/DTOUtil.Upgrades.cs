/*
 * Builds the objects that compare a building's present level with its next one.
 * GetUpgradeBuildingDTO picks a subclass by building type and fills the figures peculiar to that
 * type, while GetRenovationDTO makes a plain item for a ruin. Both then pass through
 * UpdateUpgradeBuildingDTO, which adds what all kinds share: looks, times, prices and whatever
 * stands in the way. The results are snapshots of the player's level, gems and materials at the
 * moment of the call, so they must be built anew when those change.
 */
namespace Ostrel.Game.Models;

/// <content>What the next level of a building costs and brings. At the highest level it brings the same and has no price.</content>
public static partial class DTOUtil
{
    /// <summary>The definition of the one kind of fishing boat.</summary>
    public const int FishingBoatId = 1;

    /// <summary>Null for a ruin and for a kind of building that has nothing to compare.</summary>
    public static UpgradeBuildingDTO? GetUpgradeBuildingDTO(BuildingModel model)
    {
        if (model.LevelDefinition is not { } current)
            return null;
        // Kept apart from the fallback below: the comparisons need a definition on both sides, but
        // the shared step must still learn from a null that no further level is offered.
        var offered = model.Definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp, model.Level + 1);
        // With the current level on both sides each difference comes out as 0, so the cases below
        // need no check for the highest level.
        var next = offered ?? current;
        var item = model.Type switch
        {
            BuildingType.Factory => new UpgradeBuildingDTO(),
            BuildingType.RecipeFactory => new UpgradeRecipeFactoryDTO
            {
                CurrentPlaces = GameContext.BuildablesModel.GetProductionQueue(model.ObjectId)?.AvailableSlots ?? 0,
                NewPlaces = next.QueueSlots() - current.QueueSlots(),
            },
            BuildingType.Storage => new UpgradeStorageDTO
            {
                LblCapacityNumber = current.StorageCapacity,
                LblCapacityLevelNumber = next.StorageCapacity - current.StorageCapacity,
            },
            BuildingType.House => new UpgradeHouseDTO(current, next),
            BuildingType.TownHall => new UpgradeTownHallDTO(current, next) { Items = GetUnlockedBuildings(current, next) },
            BuildingType.BigWorkshop =>
                new UpgradeBigWorkshopDTO { CurrentMaxCount = current.ShipSlots(), NewMaxCount = next.ShipSlots() - current.ShipSlots() },
            BuildingType.SmallWorkshop => GetUpgradeSmallWorkshopDTO(current, next),
            BuildingType.Lighthouse => new UpgradeLighthouseDTO
            {
                LblNumberOfContractsNumber = current.SocialContracts(),
                LblNumberOfContractsUpgradeNumber = next.SocialContracts() - current.SocialContracts(),
            },
            BuildingType.Museum => GetUpgradeMuseumDTO(current, next),
            _ => null,
        };
        // Takes the offered level, not the fallback; otherwise the highest level would show its
        // own price and times as if it could be bought again.
        if (item is not null)
            UpdateUpgradeBuildingDTO(item, model, offered);
        return item;
    }

    /// <summary>A renovation is the upgrade of a ruin to its first level.</summary>
    public static UpgradeBuildingDTO GetRenovationDTO(BuildingModel ruin)
    {
        var item = new UpgradeBuildingDTO();
        UpdateUpgradeBuildingDTO(item, ruin, ruin.Definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp, ruin.Level + 1));
        return item;
    }

    /// <summary>The catch and the seconds of one fishing trip.</summary>
    public static (int Profit, int Time) GetFishingTrip(int boatLevel) =>
        GameContext.Definitions.GetDefinition<BoatDefinition>(ObjectType.Boat, FishingBoatId)?.GetLevelDefinition(boatLevel) is { } boat
            ? (boat.TurnsCount * boat.OutputAmount, boat.TurnsCount * boat.TurnTime)
            : default;

    /// <summary>
    /// Fills the fields common to all kinds of building; a null next means that there is no further
    /// level.
    /// </summary>
    private static void UpdateUpgradeBuildingDTO(UpgradeBuildingDTO item, BuildingModel model, BuildingLevelDefinition? next)
    {
        (item.Building, item.NewLevel) = (model, model.Level + 1);
        // Old and new look start out equal, so the early return below leaves a comparison without
        // change.
        item.CurrentTexture = item.NewTexture = model.Texture;
        item.CurrentBounds = item.NewBounds = model.VisualBounds;
        item.NameLoc = GetRequirementNameLoc(model.Definition);
        // Prices, times and obstacles keep their defaults here, so UpgradePossible then hangs only
        // on the building's state and its UpgradeAvailable.
        if (next is null)
            return;
        var (price, level) = (next.Price, GameContext.PlayerModel.Level);
        (item.UpgradeTime, item.GemUpgradeTime, item.GemPrice) = (next.UpgradeTime, next.GemUpgradeTime, next.GemPrice);
        // Having exactly the price is enough: 50 gems against a price of 50 gives false, 49 gives
        // true.
        item.GemsNeeded = GameContext.MaterialModel.Gems < next.GemPrice;
        var look = model.GetNextVisualDefinition(next.VisualNumero);
        (item.NewTexture, item.NewBounds) = (look?.Texture, look?.Bounds ?? default);
        (item.Xp, item.ShipSlots) = (next.Xp, next.ShipSlots());
        (item.MaterialPrice, item.MissingMaterials) = (price.MaterialPrice, MissingMaterials(price.MaterialPrice));
        // Holds the level to reach, not the levels lacking: a player at 7 facing a demand of 10
        // gets 10, and at 10 he gets null.
        item.PlayerLevel = level < price.PlayerLevel ? price.PlayerLevel : null;
        item.PlayerLevelGem = level < price.PlayerLevelGem ? price.PlayerLevelGem : null;
        // The requirement is reported only while the player's best building of that kind is below
        // the demanded level. The definition is looked up last, since its name is needed only
        // then; without a definition no requirement is set.
        if (price.RequirementTypeId == ObjectType.Building
            && GameContext.BuildablesModel.GetBuildingDefIdMaxLevel(price.RequirementDefId) < price.RequirementLevel
            && GameContext.Definitions.GetDefinition(ObjectType.Building, price.RequirementDefId) is BuildingDefinition required)
        {
            (item.RequirementDefId, item.RequirementName, item.RequirementLevel) = (required.DefId, GetRequirementNameLoc(required), price.RequirementLevel);
        }
    }

    /// <summary>
    /// Only the boat count is given as a difference; profit and time are full values for each
    /// level, so a view must not add them together.
    /// </summary>
    private static UpgradeSmallWorkshopDTO GetUpgradeSmallWorkshopDTO(BuildingLevelDefinition current, BuildingLevelDefinition next)
    {
        // A boat level without a definition yields zeros for both catch and time.
        var (trip, nextTrip) = (GetFishingTrip(current.BoatLevel), GetFishingTrip(next.BoatLevel));
        // The slots that a level grants are kept in its price, so the present count comes from the
        // price of the current level.
        var boats = current.Price.GetSlotCount(ObjectType.Boat);
        return new()
        {
            CurrentMaxCount = boats,
            NewMaxCount = next.Price.GetSlotCount(ObjectType.Boat) - boats,
            CurrentProfit = trip.Profit,
            NewProfit = nextTrip.Profit,
            CurrentTime = trip.Time,
            NewTime = nextTrip.Time,
        };
    }

    /// <summary>
    /// Unlike in most of the other comparisons, the new figures here are totals and not increments,
    /// slots included.
    /// </summary>
    private static UpgradeMuseumDTO GetUpgradeMuseumDTO(BuildingLevelDefinition current, BuildingLevelDefinition next)
    {
        var cycle = GameContext.MuseumModel.GetLevelDefinition(current.LevelId);
        // When the museum has no entry for the next level, the present cycle stands in, and profit
        // and time show no change.
        var nextCycle = GameContext.MuseumModel.GetLevelDefinition(next.LevelId) ?? cycle;
        // The fallback to 0 covers the whole product: 3 turns of 40 give 120, and a missing cycle
        // gives 0.
        return new()
        {
            CurrentSlots = current.MuseumSlots(),
            NewSlots = next.MuseumSlots(),
            CurrentProfit = cycle?.TurnsCount * cycle?.OutputAmount ?? 0,
            NewProfit = nextCycle?.TurnsCount * nextCycle?.OutputAmount ?? 0,
            CurrentTime = cycle?.TurnsCount * cycle?.TurnTime ?? 0,
            NewTime = nextCycle?.TurnsCount * nextCycle?.TurnTime ?? 0,
        };
    }

    /// <summary>
    /// Lists the buildings whose allowance grows, with the old and the new limit.
    /// </summary>
    private static List<BuildingDTO> GetUnlockedBuildings(BuildingLevelDefinition current, BuildingLevelDefinition next)
    {
        var items = new List<BuildingDTO>();
        foreach (var slot in next.Price.Slots.Where(static slot => slot.TypeId == ObjectType.Building))
        {
            var allowed = current.Price.GetSlotCount(ObjectType.Building, slot.DefId);
            // A limit going from 2 to 3 makes a row with 2 and 3; one staying at 2 is left out, as
            // are buildings without a definition and hidden ones, unless the player is a tester.
            if (allowed >= slot.Amount
                || GameContext.Definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, slot.DefId) is not { } building
                || (building.Hide && !GameContext.SessionData.IsTester))
            {
                continue;
            }
            items.Add(new BuildingDTO(building) { CurrentCount = allowed, MaxCount = slot.Amount });
        }
        return items;
    }
}
