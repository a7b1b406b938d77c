/*
 * Gives the string keys that tie a video to the place where it is offered. VideoRewardWrapper
 * takes such a key and puts it into the hash of each video, and VideoRewardsModel finds
 * definitions, limits and counts by a placement string. Those lookups compare exact text, so a
 * changed value would no longer match the definitions and the login rows.
 */
namespace Ostrel.Game.Models;

/// <summary>The places where a video may be watched for a reward.</summary>
public static class VideoRewardPlacement
{
    public const string WreckReward = "wreck_reward";
    public const string TreasureReward = "treasure_reward";
    public const string LostTreasure = "lost_treasure";
    public const string GemShop = "gem_shop";
    public const string PaymentWindow = "payment_window";
    public const string DailyQuestReward = "daily_quest_reward";
    public const string DailyQuestTask = "daily_quest_task";
    public const string ContractorQuest = "contractor_quest";
    public const string ContractorFinalReward = "contractor_final_reward";
    public const string BuyCaptainAtShop = "buy_captain_at_shop";
    public const string BoardContracts = "board_contracts";
    public const string BoardContractsSpeedup = "board_contract_cooldown";
    public const string CaptainsRotation = "captains_rotation";
    public const string DestinationComplete = "destination_complete";
    public const string Barrel = "barrel";
    public const string UpgradeableRefresh = "upgradeable_refresh";
    public const string EndlessContractorRefresh = "endless_contractor_refresh";
    /// <summary>
    /// The text differs from the name here, and only the text takes part in lookups.
    /// </summary>
    public const string TreasureHuntShopCooldown = "tilemap_shop_cooldown";
    public const string QuestsReward = "quests_reward";
    public const string CaptainGachaSlot = "captain_gacha_slot";
    public const string Achievement = "achievement";
    public const string BattlepassReward = "battlepass_reward";
}
