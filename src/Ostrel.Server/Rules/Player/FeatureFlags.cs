/*
 * Decides for each feature whether it is on, from the server's options, the tester option, the
 * player's level and his own choice of ship flow. Login sends the whole set with ones and zeros,
 * Close sends only what a rise in level has turned on, and OnTask stores the player's choice.
 * Other rules ask through the public IsOn, which uses the present level.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>Which features a player has. What his settings say wins, and is never saved.</summary>
internal sealed class FeatureFlags : Rule
{
    public const string NewShipflow = "new_shipflow";
    public const string NewCaptains = "new_captains";

    private const string ShipflowSwitch = "new_shipflow_switch_button";

    /// <summary>Two switches of the login that stand beside the features.</summary>
    private static readonly string[] LoginSwitches = ["new_fleet", "default_ruin"];

    /// <summary>
    /// Without a setting these follow the tester option, whatever the level.
    /// </summary>
    private static readonly string[] ForTesters = ["offer_wall", "battlepass_videoad", "video_ads_logging"];

    /// <summary>The level from which each of the others is on.</summary>
    private static readonly Dictionary<string, int> FromLevel = new()
    {
        [NewShipflow] = 0,
        [ShipflowSwitch] = 0,
        [NewCaptains] = 0,
        ["new_ship_shop"] = 0,
        ["new_quests"] = 0,
        ["subscription"] = 0,
        ["animated_chest"] = 0,
        ["tween_ui"] = 0,
        ["ui_scale"] = 0,
        ["particle_screen"] = 0,
        ["snowflake"] = 0,
        ["pack_3d_model"] = 0,
        ["others_3d_model"] = 0,
        ["client_activate_event"] = 0,
        ["account_delete"] = 0,
        [NoticeBoard.Feature] = 0,
        ["tilemap"] = 0,
        ["challenges"] = 7,
        ["leaderboard"] = 7,
    };

    /// <summary>
    /// The login switches are left out because Login pushes them as fields of their own, not inside
    /// "features".
    /// </summary>
    private static IEnumerable<string> Features => FromLevel.Keys.Concat(ForTesters);

    public static bool IsKnown(string name) => Features.Contains(name) || LoginSwitches.Contains(name);

    public static bool IsOn(Turn turn, string feature) => IsOn(turn, feature, turn.Level);

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "switch_ship_flow")
            turn.Owned[NewShipflow] = task.Data.Flag("enabled");
    }

    public override void Close(Turn turn)
    {
        // LevelUps may raise turn.Level while the saved document still holds the level from
        // before. Going from 6 to 7 pushes "challenges" and "leaderboard", unless the options
        // settle them. A feature fixed by the options gives the same answer at both levels and is
        // not pushed.
        foreach (var feature in Features.Where(feature => IsOn(turn, feature) && !IsOn(turn, feature, turn.Document.Int("level"))))
            turn.Push.Part("features")[feature] = 1;
    }

    public override void Login(Turn turn)
    {
        turn.Push["features"] = new JsonObject(Features.Select(feature => KeyValuePair.Create<string, JsonNode?>(feature, IsOn(turn, feature) ? 1 : 0)));
        foreach (var name in LoginSwitches)
            turn.Push[name] = turn.World.Options.Features.GetValueOrDefault(name, true) ? 1 : 0;
    }

    /// <summary>
    /// The order matters: switched-off captains turn off both ship flow features even when the
    /// options switch these on, and after that an option beats every other source.
    /// </summary>
    private static bool IsOn(Turn turn, string feature, int level)
    {
        var options = turn.World.Options;
        // The newer way of sending ships knows only the newer captains.
        if (feature is NewShipflow or ShipflowSwitch && !options.Features.GetValueOrDefault(NewCaptains, true))
            return false;
        if (options.Features.TryGetValue(feature, out var chosen))
            return chosen;
        // The switch button is on only while the options leave the ship flow open, as the player's
        // choice would have no effect otherwise. A name in neither the level table nor the
        // testers' list makes the lookup throw, so a new feature needs an entry in one of them.
        return feature switch
        {
            NewShipflow => turn.Owned.Int(NewShipflow) == 1,
            ShipflowSwitch => !options.Features.ContainsKey(NewShipflow),
            _ => ForTesters.Contains(feature) ? options.Tester : level >= FromLevel[feature],
        };
    }
}
