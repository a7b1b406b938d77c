/*
 * Keeps track of whether the hunt is enabled and which state it is in. Check does the work: it
 * runs on an alarm set just past the next time boundary, and on changes to features, events or the
 * hunt model. It reports a switch through OnEnabled, shows the expired message, and rebuilds the
 * quests after the hunt has been left. Dispose stops the alarm and the listeners.
 */
namespace Ostrel.Game.Commands;

/// <summary>Follows the hunt through its times, and tells when it comes into the game and when it leaves it.</summary>
public sealed class TreasureHuntWatcher : IDisposable
{
    private const int CheckOffsetSeconds = 1;

    private static readonly Logger Log = Logger.Of<TreasureHuntWatcher>();

    private readonly Alarm _alarm;
    private readonly EventMap _eventMap = new();
    /// <summary>
    /// Starts as Hidden, so the first check cannot take the hunt for one that has just ended.
    /// </summary>
    private TileMapState _lastState = TileMapState.Hidden;

    /// <summary>The hunt is to be built anew as soon as the player does not look at it.</summary>
    private bool _create;

    public TreasureHuntWatcher()
    {
        _alarm = new Alarm(Check);
        // Set before the first Check, so the starting value is not announced as a switch.
        IsEnabled = EvaluateEnabled();
        _eventMap.Map((FeatureModel)GameContext.Features, FeatureModelEvent.Changed, _ => Check());
        _eventMap.Map(Hunt, TreasureHuntModelEvent.Initialized, _ => Check());
        _eventMap.Map(GameContext.EventsModel, EventsModelEvent.EventsActivated, OnEventActivated);
        _eventMap.Map(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, _ => Check());
        Check();
    }

    public bool IsEnabled { get; private set; }

    /// <summary>Whether it was enabled, and whether it is.</summary>
    public UISignal2<bool, bool> OnEnabled { get; } = new();

    private static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static bool IsOnScreen => GameContext.TreasureHuntScreen is { IsRendered: true };

    /// <summary>
    /// The pattern covers all three states, and the feature must be on for each of them.
    /// </summary>
    public static bool EvaluateEnabled() => GameContext.Features.IsEnabled(Feature.TreasureHunt)
        && Hunt.CalculateState(Now) is TileMapState.Waiting or TileMapState.Running or TileMapState.Cooldown;

    public void Dispose()
    {
        _alarm.Dispose();
        _eventMap.Clear();
    }

    /// <summary>
    /// Gives the time at which a state ends. Hidden has no such time, and its null leaves the alarm
    /// unset.
    /// </summary>
    private static int? NextBoundary(TileMapState state) => state switch
    {
        TileMapState.HiddenFuture => Hunt.TimeWindow!.CountdownStartTime,
        TileMapState.Waiting => Hunt.TimeWindow!.StartTime,
        TileMapState.Running => Hunt.TimeWindow!.EndTime,
        TileMapState.Cooldown => Hunt.TimeWindow!.SummaryEndTime,
        _ => null,
    };

    private static void OnEventActivated(EventsModelEvent activated)
    {
        // A login is kept only while the hunt could not be initialized. Building from it raises
        // the model's Initialized event, which runs Check, so no call is needed here.
        if (GameContext.TreasureHuntStages.WaitingLogin is { } login)
            new TreasureHuntSetUp(login).Execute();
    }

    private void Check()
    {
        if (EvaluateEnabled() != IsEnabled)
        {
            // Must come before the flip: only a switch from enabled to disabled asks for a
            // rebuild. A request already waiting survives the hunt being enabled again.
            _create |= IsEnabled;
            IsEnabled = !IsEnabled;
            // After the flip, the negated value is the old one.
            OnEnabled.Dispatch(!IsEnabled, IsEnabled);
        }
        var state = Hunt.CalculateState(Now);
        // The message appears only if the player has the map on screen at the moment the hunt
        // stops running.
        if (_lastState == TileMapState.Running && state != TileMapState.Running && IsOnScreen)
            new TreasureHuntShowExpiredMessage().Execute();
        _lastState = state;

        var next = NextBoundary(state);
        if (_create && IsOnScreen)
        {
            // While the map is on screen the rebuild waits. At time 1000 this gives 1001, and the
            // offset puts the next check at 1002.
            next = Now + 1;
        }
        else if (_create)
        {
            Log.Debug("Tilemap switch from true to false. initializing");
            // Cleared first, so a check raised by the steps below does not rebuild a second time.
            _create = false;
            // Leftover rewards and exchanged supplies are handed over only once the hunt is
            // hidden, and before the quests are built anew. In Cooldown the player can still claim
            // them.
            if (state == TileMapState.Hidden)
                PresentDelivery.Show([.. GameContext.TreasureHuntQuests.Leftovers, .. PushItemData.LeftAt(Hunt.NameLoc, Hunt.ExchangeSupplies())]);
            new TreasureHuntQuestsCreate(GameContext.TreasureHuntStages.Current, null).Execute();
        }
        _alarm.Set(next + CheckOffsetSeconds);
        if (next is not null)
            Log.Debug("Next check in {0} seconds", next - Now);
    }
}
