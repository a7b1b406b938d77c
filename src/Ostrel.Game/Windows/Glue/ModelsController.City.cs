/*
 * Reacts to changes of buildings and sets up the barrels. Placed and upgraded buildings come in
 * through separate handlers, which meet in OpenBuilding for what a building makes available on its
 * first day. The museum takes its own path, because its earnings must be claimed at the old rate
 * before its level is updated. Each barrel setup looks for a definition, checks the player's level
 * and hands it to the barrels model, doing nothing if either step fails. MapCityListeners connects
 * the handlers to their models.
 */
namespace Ostrel.Game.Windows;

/// <content>What a new or larger building opens, and what floats in the harbour.</content>
public sealed partial class ModelsController
{
    private static void OnBuildingsPlacementFinished(BuildablesModelEvent placed)
    {
        foreach (var building in placed.Buildings)
        {
            // A museum that has just been placed has nothing to collect, so only its level is
            // brought up to date.
            if (building.Type == BuildingType.Museum)
                GameContext.MuseumModel.UpdateLevel();
            else
                OpenBuilding(building);
        }
        // Runs once for the whole batch, after the buildings in it have been opened.
        GameContext.SailorsModel.UpdateProduction(placed.Buildings);
    }

    private static void OnBuildingsUpgradeStart(BuildablesModelEvent started)
    {
        if (started.Buildings.FirstOrDefault(static building => building.Type == BuildingType.Museum) is { } museum)
            CollectMuseum(museum);
    }

    /// <summary>Its next level pays another rate, so the player gets what it has earned at this one.</summary>
    private static void CollectMuseum(BuildingModel museum)
    {
        // The passed turns are added up first, as the check and the amount below depend on them.
        // Without production nothing is claimed and no coins fly.
        var collection = GameContext.MuseumModel;
        collection.UpdatePassedTurns();
        if (!collection.HasProduction)
            return;
        // The amount is read before the command runs, because the command claims it and starts the
        // next cycle. Fractions are dropped: 12.7 shows as 12 coins.
        var coins = new OneResourceChangeData { ObjectType = ObjectType.Material, DefId = Material.Coin, Amount = Math.Floor(collection.ProductionAmount) };
        // The claim stands apart from the display below, so the player is paid even when there is
        // no city to show it in.
        new ClaimMuseumProductionCommand(startNextCycle: true).Execute();
        // The experience for the level rises beside it.
        GameContext.Control.City?.ShowResourceAndXpChange(museum, coins, targetOffsetX: 0.15);
    }

    /// <summary>
    /// The order of the cases matters. The small workshop is taken out before the test for level 1,
    /// so its docks are filled at each level and not only the first; a town hall passes its new
    /// level on only above level 1.
    /// </summary>
    private static void OnBuildingsUpgraded(BuildablesModelEvent upgraded)
    {
        GameContext.SailorsModel.UpdateProduction(upgraded.Buildings);
        foreach (var building in upgraded.Buildings)
        {
            if (building.Type == BuildingType.Museum)
            {
                // Its visitors have come all through the work.
                CollectMuseum(building);
                // Must follow the collection, or the turns that passed during the work would be
                // paid at the new rate.
                GameContext.MuseumModel.UpdateLevel();
            }
            else if (building.Type == BuildingType.SmallWorkshop)
                ProcessBoatDocks();
            else if (building.Level == 1)
                OpenBuilding(building);
            else if (building.Type == BuildingType.TownHall)
                GameContext.BuildablesModel.UpgradeTownhallBuildings(building.Level);
        }
    }

    /// <summary>It was bought, or its ruin renovated.</summary>
    private static void OpenBuilding(BuildingModel building)
    {
        // Types without a case need nothing more. The tavern stands here twice: the case with the
        // feature check must come first, since the plain one would catch every tavern.
        switch (building.Type)
        {
            case BuildingType.BigWorkshop:
                GameContext.NotificationModel.BigWorkshopBuilt();
                break;
            case BuildingType.SmallWorkshop:
                ProcessBoatDocks();
                break;
            case BuildingType.Lighthouse:
                new RegenerateSocialContractsCommand().Execute();
                break;
            case BuildingType.Tavern when GameContext.Features.IsEnabled(Feature.NewCaptains):
                GameContext.CaptainsNewController.Init(GameContext.CaptainsNewModel);
                break;
            case BuildingType.Tavern:
                DrawCaptains();
                UpdateSubscriptionCaptain();
                break;
        }
    }

    /// <summary>The first ship on show brings the first visitors.</summary>
    private static void OnMuseumModelShipsAdded(MuseumModelEvent added)
    {
        // The count already includes the ships just added, so 1 means that the museum was empty
        // before. The claim is made here to start the cycle.
        if (GameContext.MuseumModel.ItemsCount == 1)
            new ClaimMuseumProductionCommand(startNextCycle: true).Execute();
    }

