/*
 * Loads key and value pairs into one dictionary and hands them out as raw JSON, text, whole number
 * or fraction. InitBy fills it, and the readers go through GetPair, which tells an absent key from
 * a value that can't be read. The caller's default covers only the absent key: text that is no
 * number gives 0 from GetInt and not-a-number from GetFloat. Tune builds on GetFloat and uses the
 * built-in value in both cases.
 */
using System.Globalization;
using System.Text.Json;

namespace Ostrel.Game.Definitions;

/// <summary>The tuning values of the whole game, one table of keys and values. Only record 1 is used.</summary>
public sealed class SettingsDefinition : Definition
{
    /// <summary>
    /// The texts of these constants must match the keys in the data letter for letter. A mismatch
    /// raises no error: the readers just answer with their defaults.
    /// </summary>
    public const string ShipSpeedupSub = "ship_speedup_sub";
    public const string ShipSpeedupDiv = "ship_speedup_div";
    public const string RefreshSpeedupDiv = "refresh_speedup_div";
    public const string RefreshSpeedupSub = "refresh_speedup_sub";
    public const string BuildingSpeedupSub = "building_speedup_sub";
    public const string BuildingSpeedupDiv = "building_speedup_div";
    public const string HeartbeatInterval = "heartbeat_interval";
    public const string CaptainRotationInterval = "captain_rotation_interval";
    /// <summary>
    /// The text is shorter than the constant's name; only the text takes part in the lookup.
    /// </summary>
    public const string CaptainBonusCapacityMulti1 = "cpt_bonus_cty_multi1";
    public const string CaptainBonusCapacityPow = "cpt_bonus_cty_pow";
    public const string CaptainBonusCapacityMulti2 = "cpt_bonus_cty_multi2";
    public const string CaptainBonusCapacityAdd = "cpt_bonus_cty_add";
    public const string CaptainBonusCrewMulti = "cpt_bonus_crw_multi";
    public const string CaptainBonusCrewAdd = "cpt_bonus_crw_add";
    public const string CaptainPriceMulti = "cpt_price_multi";
    public const string CaptainPricePow = "cpt_price_pow";
    public const string CaptainBonusMinLvl = "cpt_bonus_min_lvl";
    public const string CaptainBonusMaxLvl = "cpt_bonus_max_lvl";
    public const string BoardContractExchangeCooldown = "board_contract_exchange_cooldown";
    public const string BoardContractSpeedupGemCost = "board_contract_speedup_gem_cost";
    public const string OfferTimeGap = "offer_time_gap";
    public const string ReqPlayerLevelOffset = "req_player_level_offset";
    public const string AlwaysShowMaterials = "always_show_materials";
    public const string DecorationNotifyBeforeEnd = "decoration_notify_before_end";
    public const string CityGridSettingsDefId = "city_grid_settings_def_id";
    public const string TilemapEmbarkBackground = "tilemap_embark_background";
    /// <summary>
    /// The suffix Key keeps the constant apart from the property ShipCancelTime, which reads it;
    /// the next two constants follow the same pattern.
    /// </summary>
    public const string ShipCancelTimeKey = "ship_cancel_time";
    public const string RecruitTokenDefIdKey = "recruit_token_def_id";
    public const string CaptainXpDefIdKey = "captain_xp_def_id";
    public const string ShipNotificationLevel = "ship_notification_level";
    public const string ChallengesCheckEndedTaskInterval = "challenges_check_ended_task_interval";
    public const string ChallengesGetDataCooldown = "challenges_get_data_cooldown";
    public const string ChallengesInfoWindowImage = "challenges_info_window_image";
    public const string ChallengesLeaderboardChallengeImage = "challenges_leaderboard_challenge_image";
    /// <summary>
    /// Here the key writes uichest as one word, unlike the ui_chest_def_id field of map locations.
    /// </summary>
    public const string ChallengesLateClaimUiChestDefId = "challenges_late_claim_uichest_def_id";

    /// <summary>
    /// Ordinal comparison makes case count. Values stay JSON elements because the reader picks the
    /// conversion: a stored 2.7 is 2.7 to GetFloat and 2 to GetInt.
    /// </summary>
    private readonly Dictionary<string, JsonElement> _pairs = new(StringComparer.Ordinal);

    /// <summary>Seconds after sending during which a voyage can still be called off.</summary>
    public int ShipCancelTime => GetInt(ShipCancelTimeKey);

    /// <summary>The material that pays for the recruitment of captains.</summary>
    public int RecruitTokenDefId => GetInt(RecruitTokenDefIdKey);

    /// <summary>The material that is the captains' experience.</summary>
    public int CaptainXpDefId => GetInt(CaptainXpDefIdKey);

    /// <summary>
    /// The result can be null, so callers have to cope with missing settings.
    /// </summary>
    public static SettingsDefinition? RetrieveDefaultDefinition(DefinitionsDatabase definitions) =>
        definitions.GetDefinition<SettingsDefinition>(ObjectType.Settings, 1);

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        // Pairs are added to what the dictionary already holds; nothing is cleared first.
        foreach (var (key, value) in data.List("pairs", "pair", static pair => (pair.Text("key"), pair.Value("value"))))
        {
            // A pair without key or value is skipped, so its readers fall back to their defaults.
            // A repeated key overwrites the earlier one, so the last pair wins. The clone no
            // longer depends on the JsonDocument it came from and stays readable after that is
            // disposed.
            if (key is not null && value is { } present)
                _pairs[key] = present.Clone();
        }
    }

    /// <summary>
    /// Null means that the key is absent, and GetInt and GetFloat hang their defaults on it.
    /// </summary>
    public JsonElement? GetPair(string key) => _pairs.TryGetValue(key, out var value) ? value : null;

    /// <summary>
    /// Strings come without quotes and numbers as they are written in the data; a JSON true becomes
    /// "True".
    /// </summary>
    public string? GetText(string key) => GetPair(key)?.ToString();

    /// <summary>A number loses its fraction; a text has to hold a whole number, else it counts as 0.</summary>
    public int GetInt(string key, int defaultValue = 0) => GetPair(key) switch
    {
        null => defaultValue,
        { ValueKind: JsonValueKind.Number } number => (int)number.GetDouble(),
        { ValueKind: JsonValueKind.True } => 1,
        { } value => int.TryParse(value.ToString(), NumberStyles.Any, CultureInfo.InvariantCulture, out var parsed) ? parsed : 0,
    };

    /// <summary>A text that is no number counts as not-a-number.</summary>
    public double GetFloat(string key, double defaultValue = 0) => GetPair(key) switch
    {
        null => defaultValue,
        { ValueKind: JsonValueKind.Number } number => number.GetDouble(),
        { ValueKind: JsonValueKind.True } => 1,
        { } value => double.TryParse(value.ToString(), NumberStyles.Any, CultureInfo.InvariantCulture, out var parsed) ? parsed : double.NaN,
    };

    /// <summary>The tuning value, or the built-in one where the data have none that is a number.</summary>
    public double Tune(string key, double builtIn) =>
        GetFloat(key, builtIn) is var value && double.IsFinite(value) ? value : builtIn;
}
