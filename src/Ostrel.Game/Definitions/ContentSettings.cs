/*
 * Keeps track of the content version in force and of the version whose time window contains the
 * present moment. The constructor computes both and sets a time trigger for the next window edge.
 * When the trigger fires, the same handler recomputes the state, dispatches the update event and
 * sets the next trigger. Disposing removes the trigger.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Which version of the content the game runs, and which one counts as new right now.</summary>
public sealed class ContentSettings : ContextEventDispatcher, IDisposable
{
    public const string CurrentName = "Current";
    public const int NoContentVersion = -2;

    private static readonly Logger Log = Logger.Of<ContentSettings>();

    private readonly DefinitionsDatabase _definitions;
    private readonly SynchronizedTime _time;

    public ContentSettings(DefinitionsDatabase definitions, SynchronizedTime time)
    {
        (_definitions, _time) = (definitions, time);
        HandleNextVersionTimeTrigger();
    }

    /// <summary>
    /// 0 when no settings record is named "Current".
    /// </summary>
    public int ContentVersion { get; private set; }

    /// <summary>The number of the new version, <see cref="NoContentVersion"/> when none is new.</summary>
    public int NewContentVersion { get; private set; } = NoContentVersion;

    /// <summary>Whether the shop marks the things of the new version.</summary>
    public bool NewInShop { get; private set; }

    private IEnumerable<ContentVersionDefinition> Versions =>
        _definitions.GetAll<ContentVersionDefinition>(ObjectType.ContentVersion);

    /// <summary>
    /// An unknown version gives 0, as GetEndTime does too.
    /// </summary>
    public int GetStartTime(int versionId) => Versions.FirstOrDefault(version => version.Id == versionId)?.StartTime ?? 0;

    public int GetEndTime(int versionId) => Versions.FirstOrDefault(version => version.Id == versionId)?.EndTime ?? 0;

    public void Dispose() => _time.RemoveTrigger(HandleNextVersionTimeTrigger);

    private void UpdateContentVersion()
    {
        ContentVersion = _definitions.GetAll<ContentSettingsDefinition>(ObjectType.ContentSettings)
            .FirstOrDefault(settings => settings.Name == CurrentName)?.ContentVersion ?? 0;
        if (ContentVersion == 0)
            Log.Warn("No content version defined.");
        var now = _time.Timestamp;
        // The end is exclusive, so of two windows 100-200 and 200-300 the second one holds at 200.
        // If windows overlap, the first in record order wins.
        var current = Versions.FirstOrDefault(version => version.StartTime <= now && now < version.EndTime);
        NewContentVersion = current?.Id ?? NoContentVersion;
        NewInShop = current?.NewInShop ?? false;
        // Dispatched last, so that listeners read the new values of all three properties.
        DispatchEvent(new ContentSettingsEvent(ContentSettingsEvent.ContentVersionUpdate));
    }

    private void HandleNextVersionTimeTrigger()
    {
        UpdateContentVersion();
        var now = _time.Timestamp;
        // Outside a window the next edge is the nearest future start, or 0 when there is none;
        // inside one it is the end. With windows 100-200 and 300-400, time 150 gives a delay of
        // 50, and time 200 a delay of 100.
        var next = NewContentVersion < 1
            ? Versions.Select(version => version.StartTime).Where(start => start > now).DefaultIfEmpty().Min()
            : GetEndTime(NewContentVersion);
        // No edge lies ahead, so no new trigger is set.
        if (next <= now)
            return;
        _time.RemoveTrigger(HandleNextVersionTimeTrigger);
        _time.AddTrigger(HandleNextVersionTimeTrigger, next - now);
    }
}

public sealed class ContentSettingsEvent(EventType<ContentSettingsEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<ContentSettingsEvent> ContentVersionUpdate =
        new("CommunicationStackEvent.CONTENT_VERSION_UPDATE");
}
