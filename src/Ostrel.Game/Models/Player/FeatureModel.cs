/*
 * Holds one on/off flag per Feature, which the rest of the game asks for through IsEnabled. Init
 * and Update read the flags from a JSON object whose property names are looked up in Keys, while
 * Switch sets a single flag directly. Update and Switch both announce Changed after writing, so a
 * listener already reads the new state.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The server's switches. Each is off until the server says otherwise.</summary>
public sealed class FeatureModel : ContextEventDispatcher, IFeatureModel
{
    /// <summary>
    /// Indexed by the number of the enum member and sized by the 22 entries of Keys, so a Feature
    /// whose number is 22 or more would throw. A new member needs its entry in Keys as well.
    /// </summary>
    private readonly bool[] _features = new bool[Keys.Count];

    /// <summary>The server's name of each switch.</summary>
    public static IReadOnlyDictionary<string, Feature> Keys { get; } = new Dictionary<string, Feature>
    {
        ["board_contracts"] = Feature.BoardContracts,
        ["leaderboard"] = Feature.LeaderBoard,
        ["snowflake"] = Feature.Snowflake,
        ["tilemap"] = Feature.TreasureHunt,
        ["subscription"] = Feature.Subscription,
        ["video_ads_logging"] = Feature.VideoAdsLogging,
        ["particle_screen"] = Feature.ParticleScreen,
        ["offer_wall"] = Feature.Offerwall,
        ["new_ship_shop"] = Feature.NewShipShop,
        ["animated_chest"] = Feature.AnimatedChest,
        ["client_activate_event"] = Feature.ClientActivateEvent,
        ["new_captains"] = Feature.NewCaptains,
        ["challenges"] = Feature.Challenges,
        ["tween_ui"] = Feature.TweenUI,
        ["new_quests"] = Feature.NewQuests,
        ["new_shipflow"] = Feature.NewShipflow,
        ["ui_scale"] = Feature.UIScale,
        ["account_delete"] = Feature.AccountDelete,
        ["new_shipflow_switch_button"] = Feature.NewShipflowSwitchButton,
        ["battlepass_videoad"] = Feature.BattlepassVideoAdd,
        ["pack_3d_model"] = Feature.Pack3DModelFeature,
        ["others_3d_model"] = Feature.Others3DModel,
    };

    public void Init(JsonView login)
    {
        Update(login.Object(TagName.Features));
    }

    public bool IsEnabled(Feature feature) => _features[(int)feature];

    /// <summary>For the one that the player sets himself.</summary>
    public void Switch(Feature feature, bool on)
    {
        _features[(int)feature] = on;
        DispatchEvent(new FeatureModelEvent(FeatureModelEvent.Changed));
    }

    /// <summary>Switches that are not named stay as they are.</summary>
    public void Update(JsonView? data)
    {
        // A login or update without an object of switches changes nothing and raises no event.
        if (data?.Element is not { ValueKind: JsonValueKind.Object } switches)
            return;
        foreach (var entry in switches.EnumerateObject())
        {
            // Names that Keys lacks are skipped. A value of 1 turns the switch on, any other
            // number turns it off.
            if (Keys.TryGetValue(entry.Name, out var feature))
                _features[(int)feature] = JsonView.ToInt(entry.Value) == 1;
        }
        // Sent once after the whole object is read, even if no flag has changed.
        DispatchEvent(new FeatureModelEvent(FeatureModelEvent.Changed));
    }
}

public sealed class FeatureModelEvent(EventType<FeatureModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<FeatureModelEvent> Changed = new("FeatureModelEvent.CHANGED");
}
