/*
 * Names the keys under which an answer of the server carries its parts, so that the code looking
 * for a part shares one spelling. There is no logic here: each constant is the text on the wire,
 * and a changed one no longer matches what the server sends. The values are compiled into the
 * assemblies that use them, so those must be rebuilt after a change.
 */
namespace Ostrel.Game.Server;

/// <summary>What an answer of the server can push. Some of these keys stand in the login's answer too.</summary>
public static class TagName
{
    public const string Achievement = "achievement";
    public const string SocialContract = "social_contract";
    public const string SocialContractReward = "social_contract_reward";
    public const string LevelUp = "level_up";
    public const string Wreck = "wreck";
    public const string NextWreck = "next_wreck";
    public const string NextSocialContract = "next_social_contract";
    public const string SocialContractPlace = "social_contract_place";
    /// <summary>
    /// The wire says plain "items"; the push is in the name alone, so don't derive keys from names.
    /// </summary>
    public const string PushItem = "items";
    public const string PushItemShowOnly = "items_show_only";
    public const string NewsCount = "news_count";
    /// <summary>
    /// The key is "treasure", without the ship of the name.
    /// </summary>
    public const string Shiptreasure = "treasure";
    public const string GlobalContracts = "global_contracts";
    public const string QuestSystem = "quest_system";
    public const string ShowRating = "show_rating_popup";
    public const string SyncInterval = "sync_interval";
    public const string CaptainMigration = "captain_migration";
    public const string GetPushNotificationToken = "get_push_notification_token";
    public const string Features = "features";
    public const string Leaderboard = "leaderboard";
    public const string LeaderboardPlayer = "leaderboard_player";
    public const string EndlessContractor = "endless_contractor";
    /// <summary>
    /// The text speaks of a current def id, not of a whole subscription as the name suggests.
    /// </summary>
    public const string Subscription = "subscription_current_def_id";
    public const string Tilemap = "tilemap";
    public const string TilemapShop = "tilemap_shop_slot";
    public const string TilemapShopPaymentRewards = "tilemap_shop_payment_rewards";
    public const string OpenedTilemapChestset = "opened_tilemap_chestset";
    public const string DecorationSlot = "decoration_slot";
    public const string ChallengeSystem = "challenge_system";
    public const string BoardContract = "board_contract";
    public const string BoardContractCycle = "board_contract_cycle";
    public const string Contractor = "contractor";
    public const string Battlepass = "battlepass";

    // What the server thinks the player has. The game knows better, and only compares.
    public const string Sailors = "sailors";
    public const string Xp = "xp";
    public const string Material = "material";
    public const string Captain = "captain";
}
