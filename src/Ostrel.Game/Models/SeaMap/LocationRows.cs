using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>What the saved rows of several kinds of place have in common.</summary>
public static class LocationRows
{
    public static void WriteRow(this Utf8JsonWriter json, MapLocationModel location)
    {
        json.WriteStartObject();
        location.Write(json);
        json.WriteEndObject();
    }

    /// <summary>Whether the login has a ship out on a voyage to that place, or back with its cargo. It is lost without the place.</summary>
    public static bool HasVoyageTo(this JsonView login, ObjectType type, int targetId) =>
        login.Object("ship")?.Array("item")
            .Any(ship => ship.Int("sent") >= 1 && ship.Int("target_id") == targetId && ship.Text("type") == type.ToString()) == true;

    /// <summary>Says why a row makes no place, and keeps it for the day when the data know the place again.</summary>
    public static bool SetAside(this SavedList list, JsonView row, Logger log, string tag, string warning)
    {
        log.Verbose(LogLevel.Warn, warning, tags: [tag]);
        list.Keep(row);
        return true;
    }
}
