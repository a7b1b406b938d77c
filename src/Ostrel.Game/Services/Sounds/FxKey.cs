/*
 * Gives the effects constant names for the callers of SoundService.PlayFx. The value goes
 * unchanged through FxPlayer to FxSound, which asks the asset storage for it, and FxPlayer also
 * compares it to find an equal sound that is still in its list. So it is the value that has to
 * match the sound, and several values differ from the name of their constant.
 */
namespace Ostrel.Game.Services;

/// <summary>The effects that the code plays by name. Each is the name of its file, also where that is misspelt.</summary>
public static class FxKey
{
    public const string BoatCargoClick = "boatCargoClick";
    public const string BarrelClick = "barrelClick";
    public const string ShipClick = "shipClick";
    /// <summary>
    /// The doubled l is part of the key: correcting it here alone would ask for a sound of another
    /// name.
    /// </summary>
    public const string EmptyShipClick = "emptyShipCllick";
    public const string ShipDeparture = "shipDeparture";
    public const string ShipArrival = "shipArrival";
    public const string ShipWindArrival1 = "shipWindArrival1";
    public const string ShipWindArrival2 = "shipWindArrival2";
    public const string ShipSteamArrival1 = "shipSteamArrival1";
    public const string ShipSteamArrival2 = "shipSteamArrival2";
    public const string ShipCargoClick = "shipCargoClick";
    public const string BuildingClick = "buildingClick";
    public const string BuildingUpgradeStart = "buildingUpgradeStart";
    public const string BuildingProductionFinished = "buildingProductionFinished";
    public const string BuildingUpgradeFinished = "buildingUpgradeFinished";
    public const string BuildingProductionClicked = "buildingProductionClicked";
    public const string BuildingUpgradeClicked = "buildingUpgradeClicked";
    public const string BuildingMove = "buildingMove";
    public const string BuildingPlaced = "buildingPlaced";
    /// <summary>
    /// SoundService.AnswerClick falls back on this one when the work behind a click has asked for
    /// no effect.
    /// </summary>
    public const string UiClicked = "uiClicked";
    public const string UiOpen = "uiOpen";
    public const string UiClose = "uiClose";
    /// <summary>
    /// Lower case throughout, unlike its neighbours, and the comparison in FxPlayer heeds case.
    /// </summary>
    public const string LevelUp = "levelup";
    public const string ShipBought = "shipBought";
    public const string NotificationSound = "notificationSound";
    public const string ProductionStartedWood = "productionStartedWood";
    public const string ProductionStartedStone = "productionStartedStone";
    public const string ProductionStartedSteel = "productionStartedSteel";
    public const string ProductionStartedMechanical = "productionStartedMechanical";
    public const string CoinsTake = "coinsTake";
    public const string IronTake = "ironTake";
    public const string StoneTake = "stoneTake";
    public const string WoodTake = "woodTake";
    public const string CommodityTake = "commodityTake";
    /// <summary>
    /// The value says market where the constant says marketplace.
    /// </summary>
    public const string MarketplaceOpen = "marketOpen";
    public const string SpeedUp = "speedUp";
    public const string FleetOverviewClick = "fleetOverviewClick";
    public const string BoatUpgrade = "boatUpgrade";
    public const string ContractorOpen = "contractorOpen";
    /// <summary>
    /// Not the effect of ContractorFinish below, whose value is just two letters longer.
    /// </summary>
    public const string ContractFinish = "contractFinish";
    public const string ContractorFinish = "contractorFinish";
    /// <summary>
    /// The value has contract where the constant has contractor, unlike ContractorOpen, which keeps
    /// the longer word.
    /// </summary>
    public const string SocialContractorOpen = "socialContractOpen";
    public const string ChestDestinationOpen = "chestOpen";
    /// <summary>
    /// The value speaks of scouting, so a search for outpost in the sound names will not find it.
    /// </summary>
    public const string OutpostDestinationOpen = "scoutingDestinationOpen";
    public const string OutpostDiscover = "outpostDiscover";
    public const string ChestTake = "chestTake";
    public const string WaterClick = "waterClick";
    public const string BuyGemsOpen = "buyGemsOpen";
    public const string BuyGems = "buyGems";
    public const string ShipOffer = "shipOffer";
    public const string ItemOffer = "itemOffer";
    public const string DestinationOpen = "destinationOpen";
    public const string DestinationClose = "destinationClose";
}
