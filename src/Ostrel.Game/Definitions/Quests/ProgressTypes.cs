/*
 * Gives names to the texts by which data say what is to be counted.
 * QuestTaskDefinition.ProgressType holds such a text just as it was read, and its ObjectId
 * supplies the X. Nothing here parses or checks them, so each value has to stay equal to the text
 * in the data.
 */
namespace Ostrel.Game.Definitions;

/// <summary>What a task, an achievement or a challenge can count. The X is the object id that comes with it.</summary>
public static class ProgressTypes
{
    public const string HaveTotalBoughtBuildingX = "have_total_bought_building_x";
    public const string HaveBuildingXUpgradedOnLevel = "have_building_x_upgraded_on_level";
    public const string HaveTotalBoughtShipX = "have_total_bought_ship_x";
    public const string HaveShipXUpgradedOnLevel = "have_ship_x_upgraded_on_level";
    /// <summary>
    /// The texts tell times from amounts: this one speaks of how often material X is collected,
    /// CollectAmountOfMaterialXFromShip of how much. Swapping the two would change what
    /// RequiredProgress means.
    /// </summary>
    public const string CollectTimesOfMaterialXFromShip = "collect_times_of_material_x_from_ship";
    public const string HaveFinishedOutpostX = "have_finished_outpost_x";
    /// <summary>
    /// The value is singular although the name is plural; data must be matched against the value.
    /// </summary>
    public const string CollectSocialContracts = "collect_social_contract";
    public const string SendShipToWreckX = "send_ship_to_wreck_x";
    public const string CollectTimesFromAnyBoat = "collect_times_from_any_boat";
    public const string UseChargeOfCaptainX = "use_charge_of_captain_x";
    /// <summary>
    /// Names no X, so the object id that comes with it selects nothing by this text.
    /// </summary>
    public const string FinishAnyBoardContract = "finish_any_board_contract";
    public const string SendShipToMarketplaceX = "send_ship_to_marketplace_x";
    public const string StartProductionInBuildingX = "start_production_in_building_x";
    public const string FinishAnyQuestOfContractorX = "finish_any_quest_of_contractor_x";
    public const string SendShipToTreasureX = "send_ship_to_treasure_x";
    public const string CollectTimesAnythingFromBuildingX = "collect_times_anything_from_building_x";
    public const string CollectAmountOfMaterialXAnywhere = "collect_amount_of_material_x_anywhere";
    public const string CollectBarrelX = "collect_barrel_x";
    public const string SendShipToUpgradeableX = "send_ship_to_upgradeable_x";
    public const string HaveFinishedContractorQuestX = "have_finished_contractor_quest_x";
    public const string CollectTimesAnythingFromShipX = "collect_times_anything_from_ship_x";
    public const string UseSailorsAmount = "use_sailors_amount";
    public const string HaveFullyUpgradedShipX = "have_fully_upgraded_ship_x";
    public const string CollectAmountOfMaterialXFromShip = "collect_amount_of_material_x_from_ship";
    /// <summary>
    /// X is a rarity here, not the id of a captain as in UseChargeOfCaptainX.
    /// </summary>
    public const string UseAnyCaptainOfRarityX = "use_any_captain_of_rarity_x";
    public const string FinishShipSailAnywhere = "finish_ship_sail_anywhere";
    /// <summary>
    /// X is the material and the building is free; in CollectTimesAnythingFromBuildingX it is the
    /// other way round.
    /// </summary>
    public const string CollectTimesMaterialXFromAnyBuilding = "collect_times_material_x_from_any_building";
    public const string CollectPrestigePoints = "collect_prestige_points";
    public const string Videoadd = "videoadd";
}
