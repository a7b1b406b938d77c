/*
 * Puts bubbles over buildings, boats, ships, barrels and build areas, and takes them down as the
 * models change. StartMarkers goes through what the models already hold and maps listeners for
 * what comes later; both paths lead to the same Process methods, which go by the present state of
 * a thing. ShowBubble asks the window manager whether a thing already has its bubble, which keeps
 * repeated runs from stacking them. Build areas and the lighthouse are shown without a target, so
 * they are cleared and shown anew instead.
 */
namespace Ostrel.Game.Windows;

/// <content>Keeps the bubbles over the city in step with it. The window manager's list of views is their only record.</content>
public sealed partial class CityScreenUIControl
{
    private const string ProcessBuildingTag = "CityScreenUIControl.processBuilding";

    private void StartMarkers()
    {
        _buildablesModel.GetBuildings().ForEach(Watch);
        _buildablesModel.GetProductionQueues().ForEach(ProcessProductionQueue);
        // Only ruins are looked at again here; a placed building gets its listener from
        // OnBuildingPlacementFinished.
        MapListener(_buildablesModel, BuildablesModelEvent.BuildingsAdded, _ => ProcessBuildings(static building => building.IsRuin));
        MapListener(_buildablesModel, BuildablesModelEvent.BuildingPlacementFinished, OnBuildingPlacementFinished);
        MapListener(_buildablesModel, BuildablesModelEvent.BuildingsUpgraded, OnBuildingsUpgraded);
        MapListener(_buildablesModel, BuildablesModelEvent.BuildareasAdded, OnBuildAreasChanged);
        MapListener(_buildablesModel, BuildablesModelEvent.BuildareasBought, OnBuildAreasChanged);
        MapListener(_buildablesModel, BuildablesModelEvent.ProductionQueueAddedItem, OnProductionQueueChanged);
        MapListener(_buildablesModel, BuildablesModelEvent.ProductionQueueCollectedItem, OnProductionQueueChanged);
        MapListener(_buildablesModel, BuildablesModelEvent.ProductionQueueFinishedProduction, OnProductionQueueChanged);
        // The level is one of the inputs to UpgradeCandidates.Best, so a change of it is handled
        // like a change of the stock.
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnMeansChanged);
        _vesselsModel.GetBoats().ForEach(Watch);
        MapListener(_vesselsModel, VesselsModelEvent.ShipStateChanged, OnShipStateChanged);
        _vesselsModel.GetShipCargo().ForEach(ProcessCargo);
        MapListener(_vesselsModel, VesselsModelEvent.ShipCargoAdded, OnShipCargoAdded);
        MapListener(_vesselsModel, VesselsModelEvent.BoatAdded, OnBoatAdded);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, OnMeansChanged);
        MapListener(_barrelsModel, BarrelsModelEvent.BarrelsSpawned, OnBarrelSpawned);
        MapListener(_barrelsModel, BarrelsModelEvent.BarrelsRemoved, OnBarrelRemoved);
        _barrelsModel.GetBarrels().ForEach(ProcessBarrel);
        ProcessBuildAreas();
        ProcessLighthouse();
        ProcessUpgradeNotifications();
        ProcessOfferShips(_offersModel.Ships);
        MapListener(_offersModel, OffersModelEvent.ShipStateChanged, OnShipsOfferStateChanged);
    }

    /// <summary>
    /// The listener covers later changes only, so the present state is processed right away.
    /// </summary>
    private void Watch(BuildingModel building)
    {
        MapListener(building, BuildingModelStateEvent.StateChanged, OnBuildingStateChanged);
        ProcessBuilding(building);
    }

    private void Watch(BoatModel boat)
    {
        MapListener(boat, BoatModelEvent.StateChanged, OnBoatStateChanged);
        ProcessBoat(boat);
    }

    /// <summary>One bubble of a kind for each thing. What can be pressed lies above what only tells.</summary>
    private void ShowBubble(UIView id, GRectangle bounds, object target, object? data = null)
    {
        // A view that already stands on the target is left as it is and gets neither the new
        // bounds nor the new data. The target is what the view is found and hidden by; the data is
        // what it is given to show, by default the target itself.
        if (!_uiService.ViewHasTarget(id, target))
            ShowAt(bounds, id, id.FailHitTest ? UILayerType.BeforeAlwaysOn : UILayerType.AlwaysOn, target, data ?? target);
    }

    /// <summary>
    /// Chooses the bubble for the present state. The order of the cases matters: a ruin is idle too
    /// and must be caught before the plain idle case, and the museum before the general production
    /// cases.
    /// </summary>
    private void ProcessBuilding(BuildingModel building)
    {
        switch (building.State)
        {
            case BuildingModel.Idle when building.IsRuin:
                // A negative result means that this ruin may be rebuilt now.
                // BuildingRenovationInfo closes itself by the opposite test, so the two must be
                // changed together.
                if (_buildablesModel.GetRuinsBefore(building) < 0)
                    ShowBubble(UIView.BuildingRenovationInfo, building.Bounds, building);
                break;
            case BuildingModel.Idle:
                // An idle building has nothing running, so bubbles left from an earlier state go.
                // Those of production queues have the queue or its item as target and are not
                // touched here.
                _uiService.HideOnTarget(UIView.BuildingUpgradeFinished, building);
                _uiService.HideOnTarget(UIView.BuildingProductionProgress, building);
                _uiService.HideOnTarget(UIView.BuildingUpgradeProgress, building);
                break;
            // One view serves both states of the museum, so the change from producing to finished
            // finds its bubble in place and keeps it.
            case BuildingModel.Producing or BuildingModel.ProductionFinished when building.Type == BuildingType.Museum:
                ShowBubble(UIView.MuseumProduction, building.Bounds, building);
                break;
            case BuildingModel.Producing:
                ShowBubble(UIView.BuildingProductionProgress, building.Bounds, building);
                break;
            case BuildingModel.ProductionFinished:
                ShowBubble(UIView.BuildingProductionFinished, building.Bounds, building);
                break;
            case BuildingModel.UpgradeFinished:
                ShowBubble(UIView.BuildingUpgradeFinished, building.Bounds, building);
                break;
            case BuildingModel.Upgrading:
                ShowBubble(UIView.BuildingUpgradeProgress, building.Bounds, building);
                break;
            default:
                Log.Verbose(LogLevel.Warn, "Undefined building state {0}", tags: [ProcessBuildingTag], parameters: [building.State]);
                break;
        }
        if (building is { Type: BuildingType.BigWorkshop, IsRuin: false })
            ProcessBigWorkshop(building);
    }

    /// <summary>
    /// There is one such view at most. If it is up, it only moves to the workshop's present bounds;
    /// whose target it has is not compared.
    /// </summary>
    private void ProcessBigWorkshop(BuildingModel workshop)
    {
        if (_uiService.ControllerFor(UIView.BigWorkshopInfo) is { } shown)
            _uiService.UpdateBounds(shown.Id, workshop.Bounds);
        else
            ShowBubble(UIView.BigWorkshopInfo, workshop.Bounds, workshop);
    }

    /// <summary>
    /// Collected into a list of its own, so the caller can hide views while it goes through the
    /// result.
    /// </summary>
    private List<BuildingModel> BuildingsUnder(UIView id) =>
        [.. _uiService.Views.Where(shown => shown.Id.ModelName == id.ModelName).Select(static shown => shown.Target).OfType<BuildingModel>()];

    /// <summary>This follows every change of the stock, so markers that stay are left alone.</summary>
    private void ProcessUpgradeNotifications()
    {
        var id = UIView.BuildingUpgradeNotification;
        var wanted = UpgradeCandidates.Best(_buildablesModel, GameContext.PlayerModel.Level, Now);
        // Only the differences are acted on: with A and B marked and B and C wanted, A is hidden,
        // C is shown and B is not touched.
        var marked = BuildingsUnder(id);
        foreach (var building in marked.Except(wanted))
            _uiService.HideOnTarget(id, building);
        foreach (var building in wanted.Except(marked))
            ShowOver(building, id, UILayerType.BeforeAlwaysOn, building);
    }

    private void ProcessProductionQueue(ProductionQueue queue)
    {
        // A queue whose building is not found gets no bubble.
        if (_buildablesModel.GetBuilding(queue.BuildingInstId) is not { } building)
            return;
        // The finished bubble belongs to the item and the progress bubble to the queue. Both can
        // therefore stand over one building, and the next finished item is not taken for the one
        // before it.
        if (queue.GetCollectableItem() is { } item)
            ShowBubble(UIView.BuildingProductionFinished, building.Bounds, item, queue);
        if (queue.GetInProductionItem() is not null)
            ShowBubble(UIView.BuildingProductionProgress, building.Bounds, queue);
    }

    /// <summary>Under the pointer its tooltip stands in the place of the snore.</summary>
    private void ProcessBoat(BoatModel boat)
    {
        // A boat that is not idle gets nothing here; OnBoatStateChanged takes its views down.
        if (boat.IsIdle && boat == MouseOverTarget)
            ShowOver(boat, UIView.TooltipBoatCargo, UILayerType.World, boat);
        else if (boat.IsIdle)
            ShowBubble(UIView.BoatIdleInfo, boat.Bounds, boat);
    }

    /// <summary>
    /// The target is the cargo and not the ship, so two cargoes of one ship count as two things.
    /// </summary>
    private void ProcessCargo(ShipCargoModel cargo) => ShowBubble(UIView.ShipCargoInfo, cargo.Ship.Bounds, cargo);

    private void ProcessBuildAreas()
    {
        // These views have no target to be told apart by, so without clearing them first each run
        // would add a second set.
        _uiService.HideAll(UIView.BuildAreaInfo);
        foreach (var area in DTOUtil.GetBuildAreaDTO())
            ShowAt(area.Ground, UIView.BuildAreaInfo, UILayerType.BeforeAlwaysOn, target: null, area);
    }

    private void ProcessLighthouse()
    {
        // Hidden before the search, so that no view is left when there is no lighthouse, and a new
        // one takes the present bounds.
        _uiService.HideAll(UIView.LighthouseInfo);
        if (_buildablesModel.GetBuildingByType(BuildingType.Lighthouse) is { } lighthouse)
            ShowViewTest(UIView.LighthouseInfo, UILayerType.AlwaysOn, lighthouse.Bounds, target: null);
    }

    private void ProcessBarrel(BarrelModel barrel)
    {
        // A video barrel that has been clicked gets no new bubble, and barrels of other types get
        // none at all.
        if (barrel.ObjectType == ObjectType.VideoRewardBarrel && !barrel.Clicked)
            ShowBubble(UIView.VideoRewardBarrel, barrel.Bounds, barrel);
        else if (barrel.ObjectType == ObjectType.OfferwallBarrel)
            ShowBubble(UIView.OfferwallBarrel, barrel.Bounds, barrel);
    }

    private void RemoveVideoBarrelUI(BarrelModel barrel) => _uiService.HideOnTarget(UIView.VideoRewardBarrel, barrel);

    private void ProcessOfferShips(IReadOnlyList<ShipModel> ships)
    {
        foreach (var ship in ships)
        {
            // Ships in other states are passed over; nothing is hidden here.
            if (ship.State == ShipState.AtDocks)
                ShowOver(ship, UIView.OfferCountdown, UILayerType.AlwaysOn, ship);
        }
    }

    private void OnBuildingStateChanged(BuildingModelStateEvent changed)
    {
        ProcessBuilding((BuildingModel)changed.Target!);
        // A building's state can change which ones are worth upgrading, so the markers of the
        // whole city are compared again.
        ProcessUpgradeNotifications();
    }

    private void OnBuildingPlacementFinished(BuildablesModelEvent placed)
    {
        // Watching also maps the state listener, without which later changes of a placed building
        // would go unnoticed.
        foreach (var building in placed.Buildings)
            Watch(building);
        ProcessUpgradeNotifications();
    }

    private void OnBuildingsUpgraded(BuildablesModelEvent upgraded)
    {
        ProcessBuildAreas();
        ProcessUpgradeNotifications();
        foreach (var building in upgraded.Buildings)
        {
            if (building.Type == BuildingType.BigWorkshop)
            {
                if (_uiService.ViewHasTarget(UIView.BigWorkshopInfo, building))
                {
                    // ShowBubble would skip a workshop that still has its bubble, so the old one
                    // has to go before a new one is made. Where none is up, none is shown.
                    _uiService.HideOnTarget(UIView.BigWorkshopInfo, building);
                    ShowBubble(UIView.BigWorkshopInfo, building.Bounds, building);
                }
                return;
            }
            // A new town hall can change the answer of GetRuinsBefore, so the ruins are asked
            // again. Those that already have a bubble keep it.
            if (building.Type == BuildingType.TownHall)
                ProcessBuildings(static other => other.IsRuin);
            // The bubble would stay at the height of the ruin or of the lower tower.
            if (building.Type == BuildingType.Lighthouse)
                ProcessLighthouse();
        }
    }

    private void ProcessBuildings(Predicate<BuildingModel> condition) => _buildablesModel.GetBuildings().FindAll(condition).ForEach(ProcessBuilding);

    private void OnBuildAreasChanged(BuildablesModelEvent changed) => ProcessBuildAreas();

    private void OnProductionQueueChanged(BuildablesModelEvent changed)
    {
        foreach (var queue in changed.Queues)
            ProcessProductionQueue(queue);
    }

    private void OnMeansChanged(ContextEvent changed) => ProcessUpgradeNotifications();

    private void OnBoatAdded(VesselsModelEvent added)
    {
        foreach (var boat in added.Boats)
            Watch(boat);
    }

    private void OnBoatStateChanged(BoatModelEvent changed)
    {
        var boat = (BoatModel)changed.Target!;
        if (boat.IsIdle)
        {
            ProcessBoat(boat);
            return;
        }
        // Either view may be up, depending on whether the pointer was over the boat when it was
        // processed.
        _uiService.HideOnTarget(UIView.BoatIdleInfo, boat);
        _uiService.HideOnTarget(UIView.TooltipBoatCargo, boat);
    }

    /// <summary>
    /// The ship in the event is not read: workshops go through ProcessBuilding again, which moves
    /// the info bubble or shows it if there is none.
    /// </summary>
    private void OnShipStateChanged(VesselsModelEvent changed) => ProcessBuildings(static building => building.Type == BuildingType.BigWorkshop);

    private void OnShipCargoAdded(VesselsModelEvent added)
    {
        foreach (var cargo in added.ShipCargo)
            ProcessCargo(cargo);
    }

    private void OnShipsOfferStateChanged(OffersModelEvent changed) => ProcessOfferShips(changed.Ships);

    private void OnBarrelSpawned(BarrelsModelEvent spawned) => ProcessBarrel(spawned.Barrels[0]);

    private void OnBarrelRemoved(BarrelsModelEvent removed)
    {
        // The type of the barrel is not looked at, so both kinds of bubble are hidden for it.
        RemoveVideoBarrelUI(removed.Barrels[0]);
        _uiService.HideOnTarget(UIView.OfferwallBarrel, removed.Barrels[0]);
    }
}
