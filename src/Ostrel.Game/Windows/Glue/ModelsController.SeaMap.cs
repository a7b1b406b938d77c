/*
 * Turns events of the map, contractors, outposts and social contracts into badges, newly opened
 * places and commands. Most handlers end in one of two paths: Notify filters places by reach and
 * creates badges, and UnlockLocations takes the done places and adds or unhides what they lead to.
 * Global contractors also get their next objective here. MapSeaMapListeners ties the events to the
 * handlers, and several events often share one.
 */
namespace Ostrel.Game.Windows;

/// <content>The sea map: what is new gets a badge, and what is done opens further places.</content>
public sealed partial class ModelsController
{
    /// <summary>
    /// Filters by the player's level at the time of the call. A place for level 12 gets no badge at
    /// level 11, so it has to be passed in again once the level is reached.
    /// </summary>
    private static void Notify(IEnumerable<MapLocationModel> locations)
    {
        // A badge is a promise that something can be done there.
        foreach (var location in locations.Where(IsWithinReach))
            GameContext.NotificationModel.CreateNotification(location);
    }

    /// <summary>A place that is still locked gets its badge when it opens.</summary>
    private static bool IsWithinReach(MapLocationModel location) =>
        location is { IsHidden: false, IsLocked: false } && location.ReqPlayerLevel <= GameContext.PlayerModel.Level;

    private static void OnLocationsAdded(MapModelEvent added)
    {
        // New places get their badges by the same rule as unlocked ones.
        OnLocationsUnlocked(added);
        // Visible endless contractors without contract data have it requested through a queued
        // task, so it is not there yet when this handler returns.
        foreach (var envoy in added.Locations.OfType<EndlessContractorModel>().Where(static envoy => envoy is { IsHidden: false, ContractDataReady: false }))
            GameContext.CommunicationStack.AddTask(new GenerateEndlessContractorTask { DefId = envoy.DefId });
    }

    private static void OnLocationsUnlocked(MapModelEvent unlocked) =>
        Notify(unlocked.Locations.Where(static location => location is not MapEditorLocationModel));

    private static void OnLocationsRefreshed(MapModelEvent refreshed)
    {
        foreach (var location in refreshed.Locations)
        {
            // This goes past Notify, so reach is not checked here. Places of an event, with an
            // EventId other than 0, are forced.
            GameContext.NotificationModel.CreateNotification(location, force: location.EventId != 0);
            if (!location.RefreshSpeedup)
                GameContext.CommunicationStack.AddTask(new ResetRefreshDestinationTask { DestId = location.UniqueId, ObjectType = location.ObjectType.ToString() });
        }
    }

    private static void OnLocationsConfirmed(MapModelEvent confirmed)
    {
        foreach (var crossroad in confirmed.Locations.OfType<CrossroadModel>())
        {
            // An index outside the options, such as -1, does not throw but skips the crossroad. So
            // does a chosen option that leads to anything but a contractor.
            if (crossroad.Options.ElementAtOrDefault(crossroad.SelectedOptionIdx) is not { } option || ObjectType.From(option.DestType) != ObjectType.Contractor)
                continue;
            var opened = GameContext.ContractorsModel.AddContractors([option.DestDefId]);
            GameContext.Control.Map?.ShowOpened(opened);
        }
    }

    private static void OnShipwrecksRegenerate(MapModelEvent due) => new RegenerateShipwrecksCommand().Execute();

    private static void OnContractorUpdate(ContractorsModelEvent shown) => Notify(shown.Contractors);

    private static void OnContractConfirmed(ContractorsModelEvent confirmed) => UnlockLocations(confirmed.Contractors);

    /// <summary>
    /// Generating and unlocking take different contractors: the first wants those not done, the
    /// second those that are done.
    /// </summary>
    private static void OnGlobalContractorUpdate(GlobalContractorsModelEvent shown)
    {
        GenerateObjectivesForGlobalContractors(shown.Contractors);
        Notify(shown.Contractors);
        UnlockLocations(shown.Contractors);
    }

