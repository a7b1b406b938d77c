/*
 * Decides which things carry a badge and keeps that choice current. Watch ties changes of events,
 * player level and content version to Recalculate, which clears outdated badges and then runs one
 * step for each kind of thing. The steps shown here mostly pass a thing and a verdict to Settle,
 * which acts only when the verdict and the existing badge disagree. The list of candidate ships is
 * cached between runs, and an alarm starts a run of its own when a skin's offer nears its end.
 */
namespace Ostrel.Game.Models;

/// <summary>Which things deserve a badge.</summary>
public sealed partial class NotificationModel
{
    private readonly EventMap _listeners = new();

    /// <summary>The offer of a skin will end soon, and it is announced a second time.</summary>
    private readonly Alarm _lastChance;

    /// <summary>The ships that may get a badge; a new level does not widen the choice, a new content version does.</summary>
    private List<ShipDefinition>? _candidateShips;

    public NotificationModel() => _lastChance = new Alarm(Recalculate);

    private static int PlayerLevel => GameContext.PlayerModel.Level;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static EventsModel Events => GameContext.EventsModel;

    private static SettingsDefinition? Settings => SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions);

    /// <summary>
    /// The order matters: the candidate ships must exist before CalculateShips reads them, and
    /// DeleteOld goes first so that the steps after it judge against a list without outdated
    /// badges. Listeners are told once, at the end.
    /// </summary>
    public void Recalculate()
    {
        Log.Debug("Recalculate notifications.");
        _candidateShips ??= FindCandidateShips();
        DeleteOld();
        CalculateAchievements();
        CalculateShips();
        CalculateBuildings();
        CalculateCaptains();
        CalculateShipwreck();
        CalculateSocialContracts();
        CalculateMapLocations();
        CalculateDecorationSkins();
        DispatchUpdate();
    }

    /// <summary>The shipyard opens: every ship that it can sell is new.</summary>
    public void BigWorkshopBuilt()
    {
        // Creates the badges directly instead of through Settle, so a ship is not first checked
        // for an existing badge.
        foreach (var ship in DTOUtil.GetShipDTO().Where(static ship => ship is { MaximumCountBuild: false, PlayerLevelNeed: false }))
            CreateNotification(ship.Definition);
    }

    private void Watch()
    {
        _listeners.Map(Events, EventsModelEvent.EventsActivated, OnWorldChanged);
        _listeners.Map(Events, EventsModelEvent.EventsDeactivated, OnWorldChanged);
        _listeners.Map(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnWorldChanged);
        _listeners.Map(GameContext.ContentSettings, ContentSettingsEvent.ContentVersionUpdate, OnContentVersionUpdate);
        _listeners.Map(GameContext.CaptainsModel, CaptainsModelEvent.CaptainConsumed, OnCaptainConsumed);
    }

    private void OnWorldChanged(ContextEvent change) => Recalculate();

    private void OnContentVersionUpdate(ContentSettingsEvent update)
    {
        // The version has to be stored and the cached ships dropped before the recalculation,
        // since both the cleaning and the new choice of ships compare against it.
        _newContentVersion = GameContext.ContentSettings.NewContentVersion;
        _candidateShips = null;
        Recalculate();
    }

    /// <summary>The captain of an event can be hired again.</summary>
    private void OnCaptainConsumed(CaptainsModelEvent consumed)
    {
        // Looks only at the first captain of the event, and only if he belongs to a game event. He
        // has just been hired, so the shop test must be told to ignore that.
        if (consumed.Captains is [{ Definition: { EventId: not 0 } definition }, ..] && definition.VisibleInShop(GameContext.PlayerFigures, evenIfHired: true))
            CreateNotification(definition, force: true);
    }

    /// <summary>Whether it comes with an event that runs or, without any event, with the new content.</summary>
    private bool EventOrVersion(INotification target) =>
        target.NotifEventId != NoEvent ? Events.IsActive(target.NotifEventId) : target.ContentVersionId == _newContentVersion;

    /// <summary>A badge that was seen and kept counts as there: the thing is not announced twice.</summary>
    private void Settle(INotification target, bool wanted)
    {
        // Nothing happens if a wanted thing has its badge or an unwanted one has none, so repeated
        // runs do not create a badge twice.
        if (wanted == HasNotificationItem(target))
            return;
        if (wanted)
            CreateNotification(target);
        else
            RemoveNotification(target);
    }

    private List<ShipDefinition> FindCandidateShips()
    {
        // The setting says how many levels ahead a ship may be: with 3, a player of level 12 gets
        // ships up to level 15. Without settings the player's own level is the offset, which gives
        // ships up to level 24.
        var offset = Settings is { } settings ? (int)settings.GetFloat(SettingsDefinition.ShipNotificationLevel) : PlayerLevel;
        var ships = GameContext.Definitions.GetAll<ShipDefinition>(ObjectType.Ship)
            .Where(ship => !ship.Hide && ship.PlayerLevel <= PlayerLevel + offset).ToList();
        var (ofEvents, ofVersion) = (ships.FindAll(static ship => ship.EventId != NoEvent), ships.FindAll(ship => ship.ContentVersionId == _newContentVersion));
        Log.Debug("Ships count: {0} event, {1} new.", ofEvents.Count, ofVersion.Count);
        // A ship of an event that also belongs to the new content is in both lists; the union
        // keeps it once.
        return [.. ofEvents.Union(ofVersion)];
    }

    private void CalculateAchievements()
    {
        foreach (var achievement in Enumerable.Reverse(GameContext.Achievements.GetAchievements(sort: false)))
            Settle(achievement, achievement.IsCollectable(Events.PlayerStartLevel));
    }

    private void CalculateShips()
    {
        // Without the big workshop, ship badges are neither created nor removed here.
        if (!GameContext.BuildablesModel.BigWorkshopBuilt)
            return;
        // Null means that no bracket applies and lets all ships of running events pass. An empty
        // list, used when a bracket exists but names no ships, blocks them all. Ships without an
        // event are not held to it.
        var bracket = Events.ExistBracket() ? ShipBracketFactory.GetShipsIds(PlayerLevel, ShipBracketFactory.Shop) ?? [] : null;
        foreach (var ship in _candidateShips!)
            Settle(ship, EventOrVersion(ship) && (ship.EventId == NoEvent || bracket?.Contains(ship.DefId) != false));
        // A ship that the player owns is no longer new.
        foreach (var item in NewestFirst())
        {
            // Walks a copy, because removing a badge changes the list itself.
            if (item.IsUnseen && item.NotificationType == NotificationType.Alert && item.ObjectType == ObjectType.Ship && DTOUtil.GetBoughtShipCount(item.Id) > 0)
                RemoveNotificationInternal(item);
        }
    }

    private void CalculateBuildings()
    {
        // The filter lets through only offers whose state and badge disagree, so Settle has
        // something to do for them.
        foreach (var offer in DTOUtil.GetBuildingDTO(offer => IsOpen(offer) != HasNotificationItem(offer.Definition)))
            Settle(offer.Definition, IsOpen(offer));

        static bool IsOpen(BuildingDTO offer) =>
            offer is { PlayerLevelNeed: false, MaximumCountBuild: false, RequirementNeed: false, Definition.Hide: false };
    }

    private void CalculateCaptains()
    {
        foreach (var captain in GameContext.Definitions.GetAll<CaptainDefinition>(ObjectType.Captain))
        {
            // Only adds badges. Those of captains who are no longer on offer are taken away by
            // CleanCaptainOffer during DeleteOld.
            if (captain.EventId > 0 && captain.VisibleInShop(GameContext.PlayerFigures))
                Settle(captain, wanted: true);
        }
    }

    /// <summary>A slot carries a badge as long as one of its skins does.</summary>
    private void CalculateDecorationSkins()
    {
        // Without settings the time is 0, which never exceeds the time left, so no skin is
        // announced a second time.
        var warningTime = Settings?.GetFloat(SettingsDefinition.DecorationNotifyBeforeEnd) ?? 0;
        List<int?> warnings = [];
        foreach (var slot in GameContext.Decorations.SlotsKeys.Select(static key => GameContext.Decorations.GetSlotData(key)!))
        {
            if (DecorationSlotDataStateCalculator.CalculateState(slot, Now) != DecorationState.Renovated)
                continue;
            var anyUnseen = false;
            foreach (var skin in DecorationCommandUtils.FilterAvailableSkinsDef(slot, Events, Now))
            {
                var target = skin.GeneralNotification;
                var left = skin.IsTimeLimited ? DecorationCommandUtils.CalculateSkinEndTime(skin, Events) - Now : int.MaxValue;
                // Shortly before its offer ends a skin is announced a second time.
                if (warningTime > Math.Max(0, left))
                {
                    // The general badge gives way to the time-limited one, which has not been seen
                    // yet even if the general one has. With a warning time of 200 this happens
                    // from 199 before the end.
                    Settle(target, wanted: false);
                    target = skin.TimelimitedNotification;
                }
                else if (skin.IsTimeLimited)
                {
                    // The extra 1 is needed because the test above is strict. With Now at 1000,
                    // 500 left and a warning time of 200, the alarm is due at 1301, when 199 are
                    // left; at 1300 the test would still fail.
                    warnings.Add(Now + left - (int)warningTime + 1);
                }
                // An owned skin gets no new badge, but one that it already has still counts for
                // its slot.
                if (!slot.IsOwnedSkinId(skin.DefId))
                    Settle(target, wanted: true);
                anyUnseen |= HasNotification(target);
            }
            if (anyUnseen && !HasNotification(slot))
                CreateNotification(slot, force: true);
            else if (!anyUnseen && HasNotification(slot))
                RemoveNotification(slot);
        }
        // The alarm is set once, after all slots, because the warnings of every renovated slot
        // compete for the earliest time. The run that it starts works out the next one.
        _lastChance.SetToFirstOf(warnings);
    }
}
