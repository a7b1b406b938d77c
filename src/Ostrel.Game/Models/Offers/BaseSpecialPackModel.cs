/*
 * Offers the player one pack at a time out of Queue, which a subclass fills. The subclass hands
 * what the login says to Restore and then calls Begin, which adds the listeners and makes the
 * first choice. After that a purchase, the alarm, a change of level or XP and a begun event lead
 * to UpdateSpecialPack. It keeps a running pack or activates the first that fits, and tells
 * listeners when Current changes. Whether a pack runs, is bought or cools down is worked out from
 * the times that the pack itself holds.
 */
namespace Ostrel.Game.Models;

/// <summary>Chooses the one pack that is on offer. It stays until it is bought or ends, and may then keep the others away for a while.</summary>
public abstract class BaseSpecialPackModel<TPack> : ContextEventDispatcher, IDisposable
    where TPack : BaseSpecialPackVO
{
    private readonly HashSet<int> _shownPacks = [];
    private readonly Alarm _nextChange;

    protected BaseSpecialPackModel()
    {
        Log = Logger.Of(GetType());
        _nextChange = new Alarm(UpdateSpecialPack);
    }

    public TPack? Current { get; private set; }

    public bool Active => Current is not null;

    public int EndTime => Current?.FlexedEndTime ?? 0;

    public RewardDefinition? RewardShipDefinition => Current?.GetRewardShip();

    public RewardDefinition? RewardGemsDefinition => Current?.RewardGems;

    protected static int Now => GameContext.SynchronizedTime.Timestamp;

    protected Logger Log { get; }

    protected PlayerModel Player { get; } = GameContext.PlayerModel;

    /// <summary>Whoever comes first here is offered first.</summary>
    protected List<TPack> Queue { get; } = [];

    /// <summary>The sets of which the player has had a pack.</summary>
    protected HashSet<int> ExclusiveSets { get; } = [];

    public bool WasShown(int defId) => _shownPacks.Contains(defId);

    public void MarkShown(int defId) => _shownPacks.Add(defId);

    public TPack? GetVO(int defId) => Queue.Find(pack => pack.DefId == defId);

    /// <summary>
    /// The purchase time has to be set first: it stops the pack from counting as running, so the
    /// update drops it and looks for another. An unknown id changes no pack, but the update still
    /// runs.
    /// </summary>
    public void MarkAsBought(int specialPackId, int timestamp)
    {
        GetVO(specialPackId)?.Purchase(timestamp);
        UpdateSpecialPack();
    }

    public virtual void Dispose()
    {
        Player.RemoveEventListener(PlayerModelEvent.LevelChanged, OnPlayerLevel);
        Player.RemoveEventListener(PlayerModelEvent.XpChanged, OnPlayerLevel);
        GameContext.EventsModel.RemoveEventListener(EventsModelEvent.EventsActivated, OnEventActivated);
        _nextChange.Dispose();
    }

    /// <summary>The conditions that only this kind of pack has.</summary>
    protected abstract bool IsMeantForPlayer(TPack pack);

    protected abstract void ReportActivation(TPack pack);

    /// <summary>Takes over what the login says of a pack.</summary>
    protected void Restore(TPack pack, int activated, int purchased)
    {
        // A time of 0 leaves the pack new or unbought, so the values of the login can be passed on
        // as they are.
        pack.Activate(activated);
        pack.Purchase(purchased);
        if (!pack.IsNotActivated)
            ExclusiveSets.Add(pack.Definition.ExclusiveSet);
    }

    /// <summary>The last step of reading the login.</summary>
    protected void Begin()
    {
        Player.AddEventListener(PlayerModelEvent.LevelChanged, OnPlayerLevel);
        Player.AddEventListener(PlayerModelEvent.XpChanged, OnPlayerLevel);
        GameContext.EventsModel.AddEventListener(EventsModelEvent.EventsActivated, OnEventActivated);
        UpdateSpecialPack();
        // UpdateSpecialPack asks to show only what it has just activated; a pack that was already
        // running at the login is shown from here.
        ShowPack();
    }

    protected void UpdateSpecialPack()
    {
        Log.Debug("Updating pack.");
        var now = Now;
        var running = Queue.Find(pack => !pack.IsNotActivated && !pack.IsPurchased && pack.TimeOk(now));
        if (running is not null)
            Log.Info("Activated pack: {0}", running.DefId);
        var (before, candidate) = (Current, running ?? ActivateNewPack(now));
        Current = candidate;
        // The alarm waits for the end of the current pack, else for the next start. TimeOk wants
        // the start to lie before now, hence the extra second: a pack with start 1000 is refused
        // at 1000 and fits at 1001. Min skips the nulls and gives null if no start is ahead.
        _nextChange.Set(candidate?.FlexedEndTime ?? Queue.Min(pack => pack.Definition.StartTime >= now ? pack.Definition.StartTime + 1 : (int?)null));
        if (candidate == before)
            return;
        Log.Info("New current pack: {0}", candidate);
        DispatchEvent(new SpecialPackEvent(SpecialPackEvent.Update));
        if (running is null)
            ShowPack();
    }

    private TPack? ActivateNewPack(int now)
    {
        if (GetNewPack(Player.Segment, now) is not { } pack)
            return null;
        // Level and time are set before the report, so that ReportActivation gets the pack
        // complete.
        pack.PlayerLevel = Player.Level;
        pack.Activate(now);
        ExclusiveSets.Add(pack.Definition.ExclusiveSet);
        ReportActivation(pack);
        return pack;
    }

    private TPack? GetNewPack(string? segment, int now) => GetCooldownBlock(now) is not null ? null : Queue.Find(pack =>
        pack.IsNotActivated && !pack.IsPurchased && pack.TimeOk(now) && IsOpenToPlayer(pack, segment) && IsMeantForPlayer(pack));

    /// <summary>
    /// The end second still blocks: a pack with a duration, bought at 5000 with a cooldown of 3600,
    /// holds the others back through 8600. A cooldown of 0 blocks nothing.
    /// </summary>
    private TPack? GetCooldownBlock(int now) => Queue.Find(pack => !pack.IsNotActivated && pack.Definition.Cooldown != 0 && pack.CooldownEnd >= now);

    /// <summary>
    /// A zero or null term sets no condition. The segment is matched as a part of the text, and a
    /// player without one gets only packs that name none. At exactly the required level a pack
    /// without EarlyLevelStart also needs more than half of the XP: with XpNext 200, 100 is too few
    /// and 101 enough.
    /// </summary>
    private bool IsOpenToPlayer(TPack pack, string? segment)
    {
        var (terms, level) = (pack.Definition, Player.Level);
        return !terms.Obsolete
            && (terms.Segment is null || (segment is not null && terms.Segment.Contains(segment, StringComparison.Ordinal)))
            && (terms.ReqLevel == 0 || level > terms.ReqLevel || (level == terms.ReqLevel && (terms.EarlyLevelStart || Player.Xp > Player.XpNext / 2)))
            && (pack.MaxLevel == BaseSpecialPackDefinition.NoUpperLevel || pack.MaxLevel >= level)
            && (terms.ExclusiveSet == 0 || !ExclusiveSets.Contains(terms.ExclusiveSet))
            && (terms.EventId == 0 || GameContext.EventsModel.IsActive(terms.EventId));
    }

    private void ShowPack()
    {
        if (Current is { } pack && !WasShown(pack.DefId))
            DispatchEvent(new SpecialPackEvent(SpecialPackEvent.ShowPack));
    }

    private void OnPlayerLevel(PlayerModelEvent changed)
    {
        // XP changes often, but it matters only at the required level of some pack, so other
        // changes are dropped here.
        if (Queue.Exists(pack => pack.Definition.ReqLevel == Player.Level))
            UpdateSpecialPack();
    }

    private void OnEventActivated(EventsModelEvent activated)
    {
        Log.Info("Event activated - update special pack.");
        UpdateSpecialPack();
    }
}

public sealed class SpecialPackEvent(EventType<SpecialPackEvent> type) : ContextEvent(type.Name)
{
    /// <summary>Another pack is on offer, or none.</summary>
    public static readonly EventType<SpecialPackEvent> Update = new("SpecialPackEvent.UPDATE");

    public static readonly EventType<SpecialPackEvent> ShowPack = new("SpecialPackEvent.SHOW_PACK");
}