    private static void OnGlobalContractorConfirmed(GlobalContractorsModelEvent confirmed)
    {
        UnlockLocations(confirmed.Contractors);
        // Both confirmations share this handler, and a confirmed milestone asks for no new
        // objective.
        if (confirmed.Type == GlobalContractorsModelEvent.ObjectiveConfirmed.Name)
            GenerateObjectivesForGlobalContractors(confirmed.Contractors);
    }

    /// <summary>
    /// Gives a new objective to each visible, unfinished contractor whose current one is done. Init
    /// runs it over all global contractors, the event handlers over those that changed.
    /// </summary>
    private static void GenerateObjectivesForGlobalContractors(IEnumerable<GlobalContractorModel> contractors)
    {
        var player = GameContext.PlayerModel;
        foreach (var contractor in contractors.Where(static contractor => contractor is { Done: false, IsHidden: false, ObjectiveDone: true }))
        {
            // The first objective of a contractor with a stored level is measured by that level's
            // Xp, not by the player's present one. If the level has no definition, int.MaxValue
            // stands in for the Xp.
            if (contractor is { TotalObjectives: 0, PlayerLevel: not 0 })
            {
                contractor.GenerateObjective(player.Pid, player.GetDefinitionForLevel(contractor.PlayerLevel)?.Xp ?? int.MaxValue);
                continue;
            }
            // Every other objective follows the player as he is now, so the contractor's level is
            // updated before the objective is generated from XpNext and Level.
            new UpdateGlobalContractorLevelCommand(contractor).Execute();
            contractor.GenerateObjective(player.Pid, player.XpNext, player.Level);
        }
    }

    private static void OnOutpostAdded(OutpostsModelEvent added) => Notify(added.Outposts);

    private static void OnShiptreasureAdded(OutpostsModelEvent added) => Notify(added.Shiptreasures);

    private static void OnOutpostConfirmed(OutpostsModelEvent confirmed) => UnlockLocations(confirmed.Outposts);

    /// <summary>Opens what the done ones among these places lead to.</summary>
    private static void UnlockLocations(IEnumerable<MapLocationModel> locations)
    {
        // ToList makes the unlocking happen here. The query is lazy, so without it nothing would
        // be added to the models when there is no map control to enumerate the result. Places
        // without UnlockedLocations count as leading nowhere.
        var opened = locations.Where(static location => location.Done).SelectMany(static location => location.UnlockedLocations ?? [])
            .SelectMany(static entry => Unlock(ObjectType.From(entry.ObjectType), entry.Ids)).ToList();
        GameContext.Control.Map?.ShowOpened(opened);
    }

    /// <returns>The new ones.</returns>
    private static IEnumerable<MapLocationModel> Unlock(ObjectType? type, IReadOnlyList<int> ids) =>
        type == ObjectType.Contractor ? GameContext.ContractorsModel.AddContractors(ids)
        : type == ObjectType.GlobalContractor ? GameContext.GlobalContractorsModel.UnhideContractors(ids)
        : type == ObjectType.Outpost ? GameContext.OutpostsModel.AddOutposts(ids)
        : type == ObjectType.Shiptreasure ? GameContext.OutpostsModel.AddShiptreasures(ids)
        : MapModel.CanUnlock(type) ? GameContext.MapModel.AddLocations(ids, type!)
        : [];

    private static void OnSocialContractsRegenerateTrigger(SocialContractsModelEvent due)
    {
        // New contracts are asked for once none is left unconfirmed; with even one open, the
        // trigger passes without effect.
        if (GameContext.SocialContracts.CountUnconfirmed() == 0)
            new RegenerateSocialContractsCommand().Execute();
    }

    /// <summary>
    /// A contractor whose Activate time lies ahead gets no badge yet. ActivateTrigger is mapped to
    /// this handler too, so he is looked at again then. Notify still applies the level rule.
    /// </summary>
    private static void OnNewSocialContract(SocialContractsModelEvent changed) =>
        Notify(changed.Contractors.Where(static contractor => !contractor.Done && contractor.Activate <= GameContext.SynchronizedTime.Timestamp));

