/*
 * Turns a task into an action that leads the player to its goal, or into null when there is
 * nowhere to lead. QuestTaskRow uses the null to switch its way button off, and asks again at the
 * click. In Of the order of the arms matters: those above the check for ObjectId 0 need no
 * particular object, and those below it look ObjectId up. Contractors for an open task are sorted
 * with false before true, so those whose last goods are already under way come late, and then by
 * the least still missing: goal 100, progress 40, 20 on the way and 30 in stock leave 10.
 */
using Ostrel.Game.Scenes;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Game.Windows;

/// <summary>The way to what a task names: a place, a building, a ship, or where there is more of a material.</summary>
internal static class QuestTaskWay
{
    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>Null for a task that can be done in many places, and while there is no way yet.</summary>
    public static Action? Of(IQuestTask task) => task.ProgressType switch
    {
        FinishAnyBoardContract or CollectPrestigePoints => Closing(static () => new OpenBoardContractsCommand().Execute()),
        CollectSocialContracts => ToAny(GameContext.SocialContracts.GetContractors().OrderByDescending(static neighbour => neighbour.HasActiveContract(Now))),
        SendShipToWreckX => ToAny(GameContext.MapModel.GetLocations(ObjectType.Shipwreck)),
        SendShipToTreasureX => ToAny(GameContext.MapModel.GetLocations(ObjectType.Shiptreasure)),
        CollectTimesFromAnyBoat => ToBoat(),
        FinishAnyQuestOfContractorX or HaveFinishedContractorQuestX when task.ObjectId == 0 => ToAny(GameContext.ContractorsModel.GetContractors()
            .Where(static place => place.ReqPlayerLevel <= GameContext.PlayerModel.Level)
            .OrderBy(static place => place.IsFinalProgressOnTheWay() && !place.GetConfirmationPending(Now))
            .ThenBy(StillMissing).ThenBy(static place => place.GoalProgress - place.Progress)),
        _ when task.ObjectId == 0 => null,
        FinishAnyQuestOfContractorX or HaveFinishedContractorQuestX => ToPlace(ObjectType.Contractor, task.ObjectId),
        HaveFinishedOutpostX => ToPlace(ObjectType.Outpost, task.ObjectId),
        SendShipToUpgradeableX => ToPlace(ObjectType.Upgradeable, task.ObjectId),
        SendShipToMarketplaceX => ToPlace(ObjectType.Marketplace, task.ObjectId),
        HaveTotalBoughtBuildingX => () => Signpost.LeadToShopFor(task.ObjectId),
        HaveBuildingXUpgradedOnLevel or StartProductionInBuildingX or CollectTimesAnythingFromBuildingX => () => Signpost.LeadToBuilding(task.ObjectId),
        HaveTotalBoughtShipX => Closing(() => ShipShop.OpenAt(task.ObjectId)),
        HaveShipXUpgradedOnLevel or HaveFullyUpgradedShipX => ToShip(task.ObjectId),
        CollectTimesOfMaterialXFromShip or CollectAmountOfMaterialXFromShip => ToPlaceWith(task.ObjectId),
        CollectAmountOfMaterialXAnywhere => ToFirst(MaterialSource.Of(task.ObjectId)),
        CollectTimesMaterialXFromAnyBuilding => ToFirst(MaterialSource.Of(task.ObjectId, withIslands: false)),
        _ => null,
    };

    /// <summary>What the player has yet to get before he can finish the contract.</summary>
    private static double StillMissing(ContractorModel place) => place.ObjectiveType == ObjectType.Material
        ? Math.Max(0, place.GoalProgress - place.Progress - place.ProgressOnTheWay - GameContext.MaterialModel.GetAmount(place.MaterialId))
        : 0;

    /// <summary>
    /// Hides the windows before it opens anything, so that a window shown by the action is not
    /// hidden along with the old ones. Nothing happens until the returned action is invoked.
    /// </summary>
    private static Action Closing(Action open) => () =>
    {
        GameContext.UI.HideWindows();
        open();
    };

    /// <summary>
    /// A missing place must stay null instead of becoming an action that does nothing, since the
    /// row takes any action as a sign that there is a way.
    /// </summary>
    private static Action? To(MapLocationModel? place) => place is null ? null : Closing(() => Signpost.Lead(place));

    /// <summary>
    /// Takes the first place that is present, so the caller's order decides. Social contracts are
    /// sorted descending, which puts neighbours with an active contract in front.
    /// </summary>
    private static Action? ToAny(IEnumerable<MapLocationModel> places) => To(places.FirstOrDefault(LocationKind.IsPresent));

    private static Action? ToPlace(ObjectType kind, int defId) => To(BoardContractsLocationsUtil.GetLocationOrWayTo(kind, defId));

    /// <summary>
    /// Islands that give the material come first. Only when there is none does it lead to the
    /// location that must be done to unlock one.
    /// </summary>
    private static Action? ToPlaceWith(int material) =>
        ToFirst(MaterialSource.Of(material).Where(static source => source.IsIsland)) ?? To(BoardContractsLocationsUtil.GetRequiredLocationToUnlockLocationByOutputMaterial(material));

    /// <summary>
    /// The source's own Visit is the whole action; unlike To, this adds no closing of windows.
    /// </summary>
    private static Action? ToFirst(IEnumerable<MaterialSource> sources) => sources.FirstOrDefault() is { } source ? source.Visit : null;

    /// <summary>
    /// Without a boat it leads to the highest small workshop, provided that it is not a ruin;
    /// failing that, there is no way.
    /// </summary>
    private static Action? ToBoat() =>
        GameContext.VesselsModel.GetBoatCount() > 0
            ? Closing(Signpost.LeadToBoat)
            : GameContext.BuildablesModel.GetBuildingWithHighestLevel(BuildingType.SmallWorkshop) is { IsRuin: false } pier ? Closing(() => Signpost.Lead(pier))
            : null;

    /// <summary>
    /// The ship is chosen at the click and not when the way is asked for, so this is never null and
    /// the button shows even for a player without such a ship.
    /// </summary>
    private static Action ToShip(int defId) => Closing(() =>
    {
        // Among the ships of this kind that can be upgraded, the most advanced wins: levels 2 and
        // 4 open the one at 4. With none, MaxBy gives null and the shop opens.
        if (GameContext.VesselsModel.Ships.Where(ship => ship.DefId == defId && ShipActions.CanUpgrade(ship)).MaxBy(static ship => ship.UpgradeLevel) is { } ship)
            ShipActions.OpenUpgrade(ship, UILayerType.Window);
        else
            ShipShop.OpenAt(defId);
    });
}
