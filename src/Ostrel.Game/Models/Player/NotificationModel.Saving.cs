/*
 * Restores the badges from the login response and writes them back in the same row shape, and ties
 * the model to the synchronized clock. Init reads the saved rows before Watch and Recalculate, so
 * restored items are already in _items when badges are worked out. Two tickers then announce
 * changes and pass on queued removals until Dispose takes them off again.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

public sealed partial class NotificationModel
{
    private readonly SavedList _saved = new("notification");

    public void Init(JsonView responseData)
    {
        _saved.Read(responseData, ReadItem);
        Watch();
        Recalculate();
        GameContext.SynchronizedTime.AddTicker(DispatchTimedUpdate);
        GameContext.SynchronizedTime.AddTicker(ProcessTasksQueue);
    }

    public void Write(Utf8JsonWriter json)
    {
        using var list = _saved.Write(json);
        foreach (var item in _items)
        {
            json.WriteStartObject();
            json.WriteString("notif_type", item.NotificationType.ToString());
            json.WriteString("object_type", item.ObjectType.ToString());
            json.WriteNumber("object_id", item.Id);
            json.WriteNumber("version", item.VersionId);
            json.WriteNumber("event", item.EventId);
            json.WriteNumber("state", item.State);
            json.WriteEndObject();
        }
    }

    public void Dispose()
    {
        _listeners.Clear();
        _lastChance.Dispose();
        GameContext.SynchronizedTime.RemoveTicker(DispatchTimedUpdate);
        GameContext.SynchronizedTime.RemoveTicker(ProcessTasksQueue);
    }

    private bool ReadItem(JsonView row)
    {
        // Both types must resolve before anything is added; otherwise the row is refused with
        // false and _items stays as it was.
        if (NotificationType.From(row.Text("notif_type")) is not { } type || row.ObjectType("object_type") is not { } objectType)
            return false;
        _items.Add(new NotificationItem(type, objectType, row.SavedInt("object_id"))
        {
            VersionId = row.SavedInt("version"),
            EventId = row.SavedInt("event"),
            State = row.SavedInt("state"),
        });
        return true;
    }
}
