/*
 * Keeps one shared UIView for each layout name and, beside it, the recipe for the controller that
 * drives it. The rows run once, when the class is first used: each calls WithId and chains the
 * place and behaviour that UIService reads later. Map then records a controller class under the
 * same layout name, and has to do so before the view is opened. UIService.ShowView clones the
 * entry it is given, lets the layout's config override the place, and calls CreateController,
 * which finds the recipe by name and so works for the clone as well.
 */
namespace Ostrel.Game.UI;

/// <content>Every view of the game. The game's floor of windows binds the controllers to them.</content>
public sealed partial class UIView
{
    // The rows below fill them, so they stand before them.
    private static readonly Dictionary<string, UIView> ByName = [];
    /// <summary>
    /// Keyed by layout name, which a clone shares with its entry. A name without a recipe gives the
    /// default tuple, whose two parts are null, and that is how ControllerClass and
    /// CreateController come to answer null instead of throwing. C# fixes the order of static
    /// initializers only within a single file, so a row that ran before ByName was set would meet
    /// null there.
    /// </summary>
    private static readonly Dictionary<string, (Type Class, Func<BaseViewController> Create)> Controllers = [];

    /// <summary>What a controller holds that drives no shown view.</summary>
    public static readonly UIView Null = WithId("");

    /// <summary>
    /// It does not cover the screen, so views queued by ShowViewIfPossible do not wait for it.
    /// Where it is hit it can still keep a drag from the scene, because HoldsScene also counts
    /// views that are OnStage. That comes from the layer given to ShowView, not from this row.
    /// </summary>
    public static readonly UIView MainHud = WithId("mainHUD");
    /// <summary>
    /// Covering the screen is not the same as being modal, which is up to the layer. The flag makes
    /// ShowViewIfPossible queue what comes next and makes HoldsScene count the view. On a layer
    /// that is not modal it also calls ClickGuard.Spend when the view opens and when it goes.
    /// </summary>
    public static readonly UIView GemPaymentConfirmation = WithId("gemPaymentConfirmation", isCoveringScreen: true);
    /// <summary>
    /// No place is given, so the values a UIView starts with hold, unless the layout's config
    /// brings targetPosition or viewPosition.
    /// </summary>
    public static readonly UIView GameSettings = WithId("gameSettings", isCoveringScreen: true);
    public static readonly UIView SupportDialog = WithId("supportDialog", isCoveringScreen: true);
    /// <summary>
    /// The layout has the last word on these numbers. A targetPosition of "0.5;1" in its config is
    /// split in two and becomes TargetRelative(0.5, 1), called on the clone, so the entry here
    /// keeps its own values. Text that does not split into exactly two pieces is ignored. With
    /// SetFailHitTest, UIService.HitTest passes over the view before it asks the controller or the
    /// framework, so a touch on it goes on to what lies beneath.
    /// </summary>
    public static readonly UIView CollectResourceAndXp = WithId("resourceAndXpChange").TargetRelative(0.5, 0).ViewRelative(0, 1).SetFailHitTest();
    public static readonly UIView CollectCaptain = WithId("collectCaptain").TargetRelative(0.5, 0).ViewRelative(0, 1).SetFailHitTest();
    /// <summary>
    /// WayPastName looks this view up by its layout and moves rising views off its ink. Say the
    /// name reaches from 100 to 120 and a rising view from 90 to 110: the way up is 110 + 4 - 100 =
    /// 14. If that would end above FreeArea.Y, the result is 90 - 4 - 120 = -34, which puts the
    /// view at 124, just below the name.
    /// </summary>
    public static readonly UIView TooltipBuilding = WithId("tooltipLevel").TargetRelative(0.5, 0).ViewRelative(0.5, 1).SetFailHitTest();
    /// <summary>
    /// UIService treats this and BuildingMenuNew as one menu: IsBuildingMenuId and
    /// BuildingMenuHasTarget accept either, and ControllerForBuildingMenu asks for this one first.
    /// A further building menu has to be added to those three by hand. Open hands the Fades flag to
    /// the layer when it adds the view.
    /// </summary>
    public static readonly UIView BuildingMenu = WithId("buildingMenu", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFades();
    public static readonly UIView BuildingMenuNew = WithId("buildingMenuNew", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFades();
    public static readonly UIView NewsWindow = WithId("newsWindow", isCoveringScreen: true);
    public static readonly UIView MainHudGuide = WithId("mainHUDGuide");
    /// <summary>
    /// Without SetFailHitTest it takes touches. On a layer of the world HitTest claims a touch on
    /// it for the interface, while HoldsScene passes over it, so a drag that begins on it still
    /// reaches the scene.
    /// </summary>
    public static readonly UIView BuildingUpgradeNotification = WithId("buildingUpgradeNotification").TargetRelative(0.5, 1).ViewRelative(0.5, 1).SetBubble();
    /// <summary>
    /// The layout's name counts, not the field's. Whoever leaves this view out of
    /// IsSomethingCoveringScreen has to pass "productionBuilding".
    /// </summary>
    public static readonly UIView BuildingProduction = WithId("productionBuilding", isCoveringScreen: true);
    /// <summary>
    /// Covers the screen and fails the hit test at once. Views shown with ShowViewIfPossible wait
    /// while it is there, but HitTest skips it before it looks at the covering flag, so HoldsScene
    /// does not keep a drag from the scene on its account.
    /// </summary>
    public static readonly UIView BuildingOverlay = WithId("buildingOverlay", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFailHitTest().SetFades();
    public static readonly UIView BuildingHand = WithId("buildingHand", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFailHitTest();
    public static readonly UIView Rate = WithId("rate", isCoveringScreen: true);
    /// <summary>
    /// It neither holds back the queue nor takes a touch. On a layer that is not of the stage,
    /// ShowView needs bounds for it, as for any other view, and throws a UIError without them.
    /// </summary>
    public static readonly UIView BuildingBuilder = WithId("buildingBuilder").SetFailHitTest();
    public static readonly UIView BuildingUpgradeProgress = WithId("buildingUpgradeProgress").TargetRelative(0.5, 0.4).ViewRelative(0.5, 0.95).SetFailHitTest().SetBubble();
    public static readonly UIView BuildingUpgradeSpeedUp = WithId("buildingUpgradeSpeedUp").TargetRelative(0.5, 1).ViewRelative(0.5, 0).SetFades();
    public static readonly UIView BuildingUpgradeFinished = WithId("buildingUpgradeFinished").SetBubble();
    public static readonly UIView BuildingProductionProgress = WithId("buildingProductionProgress").TargetRelative(0.5, 0.4).ViewRelative(0.5, 0.95).SetFailHitTest().SetBubble();
    public static readonly UIView BuildingProductionSpeedUp = WithId("buildingProductionSpeedUp").TargetRelative(0.5, 1).ViewRelative(0.5, 0).SetFades();
    public static readonly UIView BuildingProductionFinished = WithId("buildingProductionFinished").TargetRelative(0.5, 0.2).ViewRelative(0.5, 1).SetBubble();
    public static readonly UIView BuildingInfo = WithId("infoBuilding", isCoveringScreen: true);
    public static readonly UIView BigWorkshopInfo = WithId("bigWorkshopInfo").TargetRelative(1, 0.5).ViewRelative(0.5, 0).SetBubble();
    public static readonly UIView BuildingIdleInfo = WithId("buildingIdleInfo").TargetRelative(0.75, 0.45).ViewRelative(0.2, 1).SetFailHitTest();
    public static readonly UIView TradeReport = WithId("tradeReport", isCoveringScreen: true);
    /// <summary>
    /// These numbers are not bound to the range from 0 to 1: here it is 1.2, for ContractorMapInfo
    /// -0.2 and for DecorationShopControls -2. A clamp in TargetRelative or ViewRelative would move
    /// such views.
    /// </summary>
    public static readonly UIView LighthouseInfo = WithId("lighthouseInfo").TargetRelative(0.5, 0).ViewRelative(0.5, 1.2).SetBubble();
    public static readonly UIView BuildingRenovation = WithId("buildingRenovation", isCoveringScreen: true);
    public static readonly UIView BuildingRenovationInfo = WithId("buildingRenovationInfo").TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetBubble();
    public static readonly UIView DecorationRenovation = WithId("decorationRenovation", isCoveringScreen: true);
    public static readonly UIView DecorationRenovationInfo = WithId("decorationRenovationInfo").TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetBubble();
    public static readonly UIView DecorationRenovationLocked = WithId("decorationRenovationLocked").TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetBubble();
    public static readonly UIView DecorationRenovationProgress = WithId("decorationRenovationProgress").TargetRelative(0.5, 0.4).ViewRelative(0.5, 0.95).SetFailHitTest().SetBubble();
    public static readonly UIView DecorationRenovationFinished = WithId("decorationRenovationFinished").TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetBubble();
    public static readonly UIView DecorationRenovatedInfo = WithId("decorationRenovatedInfo");
    public static readonly UIView DecorationNotificationInfo = WithId("decorationNotificationInfo");
    /// <summary>
    /// IsDecorationMenuId knows this layout and that of DecorationShop, but not
    /// DecorationShopControls. Like BuildingOverlay, it holds back waiting views and yet lets
    /// touches through.
    /// </summary>
    public static readonly UIView DecorationOverlay = WithId("decorationOverlay", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFailHitTest().SetFades();
    /// <summary>
    /// The only row that turns percent off for its target; the others leave that argument at its
    /// default. A targetPosition in the layout's config would be applied without the argument as
    /// well.
    /// </summary>
    public static readonly UIView DecorationShop = WithId("decorationShop", isCoveringScreen: true).TargetRelative(0, 0, percent: false).ViewRelative(0, 0);
    /// <summary>
    /// It covers the screen in its own right, apart from DecorationShop. Hiding the shop alone
    /// therefore does not release the views that wait; these controls have to go too.
    /// </summary>
    public static readonly UIView DecorationShopControls = WithId("decorationShopControls", isCoveringScreen: true).TargetRelative(1, 0).ViewRelative(0, -2);
    /// <summary>
    /// The ending belongs to the key. WithId("storage") would miss this row and, on first use, make
    /// another view that does not cover the screen.
    /// </summary>
    public static readonly UIView Storage = WithId("storage_2", isCoveringScreen: true);
    public static readonly UIView RemoveFromStorage = WithId("removeFromStorage_2", isCoveringScreen: true);
    public static readonly UIView Gift = WithId("gift", isCoveringScreen: true);
    public static readonly UIView PaymentConfirmation = WithId("paymentConfirmation", isCoveringScreen: true);
    public static readonly UIView PaymentDisabled = WithId("paymentDisabled", isCoveringScreen: true);
    public static readonly UIView PushItem = WithId("pushItem", isCoveringScreen: true);
    public static readonly UIView FriendsList = WithId("friends", isCoveringScreen: true).TargetRelative(1, 0).ViewRelative(0, 0).SetFades();
    public static readonly UIView FleetOverview = WithId("fleetOverview").TargetRelative(0, 0).ViewRelative(1, 0).SetFades();
    public static readonly UIView FleetOverview2 = WithId("fleetOverview2").TargetRelative(0, 0).ViewRelative(1, 0);
    /// <summary>
    /// Nothing in this row makes it outlast HideWindows. That method goes by layer: it takes down
    /// views on modal layers and spares UILayerType.MaxLayer, so the layer passed to ShowView
    /// decides.
    /// </summary>
    public static readonly UIView ErrorScreen = WithId("errorScreen", isCoveringScreen: true);
    public static readonly UIView ProductionRecipeUpgrade = WithId("productionRecipeUpgrade", isCoveringScreen: true);
    public static readonly UIView BuildingUpgrade = WithId("upgradeBuilding", isCoveringScreen: true);
    public static readonly UIView Refinery = WithId("refinery", isCoveringScreen: true);
    public static readonly UIView BoatIdleInfo = WithId("boatIdleInfo").TargetRelative(0.75, 0.45).ViewRelative(0.2, 1).SetFailHitTest();
    /// <summary>
    /// Only the view's own point is set. The point on the target stays as a UIView starts out, or
    /// as the layout's targetPosition says.
    /// </summary>
    public static readonly UIView ShipCargoInfo = WithId("shipCargoInfo").ViewRelative(0.5, 1).SetBubble();
    public static readonly UIView TooltipBoatCargo = WithId("tooltipBoatCargo").TargetRelative(0.5, 0).ViewRelative(0.5, 1).SetFailHitTest();
    /// <summary>
    /// Data reaches a view only through its controller. For a layout without a mapped class, Open
    /// falls back to a PlainWindow on a modal layer and to null on others; with null, Show drops
    /// the data without an error.
    /// </summary>
    public static readonly UIView SendShipInfo = WithId("sendShipInfo");
    public static readonly UIView ShipContextMenu = WithId("shipContextMenu", isCoveringScreen: true).TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.2).SetFades();
    public static readonly UIView ShipUpgradeMenu = WithId("shipUpgradeMenu", isCoveringScreen: true);
    /// <summary>
    /// A different kind from ShipUpgradeMenu, since IsKind compares layout names. HideAll,
    /// CountViews or ControllerFor with one of the two does not see the other.
    /// </summary>
    public static readonly UIView ShipUpgradeMenu2 = WithId("shipUpgradeMenu_2", isCoveringScreen: true);
    public static readonly UIView Museum = WithId("museum", isCoveringScreen: true);
    public static readonly UIView MuseumProduction = WithId("museumProduction").TargetRelative(0.5, 0.2).ViewRelative(0.5, 1).SetBubble();
    public static readonly UIView MuseumConfirmation = WithId("museumConfirmation", isCoveringScreen: true).TargetRelative(0.5, 0.4);
    public static readonly UIView Tavern = WithId("tavern", isCoveringScreen: true);
    public static readonly UIView SellCaptain = WithId("sellCaptain", isCoveringScreen: true);
    public static readonly UIView UpgradeableSendShip = WithId("upgradeableSendShip", isCoveringScreen: true);
    public static readonly UIView DestinationUnableToVisit = WithId("destinationUnableToVisit", isCoveringScreen: true);
    public static readonly UIView DestinationRefreshing = WithId("destinationRefreshing", isCoveringScreen: true);
    public static readonly UIView HometownMapInfo = WithId("hometownMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ContractorSendShip = WithId("contractorSendShip", isCoveringScreen: true);
    public static readonly UIView ContractorMapInfo = WithId("contractorMapInfo").TargetRelative(0, -0.2).ViewRelative(0.5, 1);
    public static readonly UIView MarketplaceSendShip = WithId("marketplace", isCoveringScreen: true);
    public static readonly UIView MarketplaceMapInfo = WithId("marketplaceMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView MarketplaceMaterialInfo = WithId("marketplaceMaterialInfo", isCoveringScreen: true);
    public static readonly UIView OutpostSendShip = WithId("outpostSendShip", isCoveringScreen: true);
    public static readonly UIView OutpostMapInfo = WithId("outpostMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShiptreasureSendShip = WithId("shipTreasureSendShip", isCoveringScreen: true);
    public static readonly UIView ShiptreasureMapInfo = WithId("shipTreasureMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShiptreasureCargo = WithId("shipTreasureCargo", isCoveringScreen: true);
    public static readonly UIView SocialContractorMapInfo = WithId("socialContractorMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView SocialContractorSendShip = WithId("socialContractorSendShip", isCoveringScreen: true);
    public static readonly UIView CmSocialContractorSendShip = WithId("cmSocialContractorSendShip", isCoveringScreen: true);
    public static readonly UIView UpgradeableMapInfo = WithId("upgradeableMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShipwreckSendShip = WithId("shipwreckSendShip", isCoveringScreen: true);
    public static readonly UIView ShipwreckMapInfo = WithId("shipwreckMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShipwreckCargo = WithId("shipwreckCargo", isCoveringScreen: true);
    public static readonly UIView AnimatedChest = WithId("animatedChest", isCoveringScreen: true);
    /// <summary>
    /// Here only the point on the target is set, the reverse of ShipCargoInfo. The view fades,
    /// fails the hit test and does not cover the screen, so it can stay up while the player goes on
    /// touching the scene.
    /// </summary>
    public static readonly UIView SelectDestinationHint = WithId("selectDestinationHint").TargetRelative(0.5, 0.98).SetFailHitTest().SetFades();
    public static readonly UIView BuySailors = WithId("buySailors", isCoveringScreen: true);
    public static readonly UIView DealerSendShip = WithId("dealerSendShip2", isCoveringScreen: true);
    public static readonly UIView DealerMapInfo = WithId("dealerMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView SupplierSendShip = WithId("supplierSendShip", isCoveringScreen: true);
    public static readonly UIView SupplierMapInfo = WithId("supplierMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView GlobalContractorMilestoneReward = WithId("globalContractorMilestoneReward", isCoveringScreen: true);
    public static readonly UIView GlobalContractorSendShip = WithId("globalContractorSendShip", isCoveringScreen: true);
    public static readonly UIView GlobalContractorMapInfo = WithId("globalContractorMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView EndlessContractorSendShip = WithId("endlessContractorSendShip_2", isCoveringScreen: true);
    public static readonly UIView EndlessContractorMapInfo = WithId("endlessContractorMapInfo").TargetRelative(0, -0.2).ViewRelative(0.5, 1);
    public static readonly UIView RefresheableSendShip = WithId("refresheableSendShip", isCoveringScreen: true);
    public static readonly UIView RefresheableMapInfo = WithId("refresheableMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShipsOffer = WithId("shipsOffer", isCoveringScreen: true);
    public static readonly UIView ItemsOfferMobile = WithId("itemsOfferMobile", isCoveringScreen: true);
    public static readonly UIView ItemsOffer = WithId("itemsOffer", isCoveringScreen: true);
    public static readonly UIView ItemsOfferOpened = WithId("itemsOfferOpened", isCoveringScreen: true);
    public static readonly UIView ItemsOfferSpoiler = WithId("itemsOfferSpoiler", isCoveringScreen: true);
    public static readonly UIView ItemsOfferSpoilerReward = WithId("itemsOfferSpoilerReward", isCoveringScreen: true);
    public static readonly UIView OfferCountdown = WithId("offerCountdown").TargetRelative(0.5, 1).ViewRelative(0.5, 0);
    public static readonly UIView LostTreasure = WithId("lostTreasure", isCoveringScreen: true);
    public static readonly UIView LostTreasureOpened = WithId("lostTreasureOpened", isCoveringScreen: true);
    public static readonly UIView Quests = WithId("quests", isCoveringScreen: true);
    public static readonly UIView QuestsRewardCollect = WithId("questsRewardCollect", isCoveringScreen: true);
    public static readonly UIView ChestRewardOpened = WithId("chestRewardOpened", isCoveringScreen: true);
    public static readonly UIView ShopBuildings = WithId("shopBuildings", isCoveringScreen: true);
    public static readonly UIView ShopShips = WithId("shopShips", isCoveringScreen: true);
    /// <summary>
    /// The covering flag has an effect only for a view opened through ShowView, because
    /// IsSomethingCoveringScreen goes through the list of shown views. A layout that is merely
    /// generated holds nothing back.
    /// </summary>
    public static readonly UIView ShopShipRenderer = WithId("shopShipRenderer", isCoveringScreen: true);
    public static readonly UIView ShopShipDetail = WithId("shopShipDetail", isCoveringScreen: true);
    public static readonly UIView ShopShipBuyConfirmation = WithId("shopShipBuyConfirmation", isCoveringScreen: true);
    public static readonly UIView ShopMyShipRenderer = WithId("shopMyShipRenderer", isCoveringScreen: true);
    public static readonly UIView ShopMyShipDetail = WithId("shopMyShipDetail", isCoveringScreen: true);
    public static readonly UIView ShopShips2 = WithId("shopShips_2", isCoveringScreen: true);
    public static readonly UIView ShopShipRenderer2 = WithId("shopShipRenderer_2", isCoveringScreen: true);
    public static readonly UIView ShopMyShipRenderer2 = WithId("shopMyShipRenderer_2", isCoveringScreen: true);
    public static readonly UIView ShopMyShipDetail2 = WithId("shopMyShipDetail_2", isCoveringScreen: true);
    public static readonly UIView ShopShipDetail2 = WithId("shopShipDetail_2", isCoveringScreen: true);
    /// <summary>
    /// An example of the queue: if LevelUp and then LostTreasureOpened are passed to
    /// ShowViewIfPossible while Quests is open, both wait. Hiding Quests shows LevelUp. As that
    /// covers the screen too, LostTreasureOpened comes only when LevelUp is hidden.
    /// </summary>
    public static readonly UIView LevelUp = WithId("levelUp", isCoveringScreen: true);
    public static readonly UIView BuildAreaInfo = WithId("buildAreaInfo").TargetRelative(0.5, 0.5).ViewRelative(0.5, 1).SetBubble();
    public static readonly UIView BuildAreaBuy = WithId("buildAreaBuy", isCoveringScreen: true);
    public static readonly UIView AchievementsMenu = WithId("achievementsMenu", isCoveringScreen: true);
    public static readonly UIView ProductPurchase = WithId("productPurchase", isCoveringScreen: true);
    public static readonly UIView SpecialPack = WithId("specialPack", isCoveringScreen: true);
    public static readonly UIView SpecialPackPaymentConfirmation = WithId("specialPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView PaymentProcess = WithId("paymentProcess", isCoveringScreen: true);
    public static readonly UIView ConnectionInfo = WithId("connectionInfo", isCoveringScreen: true);
    public static readonly UIView TesterSettings = WithId("testerSettings", isCoveringScreen: true);
    public static readonly UIView TestersConsole = WithId("testersConsoleWindow", isCoveringScreen: true);
    public static readonly UIView TestersConsoleExpanded = WithId("testersConsoleExpanded", isCoveringScreen: true);
    public static readonly UIView FogInfo = WithId("fogInfo").TargetRelative(0, 0).ViewRelative(0, 0).SetFailHitTest();
    public static readonly UIView MapEditor = WithId("mapEditor", isCoveringScreen: true).TargetRelative(0.5, 1).ViewRelative(0.5, 1);
    public static readonly UIView MapEditorLocationMapInfo = WithId("mapEditorLocationMapInfo", isCoveringScreen: true).TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    /// <summary>
    /// SetStaysInSight matters once the view is passed to Rise. With FreeArea.Y at 60 and its ink
    /// at 40, KeepRisingApart gets a lift of 40 - 60 = -20 and sets it down to 60. It does so only
    /// if no other lift applies and no rising view handled before it, lower on the screen, is in
    /// the way there.
    /// </summary>
    public static readonly UIView TextHint = WithId("textHint").TargetRelative(0.5, 0.5).ViewRelative(0.5, 0.5).SetFailHitTest().SetStaysInSight();
    public static readonly UIView ConnectAccount = WithId("connectAccount", isCoveringScreen: true);
    public static readonly UIView BuyMoreSailors = WithId("buyMoreSailors", isCoveringScreen: true);
    public static readonly UIView CaptainMigration = WithId("captainMigration", isCoveringScreen: true);
    public static readonly UIView OutOfGems = WithId("outOfGems", isCoveringScreen: true);
    public static readonly UIView OutOfGems2 = WithId("outOfGems2", isCoveringScreen: true);
    public static readonly UIView Crossroad = WithId("crossroad", isCoveringScreen: true);
    public static readonly UIView CrossroadConfirmation = WithId("crossroadConfirmation", isCoveringScreen: true);
    public static readonly UIView CrossroadMapInfo = WithId("crossroadMapInfo").TargetRelative(0, 0).ViewRelative(0.5, 1.5);
    public static readonly UIView ShipTokenUpgradeMenu = WithId("shipTokenUpgradeMenu", isCoveringScreen: true);
    public static readonly UIView BoardContracts = WithId("jobBoard3", isCoveringScreen: true);
    public static readonly UIView BoardContractsCollectReward = WithId("jobBoardReward", isCoveringScreen: true);
    public static readonly UIView BoardContractsConfirmSkipJob = WithId("jobBoardSkipTheJob", isCoveringScreen: true);
    public static readonly UIView BoardContractsCollectVideoReward = WithId("jobBoardVideoReward", isCoveringScreen: true);
    public static readonly UIView BoardContractsChestOpen = WithId("jobBoardChestMessage", isCoveringScreen: true);
    public static readonly UIView BoardContractsChestOpened = WithId("jobBoardChestOpened", isCoveringScreen: true);
    public static readonly UIView BoardContractsRequirementsInfo = WithId("jobBoardRequirementsInfo", isCoveringScreen: true);
    /// <summary>
    /// Logs speak of "competition": the lines for a missing descriptor and for opening, closing and
    /// hiding a window print the layout's name, not the field's.
    /// </summary>
    public static readonly UIView Leaderboard = WithId("competition", isCoveringScreen: true);
    public static readonly UIView LeaderboardFinished = WithId("competitionMessage", isCoveringScreen: true);
    public static readonly UIView LeaderboardRewards = WithId("leaderboardRewards", isCoveringScreen: true);
    public static readonly UIView VideoRewardBarrel = WithId("videoRewardBarrel").TargetRelative(0.5, -1.3).ViewRelative(0.5, 1);
    public static readonly UIView Battlepass = WithId("battlepass", isCoveringScreen: true);
    public static readonly UIView BattlepassPayment = WithId("battlepassPayment", isCoveringScreen: true);
    public static readonly UIView BattlepassPaymentConfirmation = WithId("battlepassPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView BattlepassCollectShip = WithId("battlepassCollectShip", isCoveringScreen: true);
    public static readonly UIView BattlepassVideoadd = WithId("battlepassVideoadd", isCoveringScreen: true);
    public static readonly UIView Subscription2 = WithId("subscription2", isCoveringScreen: true);
    public static readonly UIView Subscription2PriceRenderer = WithId("subscription2PriceRenderer", isCoveringScreen: true);
    public static readonly UIView SubscriptionPaymentConfirmation = WithId("subscriptionPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView TreasureHuntChestMessage = WithId("treasureHuntChestMessage", isCoveringScreen: true);
    public static readonly UIView TreasureHuntShop = WithId("treasureHuntShop_NEW", isCoveringScreen: true);
    public static readonly UIView TreasureHuntExpired = WithId("treasureHuntExpiredMessage", isCoveringScreen: true);
    public static readonly UIView TreasureHuntProgress = WithId("treasureHuntProgress2", isCoveringScreen: true);
    public static readonly UIView TreasureHuntPaymentConfirmation = WithId("treasureHuntPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView TreasureHuntMessage = WithId("treasureHuntMessage", isCoveringScreen: true);
    public static readonly UIView TreasureHuntQuestsRewardsClaimAll = WithId("treasureHuntCollectQuestRewards", isCoveringScreen: true);
    public static readonly UIView OfferwallConfirmOpen = WithId("offerwallConfirm", isCoveringScreen: true);
    /// <summary>
    /// It has the same place as VideoRewardBarrel, but its own entry: moving one barrel leaves the
    /// other where it is.
    /// </summary>
    public static readonly UIView OfferwallBarrel = WithId("offerwallBarrel").TargetRelative(0.5, -1.3).ViewRelative(0.5, 1);
    public static readonly UIView MapMaterialFlyer = WithId("mapMaterialFlyer").TargetRelative(0, 0).ViewRelative(0, 0).SetFailHitTest();
    public static readonly UIView Challenges = WithId("challenges", isCoveringScreen: true);
    public static readonly UIView ChallengePersonalDetail = WithId("challengePersonalDetail", isCoveringScreen: true);
    public static readonly UIView ChallengeGroupDetail = WithId("challengeGroupDetail", isCoveringScreen: true);
    public static readonly UIView ChallengePersonalRewardsMessage = WithId("challengePersonalRewardsMessage", isCoveringScreen: true);
    public static readonly UIView ChallengeGroupRewardsMessage = WithId("challengeGroupRewardsMessage", isCoveringScreen: true);
    public static readonly UIView ChallengeOptInMessage = WithId("challengeOptInMessage", isCoveringScreen: true);
    public static readonly UIView VideoRewardCollect = WithId("videoRewardCollect", isCoveringScreen: true);

    /// <summary>
    /// What stands before the slash is part of the name, so this is a different view from
    /// GemPaymentConfirmation. Hiding all of one kind leaves the other open, and each needs its own
    /// Map.
    /// </summary>
    public static readonly UIView GemPaymentConfirmation2 = WithId("mini_fleet/gemPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView MinifleetCollectAll = WithId("mini_fleet/miniFleetCollectAll", isCoveringScreen: true);
    public static readonly UIView UpgradeableSendShip2 = WithId("mini_fleet/upgradeableSendShip2", isCoveringScreen: true);
    public static readonly UIView DestinationUnableToVisit2 = WithId("mini_fleet/destinationUnableToVisit", isCoveringScreen: true);
    public static readonly UIView DestinationRefreshing2 = WithId("mini_fleet/destinationRefreshing", isCoveringScreen: true);
    public static readonly UIView ContractorSendShip2 = WithId("mini_fleet/contractorSendShip2", isCoveringScreen: true);
    public static readonly UIView ContractorFinalReward = WithId("mini_fleet/contractorFinalReward", isCoveringScreen: true);
    public static readonly UIView MarketplaceSendShip2 = WithId("mini_fleet/marketplaceSendShip2", isCoveringScreen: true);
    public static readonly UIView MarketplaceMaterialInfo2 = WithId("mini_fleet/marketplaceMaterialInfo2", isCoveringScreen: true);
    public static readonly UIView OutpostSendShip2 = WithId("mini_fleet/outpostSendShip2", isCoveringScreen: true);
    /// <summary>
    /// Written with a small t, unlike "shipTreasureSendShip" above. The lookups here and IsKind
    /// tell upper and lower case apart, so the name has to match letter for letter.
    /// </summary>
    public static readonly UIView ShiptreasureSendShip2 = WithId("mini_fleet/shiptreasureSendShip2", isCoveringScreen: true);
    public static readonly UIView SocialContractorSendShip2 = WithId("mini_fleet/socialContractorSendShip2", isCoveringScreen: true);
    public static readonly UIView SocialContractorRefreshing = WithId("mini_fleet/socialContractorRefreshing", isCoveringScreen: true);
    public static readonly UIView ShipwreckSendShip2 = WithId("mini_fleet/shipwreckSendShip2", isCoveringScreen: true);
    public static readonly UIView BuySailors2 = WithId("mini_fleet/buySailors", isCoveringScreen: true);
    /// <summary>
    /// DealerSendShip has the layout "dealerSendShip2", the same but for what stands before the
    /// slash. Whole names are compared, so the two never meet.
    /// </summary>
    public static readonly UIView DealerSendShip2 = WithId("mini_fleet/dealerSendShip2", isCoveringScreen: true);
    public static readonly UIView SupplierSendShip2 = WithId("mini_fleet/supplierSendShip2", isCoveringScreen: true);
    public static readonly UIView GlobalContractorChest = WithId("mini_fleet/globalContractorChest", isCoveringScreen: true);
    public static readonly UIView GlobalContractorMilestoneReward2 = WithId("mini_fleet/globalContractorMilestoneReward2", isCoveringScreen: true);
    public static readonly UIView GlobalContractorSendShip2 = WithId("mini_fleet/globalContractorSendShip2", isCoveringScreen: true);
    public static readonly UIView EndlessContractorSendShip2 = WithId("mini_fleet/endlessContractorSendShip2", isCoveringScreen: true);
    public static readonly UIView RefresheableSendShip2 = WithId("mini_fleet/refresheableSendShip2", isCoveringScreen: true);
    public static readonly UIView Crossroad2 = WithId("mini_fleet/crossroad", isCoveringScreen: true);
    public static readonly UIView CrossroadConfirmation2 = WithId("mini_fleet/crossroadConfirmation", isCoveringScreen: true);

    /// <summary>
    /// UIService has no helper that joins this with Tavern, as it has for the two building menus.
    /// Code that means either has to ask for both.
    /// </summary>
    public static readonly UIView TavernNew = WithId("captain_new/tavernNew", isCoveringScreen: true);
    public static readonly UIView TavernNewInfo = WithId("captain_new/tavernInfo", isCoveringScreen: true);
    public static readonly UIView TavernCaptainRenderer = WithId("captain_new/tavernCaptainRenderer", isCoveringScreen: true);
    public static readonly UIView TavernGachaRenderer = WithId("captain_new/tavernGachaRenderer", isCoveringScreen: true);
    /// <summary>
    /// Unlike TooltipBuilding it covers the screen and takes touches, so while it is shown as a
    /// view, others wait for it.
    /// </summary>
    public static readonly UIView TavernGachaTooltip = WithId("captain_new/tavernGachaTooltip", isCoveringScreen: true);
    public static readonly UIView ShardChestOpened = WithId("captain_new/shardChestOpened", isCoveringScreen: true);
    public static readonly UIView TavernCaptainUpgrade = WithId("captain_new/tavernCaptainUpgrade", isCoveringScreen: true);
    public static readonly UIView ShardChestTooltip = WithId("captain_new/shardChestTooltip", isCoveringScreen: true);
    public static readonly UIView CaptainGachaPaymentConfirmation = WithId("captain_new/captainGachaPaymentConfirmation", isCoveringScreen: true);
    public static readonly UIView TavernChooseShip = WithId("captain_new/tavernChooseShip", isCoveringScreen: true);
    public static readonly UIView TavernChooseShipRenderer = WithId("captain_new/tavernChooseShipRenderer", isCoveringScreen: true);

    public static readonly UIView QuestsAndDailyTasks = WithId("quests_dailyTasks/questsAndDailyTasks", isCoveringScreen: true);
    /// <summary>
    /// Its name begins like that of QuestsAndDailyTasks, but only equal names make a kind: HideAll
    /// for the one leaves this one open.
    /// </summary>
    public static readonly UIView QuestsAndDailyTasksChest = WithId("quests_dailyTasks/questsAndDailyTasksChest", isCoveringScreen: true);
    public static readonly UIView QuestsAndDailyTasksRenderer = WithId("quests_dailyTasks/questsAndDailyTasksRenderer", isCoveringScreen: true);

    /// <summary>
    /// While it is shown, ShowViewIfPossible queues whatever comes. A caller of
    /// IsSomethingCoveringScreen can leave it out with "tutorial/personalGuideNew", but
    /// ShowViewIfPossible and ShowWaitingViews pass no exceptions.
    /// </summary>
    public static readonly UIView PersonalGuideNew = WithId("tutorial/personalGuideNew", isCoveringScreen: true);

    public static readonly UIView DeleteAccount = WithId("delete_account/deleteAccount", isCoveringScreen: true);
    /// <summary>
    /// A new row may stand anywhere below the dictionaries. If it repeats a layout from an earlier
    /// row, nothing fails: WithId returns the earlier view and ignores the new flag, and setters
    /// chained to it change that view for both fields.
    /// </summary>
    public static readonly UIView DeleteAccountAnouncement = WithId("delete_account/deleteAccountAnouncement", isCoveringScreen: true);

    /// <summary>The layouts that must be there for these views.</summary>
    public static IEnumerable<string> ModelNames => ByName.Keys.Where(static name => name.Length > 0);

    /// <summary>The view of that layout, made on first use; later calls cannot change whether it covers the screen.</summary>
    public static UIView WithId(string modelName, bool isCoveringScreen = false)
    {
        // The flag is used only on a miss. WithId("quests") from elsewhere returns the view of the
        // Quests row, which covers the screen, although the default is false: touching ByName has
        // already run the rows. ModelNames reads the same dictionary lazily, so adding a new name
        // in the middle of going through it makes the enumeration throw.
        if (!ByName.TryGetValue(modelName, out var view))
            ByName.Add(modelName, view = new UIView(modelName, isCoveringScreen));
        // This is the shared entry, not a copy. TargetRelative and ViewRelative work in place, as
        // ParseConfig relies on, so calling them on the result changes later openings everywhere.
        // ShowView clones first, and the config and OnStage touch only that clone.
        return view;
    }

    /// <summary>From now on a controller of this class drives the view.</summary>
    public UIView Map<T>()
        where T : BaseViewController, new()
    {
        // Assigning instead of adding lets a second Map for the same layout replace the first. The
        // delegate runs at each opening, so two views of one kind get a controller each, and a
        // view that is already open keeps the one it has. The type is stored beside it so that
        // ControllerClass can answer without creating a controller.
        Controllers[ModelName] = (typeof(T), static () => new T());
        // The view itself has not changed, only the table, so the result is there for chaining and
        // may be ignored.
        return this;
    }

    /// <summary>The class that drives the view of that layout; null for one that nobody drives.</summary>
    public static Type? ControllerClass(string modelName) => Controllers.GetValueOrDefault(modelName).Class;

    /// <summary>Null for a view that nobody drives.</summary>
    internal BaseViewController? CreateController() => Controllers.GetValueOrDefault(ModelName).Create?.Invoke();
}
