namespace Ostrel.Game.Definitions;

/// <summary>A destination of the sea map. Times are seconds of the server's clock, 0 for none.</summary>
public abstract class MapLocationDefinition : Definition, INotification
{
    private int _mapX;
    private int _mapY;
    private int _sailors;
    private int _travelTime;
    private string? _points;
    private string? _controls;
    private MapLocationPath? _path;

    public string? Picture { get; private set; }

    public string? Atlas { get; private set; }

    public string? Texture { get; private set; }

    public int IsoWidth { get; private set; }

    public int IsoHeight { get; private set; }

    public string? NameLoc { get; private set; }

    /// <summary>What one hears there when nothing is left to do.</summary>
    public string? CompletedLoc { get; private set; }

    public bool Speedupable { get; private set; }

    public int VersionId { get; private set; }

    /// <summary>Locked before it.</summary>
    public int UnlockTime { get; private set; }

    /// <summary>Hidden again from then on.</summary>
    public int EndTime { get; private set; }

    /// <summary>Hidden before it.</summary>
    public int UnhideTime { get; private set; }

    /// <summary>Seconds of rest before it can be used again.</summary>
    public int RefreshTime { get; private set; }

    /// <summary>Smaller ships, by the places they take in the fleet, cannot sail there.</summary>
    public int Slots { get; private set; }

    /// <summary>Shown only while this event runs; 0 for always.</summary>
    public int EventId { get; private set; }

    public int ReqPlayerLevel { get; private set; }

    /// <summary>A video shortens its rest.</summary>
    public bool VideoReward { get; private set; }

    /// <summary>Places that appear when this one is done.</summary>
    public IReadOnlyList<UnlockedLocationsDefinition>? UnlockedLocations { get; private set; }

    /// <summary>Places that must all be done first.</summary>
    public IReadOnlyList<RequiredLocationDefinition>? RequiredLocations { get; private set; }

    /// <summary>Places of which one must be done first.</summary>
    public IReadOnlyList<RequiredLocationDefinition>? RequiredOne { get; private set; }

    /// <summary>The contractor, global contractor and outpost that must be done first; 0 for none.</summary>
    public int ContractorId { get; private set; }

    public int GlobalContractorId { get; private set; }

    public int OutpostId { get; private set; }

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public int NotifEventId => EventId;

    /// <summary>The others answer 0 for this kind of place.</summary>
    private protected virtual PlaceKeys Keys => PlaceKeys.None;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Picture = data.Text("picture");
        Atlas = data.Text("atlas");
        Texture = data.Text("texture");
        IsoWidth = data.Int("iso_width");
        IsoHeight = data.Int("iso_height");
        NameLoc = data.Text("name_loc");
        CompletedLoc = data.Text("completed_loc") is { Length: > 0 } text ? text : null;
        Speedupable = data.Flag("speedupable");
        VersionId = data.Int("version_id");
        UnlockTime = data.Int("unlock_time");
        EndTime = data.Int("end_time");
        UnhideTime = data.Int("unhide_time");
        RefreshTime = data.Int("refresh_time");
        Slots = data.Int("slots");
        EventId = data.Int("event_id");
        ReqPlayerLevel = data.Int("req_level");
        VideoReward = data.Flag("video_reward");
        UnlockedLocations =
            data.ListOrNull("unlocked_locations", "location", static item => new UnlockedLocationsDefinition(item));
        RequiredLocations = ReadRequired(data, "required_locations");
        RequiredOne = ReadRequired(data, "required_one");
        ContractorId = Keys.HasFlag(PlaceKeys.Contractor) ? data.Int("contractor_id") : 0;
        GlobalContractorId = Keys.HasFlag(PlaceKeys.GlobalContractor) ? data.Int("global_contractor_id") : 0;
        OutpostId = Keys.HasFlag(PlaceKeys.Outpost) ? data.Int("outpost_id") : 0;
        _mapX = data.Int("map_x");
        _mapY = data.Int("map_y");
        _sailors = Keys.HasFlag(PlaceKeys.Sailors) ? data.Int("sailors") : 0;
        _travelTime = Keys.HasFlag(PlaceKeys.TravelTime) ? data.Int("travel_time") : 0;
        _points = data.Text("points");
        _controls = data.Text("controls");
    }

    /// <summary>The crew that a ship needs.</summary>
    public virtual int GetSailors(int level) => _sailors;

    /// <summary>Seconds there and back.</summary>
    public virtual int GetTravelTime(int level) => _travelTime;

    /// <param name="index">Only wrecks lie at one of several spots.</param>
    public virtual int GetMapX(int index = 0) => _mapX;

    /// <inheritdoc cref="GetMapX"/>
    public virtual int GetMapY(int index = 0) => _mapY;

    /// <inheritdoc cref="GetMapX"/>
    public virtual MapLocationPath? GetPath(int index = 0) => _path ??= MapLocationPath.Create(_points, _controls);

    private static List<RequiredLocationDefinition>? ReadRequired(JsonView data, string key) =>
        data.ListOrNull(key, "location", RequiredLocationDefinition.Read)?.SelectMany(entries => entries).ToList();
}

public sealed class UnlockedLocationsDefinition(JsonView data)
{
    public string? ObjectType { get; } = data.Text("type");

    public IReadOnlyList<int> Ids { get; } = data.Ids("ids");
}

public sealed record RequiredLocationDefinition(int UniqueId, string? ObjectType)
{
    /// <summary>One element names one place, or several of a kind.</summary>
    internal static IEnumerable<RequiredLocationDefinition> Read(JsonView data)
    {
        var type = data.Text("type");
        return data.Has("ids")
            ? data.Ids("ids").Select(id => new RequiredLocationDefinition(id, type)).ToList()
            : [new RequiredLocationDefinition(data.Int("unique_id"), type)];
    }
}
