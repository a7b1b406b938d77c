/*
 * Turns definitions and the present state of the game into offers for the shop and the map. For
 * buildings, GetBuildingDTO builds an offer from each definition's first level, and
 * FillRequirement compares the city with what the required building allows; plots take their own
 * path through GetBuildAreaDTO. Flags such as RequirementNeed and GemsNeed are worked out once, so
 * offers must be fetched again after the city or the player's stock changes.
 */
namespace Ostrel.Game.Models;

/// <summary>What the player is offered, and on what terms. Here: buildings and plots.</summary>
public static partial class DTOUtil
{
    /// <summary>Stands for the highest level that has begun.</summary>
    public const int HighestLevel = int.MaxValue;

    public static bool MissingMaterials(IEnumerable<PriceData>? materialPrice) => !GameContext.MaterialModel.CanAfford(materialPrice ?? []);

    /// <summary>First what can be bought now, then what waits for something, last what can never be added again.</summary>
    /// <param name="fits">Which ones are asked for; null for all.</param>
    public static List<BuildingDTO> GetBuildingDTO(Predicate<BuildingDTO>? fits = null)
    {
        var items = new List<BuildingDTO>();
        foreach (var definition in GameContext.Definitions.GetAll<BuildingDefinition>(ObjectType.Building))
        {
            // Hidden buildings reach testers only. A null filter yields null, which differs from
            // false, so the item stays.
            if ((!definition.Hide || GameContext.SessionData.IsTester) && GetBuildingDTOFromDef(definition) is { } item && fits?.Invoke(item) != false)
                items.Add(item);
        }
        // False sorts before true, so open offers lead. MaximumCountBuild is set only together
        // with RequirementNeed and therefore moves an item to the end of the blocked ones. DefId
        // settles ties.
        return [.. items.OrderBy(static item => (item.RequirementNeed, item.MaximumCountBuild, item.RequirementLevel, item.DefId))];
    }

    /// <summary>Null while its first level has not begun.</summary>
    public static BuildingDTO? GetBuildingDTOFromDef(BuildingDefinition definition)
    {
        if (definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp) is not { } first)
        {
            Logger.Of(typeof(DTOUtil)).Warn("Building {0} has no first level yet.", definition.DefId);
            return null;
        }
        var price = first.Price;
        var item = new BuildingDTO(definition)
        {
            Xp = first.Xp,
            MaterialPrice = price.MaterialPrice,
        };
        if (price.RequirementTypeId is { } type && type != ObjectType.NullType)
            FillRequirement(item, GameContext.Definitions.GetDefinition(type, price.RequirementDefId), price);
        // Adds to a building requirement without replacing it, so both can block the same offer.
        if (GameContext.PlayerModel.Level < price.PlayerLevel)
            (item.PlayerLevelNeed, item.RequirementNeed, item.PlayerLevel) = (true, true, price.PlayerLevel);
        // Too few gems do not set RequirementNeed, so the offer still sorts among the open ones.
        if (GameContext.MaterialModel.Gems < price.GemPrice)
            (item.GemsNeed, item.GemPrice) = (true, price.GemPrice);
        return item;
    }

    /// <summary>The price of a level of a building, which also says what that level allows. Null for anything but a building.</summary>
    public static PriceDefinition? GetPriceFromRequirement(Definition? requirement, int levelId)
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        // HighestLevel is no real level and must be exchanged for the building's maximum before
        // the lookup.
        return requirement is BuildingDefinition building
            ? building.GetLevelDefinition(now, levelId == HighestLevel ? building.MaxLevel(now) : levelId)?.Price
            : null;
    }

    /// <summary>The lowest level of the required building, from its present one on, that allows so many; -1 for none.</summary>
    public static int GetLevelNeededForCount(Definition? requirement, int count, ObjectType typeId, int defId, int requirementCurrentMaxLevel)
    {
        if (typeId != ObjectType.Building && typeId != ObjectType.Boat)
            return requirementCurrentMaxLevel;
        // Ends at the first level without a price, so the levels must follow each other without a
        // gap. If levels 2, 3 and 4 allow 1, 1 and 2 pieces, a count of 2 asked from level 2 gives
        // 4.
        for (var level = requirementCurrentMaxLevel; GetPriceFromRequirement(requirement, level) is { } price; level++)
        {
            if (price.GetSlotCount(typeId, defId) >= count)
                return level;
        }
        return -1;
    }

    /// <summary>The plots that border on the player's own.</summary>
    public static List<BuildareaDTO> GetBuildAreaDTO()
    {
        var city = GameContext.BuildablesModel;
        // A plot whose required plot cannot be found is left out as well.
        return [.. city.GetBuildareas().Where(area => !area.IsBought && city.GetBuildarea(area.RequirementId) is { IsBought: true }).Select(Offer)];

        BuildareaDTO Offer(BuildareaModel area)
        {
            var definition = area.Definition;
            // Reaching the level exactly is enough: a plot that asks for level 3 opens at 3.
            var waits = city.GetBuildingDefIdMaxLevel(definition.RequirementDefId) < definition.RequirementLevel;
            var required = waits && definition.RequirementTypeId is { } type ? GameContext.Definitions.GetDefinition(type, definition.RequirementDefId) : null;
            return new BuildareaDTO(area)
            {
                MissingMaterials = MissingMaterials(definition.Price.MaterialPrice),
                GemsNeed = GameContext.MaterialModel.Gems < definition.Price.GemPrice,
                RequirementNeed = waits,
                RequirementName = waits ? GetRequirementNameLoc(required) : null,
                RequirementLevel = waits ? definition.RequirementLevel : 0,
            };
        }
    }

    /// <summary>The name in the player's language.</summary>
    public static string GetRequirementNameLoc(Definition? definition) => definition switch
    {
        BuildingDefinition building => GameContext.Localization.GetValue(building.NameLoc ?? ""),
        ShipDefinition ship => GameContext.Localization.GetValue(ship.NameLoc ?? ""),
        _ => "123456",
    };

    private static void FillRequirement(BuildingDTO item, Definition? required, PriceDefinition price)
    {
        var city = GameContext.BuildablesModel;
        var reached = city.GetBuildingDefIdMaxLevel(price.RequirementDefId);
        // Without the required building, or with only its ruin, the offer asks for level 1 first,
        // even if the price names a higher level, and the counts stay 0.
        if (reached == 0)
        {
            Require(1);
            return;
        }
        if (GetPriceFromRequirement(required, reached) is not { } allowed)
            return;
        item.MaxCount = allowed.GetSlotCount(item.TypeId, item.DefId);
        item.CurrentCount = city.GetPlacesTaken(item.DefId);
        // The order matters: the final limit comes first, then the present one, and the price's
        // own level counts only while there is room. With 2 placed, 2 allowed now and 3 at level
        // 5, the offer asks for level 5; if no level allowed more than 2, it would be closed for
        // good. A missing highest price makes the comparison false and falls through.
        if (item.CurrentCount >= GetPriceFromRequirement(required, HighestLevel)?.GetSlotCount(item.TypeId, item.DefId))
            Require(-1);
        else if (item.CurrentCount >= item.MaxCount)
            Require(GetLevelNeededForCount(required, item.CurrentCount + 1, item.TypeId, item.DefId, reached));
        else if (reached < price.RequirementLevel)
            Require(price.RequirementLevel);

        void Require(int level)
        {
            item.RequirementNeed = true;
            // With -1 no building is named, since raising one would not help.
            if (level == -1)
                item.MaximumCountBuild = true;
            else
                (item.Requirement, item.RequirementLevel) = (required, level);
        }
    }
}
