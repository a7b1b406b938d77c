/*
 * Maps a task to a thumbnail kind and name for the back picture, and to an optional material icon
 * for the front one. Update sets both on the renderer it was given, while Cleanup clears both when
 * a row wants no picture. The choice depends on the progress type, on whether the task names an
 * object, and on live game data such as owned buildings, boats and places on the map. Where a
 * definition is missing, the name is null and nothing throws.
 */
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Game.Windows;

/// <summary>Draws a task: a picture of what it is about, and for some the goods in front of it.</summary>
public sealed class QuestsWindowImageTool(IQuestTaskRenderer window)
{
    /// <summary>
    /// Stands for a task without a picture: the name is null, but Update still passes it on, so a
    /// row that is redrawn does not skip the step.
    /// </summary>
    private static readonly (string, string?) Nothing = (Thumbnail.UIPkg, null);

    public void Update(IQuestTask task)
    {
        var (kind, name) = BackOf(task);
        window.ImgBackRef.Picture.Show(kind, name);
        // The front is set on every update, with a null name when there are no goods, so it
        // follows the task as the back does.
        window.ImgFrontRef.Picture.Show(Thumbnail.Material, GoodsInFront(task) is { } goods ? Material.IconFor(goods) : null);
    }

    /// <summary>Leaves both pictures to the layout.</summary>
    public void Cleanup()
    {
        foreach (var image in (ReadOnlySpan<Image>)[window.ImgFrontRef, window.ImgBackRef])
            image.Picture.Clear();
    }

    private static (string Kind, string? Name) BackOf(IQuestTask task)
    {
        // ObjectId 0 means that the task names no particular object, so some arms take a general
        // icon instead of a definition's picture.
        var isAny = task.ObjectId == 0;
        // The guarded arm for starting production has to stand above the plain one for the same
        // type. Material tasks fall back to Nothing when the goods are unknown, as the building or
        // ship icon would otherwise stand without goods in front of it. For an upgrade task the
        // least advanced building is shown: with levels 3 and 5 owned, the one at 3.
        return task.ProgressType switch
        {
            HaveTotalBoughtBuildingX => BuildingAt(task.Building, 0),
            HaveBuildingXUpgradedOnLevel => (Thumbnail.Building, LowestOwned(task.ObjectId)?.Texture),
            StartProductionInBuildingX when isAny => Icon("quests_building"),
            StartProductionInBuildingX => BuildingAt(task.Building, GameContext.BuildablesModel.GetBuildingDefIdMaxLevel(task.ObjectId)),
            CollectTimesAnythingFromBuildingX => Icon("quests_building"),
            CollectTimesMaterialXFromAnyBuilding => task.Goods is null ? Nothing : Icon("quests_building"),
            HaveTotalBoughtShipX or HaveShipXUpgradedOnLevel or HaveFullyUpgradedShipX => (Thumbnail.Ship, task.Ship?.TextureShop),
            CollectTimesOfMaterialXFromShip or CollectAmountOfMaterialXFromShip => task.Goods is null ? Nothing : Icon("quests_ship"),
            CollectAmountOfMaterialXAnywhere => (Thumbnail.Material, task.Goods?.Texture),
            CollectTimesAnythingFromShipX => (Thumbnail.UI, "crate"),
            CollectTimesFromAnyBoat => (Thumbnail.Boat, GameContext.VesselsModel.GetBoats().FirstOrDefault()?.ModelName),
            CollectBarrelX => (Thumbnail.Barrel, GameContext.Barrels.ModelName),
            FinishAnyQuestOfContractorX or HaveFinishedContractorQuestX => isAny ? Icon("generic_contractor") : (Thumbnail.ContractorHead, task.Contractor?.Picture),
            HaveFinishedOutpostX => (Thumbnail.MapLocation, task.Place(ObjectType.Outpost)?.Texture),
            SendShipToMarketplaceX => (Thumbnail.MapLocation, task.Place(ObjectType.Marketplace)?.Texture),
            SendShipToUpgradeableX => isAny ? Icon("quests_destination") : (Thumbnail.MapLocation, task.Place(ObjectType.Upgradeable)?.Texture),
            SendShipToWreckX => OneOf(GameContext.MapModel.GetLocations(ObjectType.Shipwreck), ObjectType.Shipwreck),
            SendShipToTreasureX => OneOf(GameContext.OutpostsModel.GetShiptreasures(), ObjectType.Shiptreasure),
            CollectSocialContracts => Icon("hands-icon"),
            UseChargeOfCaptainX or UseAnyCaptainOfRarityX => Icon("hud_captain"),
            UseSailorsAmount => Icon("sailor"),
            FinishShipSailAnywhere => Icon("hud_lod"),
            FinishAnyBoardContract => Icon("hud_board_contracts"),
            CollectPrestigePoints => Icon("prestige-star-icon"),
            _ => Nothing,
        };
    }

    /// <summary>
    /// Only tasks whose back picture does not show the goods themselves get a front one;
    /// CollectAmountOfMaterialXAnywhere has its material at the back already. A building task
    /// without an object has no product to show, and a boat always carries fish.
    /// </summary>
    private static int? GoodsInFront(IQuestTask task) => task.ProgressType switch
    {
        CollectTimesOfMaterialXFromShip or CollectAmountOfMaterialXFromShip or CollectTimesMaterialXFromAnyBuilding => task.Goods?.DefId,
        CollectTimesAnythingFromBuildingX when task.ObjectId > 0 => task.FirstProduct,
        CollectTimesFromAnyBoat => Material.Fish,
        _ => null,
    };

    private static (string, string?) Icon(string name) => (Thumbnail.UIPkg, name);

    /// <summary>Without a record for the time before it is built, it is shown as it will first stand.</summary>
    private static (string, string?) BuildingAt(BuildingDefinition? building, int level)
    {
        // Read once, so that both lookups below ask about the same moment.
        var now = GameContext.SynchronizedTime.Timestamp;
        // A record for the level is tried first, then the one for the first level: a building
        // asked for at level 0 without such a record shows its level 1 look. A found record proves
        // that the building is not null, which is why the next line may use it. A missing visual
        // gives the building kind with a null name, not Nothing.
        return (building?.GetLevelDefinition(now, level) ?? building?.GetLevelDefinition(now)) is { } found
            ? (Thumbnail.Building, building!.GetVisual(found.VisualNumero, GameContext.BuildablesModel.VisualType)?.Texture)
            : Nothing;
    }

    /// <summary>A ruin only when there is nothing else.</summary>
    private static BuildingModel? LowestOwned(int defId) =>
        GameContext.BuildablesModel.Buildings.Where(building => building.DefId == defId).MinBy(static building => (building.IsRuin, building.Level));

    /// <summary>One that the player sees on the map, if he can.</summary>
    private static (string, string?) OneOf(IEnumerable<MapLocationModel> places, ObjectType kind) =>
        (Thumbnail.MapLocation, places.MinBy(static place => place.IsHidden) is { } found
            ? found.Texture
            : GameContext.Definitions.GetAll<MapLocationDefinition>(kind).FirstOrDefault()?.Texture);
}
