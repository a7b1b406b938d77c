using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// The part of a player's state that the server decides: the game reads it at the login and reports changes as tasks, but
/// what it writes under these keys itself does not count.
/// </summary>
internal sealed class OwnedState(JsonObject data)
{
    private const int DaysCounted = 30;
    private const int ClassicGuide = 1;
    private const int NewShipflowGuide = 2;

    public JsonObject Data { get; } = data;

    public static string OfNewPlayer { get; } = new JsonObject
    {
        ["daily_login"] = "1",
        ["new_shipflow"] = true,
        ["guide_tasks"] = "",
        ["settings"] = new JsonObject
        {
            ["fx"] = true,
            ["music"] = true,
            ["clouds"] = true,
            ["snow"] = false,
            ["fastShips"] = false,
            ["gemConfirmation"] = true,
            ["fxVolume"] = 50,
            ["musicVolume"] = 50,
            ["scale"] = 1000,
            ["mapScale"] = 1000,
        },
    }.ToJsonString();

    /// <summary>One count per day, oldest first; days without a login count 0.</summary>
    public void CountLogin(long lastLogin, long now)
    {
        var days = now / ServerClock.SecondsPerDay - lastLogin / ServerClock.SecondsPerDay;
        if (days <= 0)
            return;
        var counts = Text("daily_login").Split(',').ToList();
        counts.AddRange(Enumerable.Repeat("0", (int)Math.Min(days - 1, DaysCounted)));
        counts.Add("1");
        Data["daily_login"] = string.Join(',', counts.TakeLast(DaysCounted));
    }

    public void SaveSettings(JsonElement settings) => Data["settings"] =
        JsonNode.Parse(settings.GetRawText()) as JsonObject ?? throw new FormatException("The settings are no object.");

    public void SwitchShipflow(bool isNew) => Data["new_shipflow"] = isNew;

    public void FinishGuideTask(int taskId)
    {
        var finished = Text("guide_tasks");
        if (!finished.Split(',').Contains(taskId.ToString()))
            Data["guide_tasks"] = finished.Length == 0 ? taskId.ToString() : $"{finished},{taskId}";
    }

    /// <summary>The account's end, announced at every login until the player keeps it.</summary>
    public JsonObject AnnounceDeletion(long time)
    {
        var deletion = new JsonObject { ["delete_will_occure_at"] = time };
        Data["pending_deletion"] = deletion.DeepClone();
        return deletion;
    }

    public void KeepAccount() => Data.Remove("pending_deletion");

    /// <summary>Writes these values over the login answer.</summary>
    public void WriteTo(JsonObject login, DefinitionsDatabase rules)
    {
        var newShipflow = Data["new_shipflow"]!.GetValue<bool>();
        // Each flow of sending ships has a guide that explains it; the task numbers are the same in both.
        var guide = newShipflow ? NewShipflowGuide : ClassicGuide;
        login["daily_login"] = Text("daily_login");
        login["settings"] = Data["settings"]!.DeepClone();
        login["features"] = Features(newShipflow);
        login["personal_guide"] = new JsonObject
        {
            ["is_active"] = HasTasksLeft(rules.GetAll<PersonalGuideDefinition>(ObjectType.PersonalGuide).FirstOrDefault(record => record.DefId == guide)) ? 1 : 0,
            ["guide_id"] = guide,
            ["tasks"] = Text("guide_tasks"),
        };
        if (Data["pending_deletion"] is { } deletion)
            login["pending_deletion"] = deletion.DeepClone();
    }

    private static JsonObject Features(bool newShipflow) => new()
    {
        ["new_shipflow"] = newShipflow ? 1 : 0,
        ["new_ship_shop"] = 1,
        ["new_quests"] = 1,
        ["new_shipflow_switch_button"] = 1,
        ["account_delete"] = 1,
        ["client_activate_event"] = 1,
        ["animated_chest"] = 1,
        ["tween_ui"] = 1,
        ["ui_scale"] = 1,
        ["particle_screen"] = 1,
        ["snowflake"] = 1,
        ["pack_3d_model"] = 1,
        ["others_3d_model"] = 1,
    };

    private bool HasTasksLeft(PersonalGuideDefinition? guide)
    {
        var finished = Text("guide_tasks").Split(',');
        return guide is null || guide.Tasks.Any(task => !finished.Contains(task.Id.ToString()));
    }

    private string Text(string key) => Data[key]!.GetValue<string>();
}
