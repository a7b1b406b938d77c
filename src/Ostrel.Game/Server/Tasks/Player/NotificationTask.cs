using System.Globalization;
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>Marks of new things come and go in swarms: equal ones, queued one after the other, travel as one task with all their ids.</summary>
public sealed class NotificationTask(string action) : BaseTask(action)
{
    public const string Create = "create_notification";
    public const string Remove = "remove_notification";
    public const string Update = "update_notification";

    private string? _mergedIds;

    [JsonIgnore] public NotificationType NotificationType { get; set; } = NotificationType.NullType;
    [JsonIgnore] public ObjectType ObjectType { get; set; } = ObjectType.NullType;
    [JsonIgnore] public int ObjectId { get; set; }

    [JsonPropertyName("notif_type")] public string NotifTypeName => NotificationType.ToString();
    [JsonPropertyName("object_type")] public string ObjectTypeName => ObjectType.ToString();

    /// <summary>A number, or after a merge the text of all numbers.</summary>
    [JsonPropertyName("object_id")] public object ObjectIds => _mergedIds is null ? ObjectId : _mergedIds;

    [JsonPropertyName("version")] public int VersionId { get; set; }
    [JsonPropertyName("event")] public int EventId { get; set; }
    [JsonPropertyName("state")] public int State { get; set; }

    /// <summary>Tasks that can be merged have the same key: sorted by it, they reach the queue side by side.</summary>
    [JsonIgnore] public string MergeKey => $"{NotificationType}_{ObjectType}_{VersionId}_{EventId}_{State}";

    public override bool CanBeMerged(ITask next) =>
        next is NotificationTask other && other.Action == Action && other.MergeKey == MergeKey;

    public override void Merge(ITask next) =>
        _mergedIds = string.Create(CultureInfo.InvariantCulture, $"{ObjectIds},{((NotificationTask)next).ObjectIds}");

    public override string ToString() =>
        $"{NotificationType}_{ObjectType}_{ObjectId}_{VersionId}_{EventId}_{State}";
}