    /// <summary>
    /// Takes the barrel of the first active event that names one, otherwise the default. It is
    /// called when events begin and when they end, so the choice follows the events that are active
    /// at that moment.
    /// </summary>
    private static void SetupBarrel()
    {
        var defId = GameContext.EventsModel.GetActiveEvents().Find(static model => model.BarrelDefId != 0)?.BarrelDefId ?? BarrelsModel.DefaultBarrelDefId;
        if (FindBarrels<BarrelDefinition>(ObjectType.Barrel).FirstOrDefault(barrel => barrel.DefId == defId) is { } found && IsOpen(found))
            GameContext.Barrels.InitBarrel(found);
    }

    /// <param name="startTime">0 lets its cycle go on as it was saved.</param>
    private static void SetupVideoRewardBarrel(int startTime = 0)
    {
        // Only the definition that the model names as its video barrel is used, and only from the
        // player's required level on.
        var barrels = GameContext.Barrels;
        if (FindBarrels<VideoRewardBarrelDefinition>(ObjectType.VideoRewardBarrel).FirstOrDefault(barrel => barrel.DefId == barrels.VideoBarrelDefId) is { } found
            && IsOpen(found))
        {
            barrels.InitVideoRewardBarrel(found, startTime);
        }
    }

    /// <summary>Those that begin later count too, so where there is none now, none will turn up in this session.</summary>
    private static void SetupOfferwallBarrel()
    {
        // Of the barrels for this platform that have not ended, the one that ends first is taken.
        // Players who have paid do not get those meant for the Group type. With none left, MinBy
        // gives null and nothing is set up.
        var next = FindBarrels<OfferwallBarrelDefinition>(ObjectType.OfferwallBarrel)
            .Where(static barrel => barrel.ActiveOnCurrentPlatform && barrel.EndTime > Now)
            .Where(static barrel => !GameContext.PlayerModel.IsPayer || barrel.PlayerType != OfferwallBarrelDefinition.Group)
            .MinBy(static barrel => barrel.EndTime);
        // The second argument is a delay, not a point in time: a barrel that starts 600 from now
        // gets 600, and one that is already running gets the fixed offset.
        if (next is not null && IsOpen(next))
            GameContext.Barrels.InitOfferwallBarrel(next, next.StartTime > Now ? next.StartTime - Now : BarrelsModel.OfferwallBarrelTimeOffset);
    }

    private static IEnumerable<T> FindBarrels<T>(ObjectType type)
        where T : BarrelDefinition => GameContext.Definitions.GetAll<T>(type);

    /// <summary>
    /// The required level itself is enough.
    /// </summary>
    private static bool IsOpen(BarrelDefinition barrel) => GameContext.PlayerModel.Level >= barrel.PlayerLevel;

    private static void OnBarrelSpawned(BarrelsModelEvent spawned)
    {
        // Only the first barrel decides; an empty list or another type sends nothing to the
        // server.
        if (spawned.Barrels is [var barrel, ..] && barrel.ObjectType == ObjectType.VideoRewardBarrel)
            GameContext.CommunicationStack.AddTask(new SpawnVideoRewardBarrelTask { DefId = barrel.DefId });
    }

    /// <summary>
    /// Runs for a video that was broken off as well; the command gets Watched to tell the two
    /// apart.
    /// </summary>
    private static void OnBarrelVideoCompleted(BarrelsModelEvent video) => new OpenVideoRewardBarrelCommand(video.Barrels[0], video.Watched).Execute();

    private static void OnLostTreasureActivate(LostTreasuresModelEvent added) => new LostTreasureActivateCommand(added.Treasure).Execute();

    private static void OnNotificationUpdated(NotificationModelEvent updated)
    {
        // An update that brings nothing new stays silent.
        if (updated.HasNew)
            GameContext.SoundService.PlayFx(FxKey.NotificationSound, isSingletonSound: true);
    }

    /// <summary>
    /// These handlers are static and keep no state of their own; the map on the instance holds the
    /// connections.
    /// </summary>
    private void MapCityListeners()
    {
        _eventMap.Map(GameContext.BuildablesModel, BuildablesModelEvent.BuildingPlacementFinished, OnBuildingsPlacementFinished);
        _eventMap.Map(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsUpgradeStart, OnBuildingsUpgradeStart);
        _eventMap.Map(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsUpgraded, OnBuildingsUpgraded);
        _eventMap.Map(GameContext.MuseumModel, MuseumModelEvent.ShipsAdded, OnMuseumModelShipsAdded);
        _eventMap.Map(GameContext.Barrels, BarrelsModelEvent.BarrelsSpawned, OnBarrelSpawned);
        _eventMap.Map(GameContext.Barrels, BarrelsModelEvent.VideoCompleted, OnBarrelVideoCompleted);
        _eventMap.Map(GameContext.LostTreasures, LostTreasuresModelEvent.Added, OnLostTreasureActivate);
        _eventMap.Map(GameContext.NotificationModel, NotificationModelEvent.Update, OnNotificationUpdated);
    }
}
