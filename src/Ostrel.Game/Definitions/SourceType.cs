/*
 * Names the origins of a ship or captain and sorts out those that count as rewards. IsReward
 * compares a saved text with the constants, so changing a constant's text would leave values saved
 * earlier unrecognised.
 */
namespace Ostrel.Game.Definitions;

/// <summary>How the player came by a ship or a captain. The texts are saved with it.</summary>
public static class SourceType
{
    public const string Unknown = "";
    public const string Shop = "shop";
    public const string Reward = "reward";
    public const string VintageOffer = "vintage_offer";
    public const string MerchantOffer = "merchant_offer";
    public const string ItemsOffer = "items_offer";
    public const string LostTreasure = "lost_treasure";
    public const string GlobalContractor = "global_contractor";
    public const string DailyQuest = "daily_quest";
    public const string Subscription = "subscription";
    public const string BoardContractReward = "board_contract_reward";
    public const string BoardContractChestReward = "board_contract_chest_reward";
    public const string LeaderboardReward = "leaderboard_reward";
    public const string QuestReward = "quest_reward";
    public const string ContractorReward = "contractor_reward";
    public const string BattlepassReward = "battlepass_reward";
    /// <summary>
    /// The text differs from the name and has to stay as it is for saved values to match.
    /// </summary>
    public const string TreasureHuntReward = "tilemap_reward";

    /// <summary>
    /// The match is exact and case-sensitive; null and unlisted texts give false. Offers,
    /// lost_treasure, global_contractor and daily_quest are therefore no rewards here, and a new
    /// reward constant counts only once it is added to this list.
    /// </summary>
    public static bool IsReward(string? value) => value is Reward or QuestReward or LeaderboardReward or BattlepassReward
        or BoardContractReward or BoardContractChestReward or ContractorReward or TreasureHuntReward;
}
