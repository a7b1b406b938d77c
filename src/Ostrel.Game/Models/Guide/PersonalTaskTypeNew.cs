/*
 * Gives the code fixed names for the texts that tell lesson kinds apart, in the same string form
 * as PersonalTaskNew.Type. The constants hold no state and set no order: a guide's lessons, their
 * sequence and their prerequisites come from its definition. Progress is kept by task id, not by
 * these texts. A changed value would no longer equal the same text in the definitions, so the two
 * must change together.
 */
namespace Ostrel.Game.Models;

/// <summary>The kinds of lesson. Those that end in "NSF" teach the newer way of sending ships.</summary>
public static class PersonalTaskTypeNew
{
    public const string GameStart = "GAME_START";
    public const string RenovationExplain = "RENOVATION_EXPLAIN";
    public const string SendFirstShip = "SEND_FIRST_SHIP";
    /// <summary>
    /// Differs from the plain kind by its suffix alone. Five kinds have such a twin:
    /// SEND_FIRST_SHIP, CONFIRM_CONTRACTOR, EXPLORATION, EXPLORATION2 and ADMIRALS_USAGE. A change
    /// to how one of them is handled may be needed for its twin too.
    /// </summary>
    public const string SendFirstShipNsf = "SEND_FIRST_SHIP_NSF";
    public const string ConfirmContractor = "CONFIRM_CONTRACTOR";
    public const string ConfirmContractorNsf = "CONFIRM_CONTRACTOR_NSF";
    /// <summary>
    /// MAINDOCK is one word here, as FISHINGPIER is below; string equality is exact, so an added
    /// underscore would make another kind.
    /// </summary>
    public const string MaindockRenovation = "MAINDOCK_RENOVATION";
    public const string BuyFirstShip = "BUY_FIRST_SHIP";
    public const string CaptainsTasklist = "CAPTAINS_TASKLIST";
    public const string Exploration = "EXPLORATION";
    public const string ExplorationNsf = "EXPLORATION_NSF";
    public const string FishingpierRenovation = "FISHINGPIER_RENOVATION";
    public const string SawmillRenovation = "SAWMILL_RENOVATION";
    public const string RunSawmillProduction = "RUN_SAWMILL_PRODUCTION";
    /// <summary>
    /// No underscore stands before the 2, and the suffix of the twin follows the digit. It is a
    /// value of its own, so a test for equality with EXPLORATION doesn't match it.
    /// </summary>
    public const string Exploration2 = "EXPLORATION2";
    public const string Exploration2Nsf = "EXPLORATION2_NSF";
    public const string OpenBoardContracts = "OPEN_BOARD_CONTRACTS";
    public const string SelectBoardContract = "SELECT_BOARD_CONTRACT";
    public const string CollectBoardContract = "COLLECT_BOARD_CONTRACT";
    public const string ShowPrestigeCycle = "SHOW_PRESTIGE_CYCLE";
    public const string TreasureHuntEnter = "TREASURE_HUNT_ENTER";
    public const string TreasureHuntOpenChest = "TREASURE_HUNT_OPEN_CHEST";
    public const string TreasureHuntOpenIsland = "TREASURE_HUNT_OPEN_ISLAND";
    public const string TreasureHuntClaimIsland = "TREASURE_HUNT_CLAIM_ISLAND";
    public const string UpgradeSawmill = "UPGRADE_SAWMILL";
    public const string UpgradeBigWorkshop = "UPGRADE_BIG_WORKSHOP";
    public const string ShipCrew = "SHIP_CREW";
    public const string WarehouseOpened = "WAREHOUSE_OPENED";
    public const string FirstShipDocked = "FIRST_SHIP_DOCKED";
    public const string SourceRaised = "SOURCE_RAISED";
    public const string ShipTokenUpgrade = "SHIP_TOKEN_UPGRADE";
    public const string TokenCrossroad = "TOKEN_CROSSROAD";
    public const string IntroSpeech = "INTRO_SPEECH";
    public const string DecorationHighlightRenovable = "DECORATION_HIGHLIGHT_RENOVABLE";
    public const string DecorationRenovate = "DECORATION_RENOVATE";
    public const string DecorationHighlightRenovated = "DECORATION_HIGHLIGHT_RENOVATED";
    public const string DecorationShopping = "DECORATION_SHOPPING";
    public const string ChallengesOpen = "CHALLENGES_OPEN";
    public const string ChallengesSelectPersonal = "CHALLENGES_SELECT_PERSONAL";
    public const string ChallengesInPersonal = "CHALLENGES_IN_PERSONAL";
    public const string ChallengesFinish = "CHALLENGES_FINISH";
    public const string TavernRenovation = "TAVERN_RENOVATION";
    public const string AdmiralsIntroductionFull = "ADMIRALS_INTRODUCTION_FULL";
    public const string AdmiralsIntroductionHire = "ADMIRALS_INTRODUCTION_HIRE";
    public const string AdmiralsUsage = "ADMIRALS_USAGE";
    public const string AdmiralsUsageNsf = "ADMIRALS_USAGE_NSF";
    /// <summary>
    /// LEVELUP is one word, while MAX_LEVEL in the next value is two.
    /// </summary>
    public const string AdmiralsLevelup = "ADMIRALS_LEVELUP";
    public const string AdmiralsMaxLevel = "ADMIRALS_MAX_LEVEL";
    public const string AdmiralsNextRank = "ADMIRALS_NEXT_RANK";
    public const string AdmiralsInfo = "ADMIRALS_INFO";
    public const string ShardsIntoXp = "SHARDS_INTO_XP";
}