    /// <summary>
    /// For may return null, and then nothing is executed. The event must carry at least one ship.
    /// </summary>
    private static void OnShipHalfwayPassed(VesselsModelEvent passed) => ShipHalfwayCommand.For(passed.Ships[0])?.Execute();

    /// <summary>
    /// Runs in the constructor, before Init, so handlers can be called while models are still being
    /// filled.
    /// </summary>
    private void MapSeaMapListeners()
    {
        MapAll(GameContext.VesselsModel, OnShipHalfwayPassed, VesselsModelEvent.ShipHalfwayPassed);
        MapAll(GameContext.ContractorsModel, OnContractConfirmed, ContractorsModelEvent.ContractConfirmed);
        MapAll(
            GameContext.ContractorsModel,
            OnContractorUpdate,
            ContractorsModelEvent.ContractorsAdded,
            ContractorsModelEvent.ContractorsUnhidden,
            ContractorsModelEvent.ContractorsUnlocked);
        MapAll(
            GameContext.GlobalContractorsModel,
            OnGlobalContractorUpdate,
            GlobalContractorsModelEvent.ContractorsAdded,
            GlobalContractorsModelEvent.ContractorsUnhidden,
            GlobalContractorsModelEvent.ContractorsUnlocked);
        MapAll(
            GameContext.GlobalContractorsModel,
            OnGlobalContractorConfirmed,
            GlobalContractorsModelEvent.MilestoneConfirmed,
            GlobalContractorsModelEvent.ObjectiveConfirmed);
        MapAll(GameContext.OutpostsModel, OnOutpostConfirmed, OutpostsModelEvent.OutpostConfirmed);
        MapAll(GameContext.OutpostsModel, OnOutpostAdded, OutpostsModelEvent.AddedOutposts, OutpostsModelEvent.UnlockedOutposts);
        MapAll(GameContext.OutpostsModel, OnShiptreasureAdded, OutpostsModelEvent.AddedShiptreasures);
        MapAll(GameContext.SocialContracts, OnSocialContractsRegenerateTrigger, SocialContractsModelEvent.RegenerateTrigger);
        MapAll(
            GameContext.SocialContracts,
            OnNewSocialContract,
            SocialContractsModelEvent.ContractorConfirmed,
            SocialContractsModelEvent.ContractorCreated,
            SocialContractsModelEvent.ContractorUnhided,
            SocialContractsModelEvent.ContractorAdded,
            SocialContractsModelEvent.ActivateTrigger);
        MapAll(GameContext.EventsModel, OnEventsActivated, EventsModelEvent.EventsActivated);
        MapAll(GameContext.EventsModel, OnEventsDeactivated, EventsModelEvent.EventsDeactivated);
        MapAll(GameContext.MapModel, OnShipwrecksRegenerate, MapModelEvent.ShipwrecksRegenerate);
        // Added and unhidden places may lack contract data, so they take the longer handler;
        // unlocked ones below just get badges.
        MapAll(GameContext.MapModel, OnLocationsAdded, MapModelEvent.LocationsAdded, MapModelEvent.LocationsUnhidden);
        MapAll(GameContext.MapModel, OnLocationsUnlocked, MapModelEvent.LocationsUnlocked);
        MapAll(GameContext.MapModel, OnLocationsConfirmed, MapModelEvent.LocationsConfirmed);
        MapAll(GameContext.MapModel, OnLocationsRefreshed, MapModelEvent.LocationsRefreshed);
    }

    /// <summary>
    /// Maps one handler to several event types of the same model. Everything lands in _eventMap,
    /// which Dispose clears, so a listener added elsewhere would outlive the controller.
    /// </summary>
    private void MapAll<TEvent>(IContextEventDispatcher model, Action<TEvent> handler, params ReadOnlySpan<EventType<TEvent>> types)
        where TEvent : ContextEvent
    {
        foreach (var type in types)
            _eventMap.Map(model, type, handler);
    }
}
