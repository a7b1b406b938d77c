/*
 * Counts what is new or waiting and puts the numbers on the badges of the main buttons.
 * StartBadges ties the notification model to SetNotification, which redraws them all, and the
 * models of the map's places to UpdateMapNotification, which redraws only the badge for finished
 * jobs. The first numbers do not come from StartBadges: Start calls ShowBuildingButtons before it,
 * which sets the ship and captains buttons and then calls SetNotification.
 */
namespace Ostrel.Game.Windows;

/// <content>How many new or waiting things lie behind each button.</content>
public sealed partial class MainHUDControl
{
    /// <summary>
    /// The kinds of place whose alerts are added up on the map button. An alert of another kind
    /// does not reach that badge.
    /// </summary>
    private static readonly ObjectType[] Places =
    [
        ObjectType.Shipwreck, ObjectType.SocialContractor, ObjectType.Contractor, ObjectType.Outpost, ObjectType.Upgradeable,
        ObjectType.Dealer, ObjectType.Shiptreasure, ObjectType.Marketplace, ObjectType.GlobalContractor, ObjectType.Supplier,
    ];

    [Component] private IBaseControl grpAlertShip = null!, grpInfoShip = null!, grpAlertBuilding = null!, grpAlertAchievements = null!;
    [Component] private IHaveText lblAlertShip = null!, lblInfoShip = null!, lblAlertBuilding = null!, lblAlertAchievements = null!;
    /// <summary>
    /// The Shipwreck and Info pairs belong to the map button, the Tavern pairs to the captains
    /// button.
    /// </summary>
    [Component] private IBaseControl grpAlertShipwreck = null!, grpInfo = null!, grpAlertTavern = null!, grpInfoTavern = null!;
    [Component] private IHaveText lblAlertShipwreck = null!, lblInfo = null!, lblAlertTavern = null!, lblInfoTavern = null!;

    private static int Alerts(ObjectType type) => GameContext.NotificationModel.CountNotifications(NotificationType.Alert, type);

    private static int Infos(ObjectType type) => GameContext.NotificationModel.CountNotifications(NotificationType.Info, type);

    /// <summary>
    /// Asks each place that is not hidden whether a confirmation is pending at the present game
    /// time, so the result can change with the clock as well as with the models.
    /// </summary>
    private static int CountWaiting(IEnumerable<MapLocationModel> places) =>
        places.Count(static place => !place.IsHidden && place.GetConfirmationPending(GameContext.SynchronizedTime.Timestamp));

    private void StartBadges()
    {
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, _ => SetNotification());
        // The handler takes the general ContextEvent and ignores it, so one method serves events
        // of different models and counts afresh each time.
        MapListener(GameContext.OutpostsModel, OutpostsModelEvent.OutpostUpdated, UpdateMapNotification);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ContractorUpdated, UpdateMapNotification);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractUpdated, UpdateMapNotification);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsUpdated, UpdateMapNotification);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsConfirmed, UpdateMapNotification);
        var global = GameContext.GlobalContractorsModel;
        // Global contractors enter the count only until they are done, so both progress and
        // confirmation can change it.
        MapListener(global, GlobalContractorsModelEvent.MilestoneUpdated, UpdateMapNotification);
        MapListener(global, GlobalContractorsModelEvent.MilestoneConfirmed, UpdateMapNotification);
        MapListener(global, GlobalContractorsModelEvent.ObjectiveUpdated, UpdateMapNotification);
        MapListener(global, GlobalContractorsModelEvent.ObjectiveConfirmed, UpdateMapNotification);
    }

    private void SetNotification()
    {
        Badge.Show(grpAlertShip, lblAlertShip, btnShip, Alerts(ObjectType.Ship));
        Badge.Show(grpInfoShip, lblInfoShip, btnShip, Infos(ObjectType.Ship));
        Badge.Show(grpAlertBuilding, lblAlertBuilding, btnBuilding, Alerts(ObjectType.Building));
        // Achievements are counted from Info notifications, though the badge is the alert one.
        Badge.Show(grpAlertAchievements, lblAlertAchievements, btnAchievements, Infos(ObjectType.Achievement));
        // One sum for all the kinds: two alerts for dealers and one for a shipwreck give 3.
        Badge.Show(grpAlertShipwreck, lblAlertShipwreck, btnMap, Places.Sum(Alerts));
        if (GameContext.Features.IsEnabled(Feature.NewCaptains))
        {
            // Both branches fill the same two badges, by the captain system in use. Here the alert
            // is 1 for any number of offers, with "!" passed along.
            Badge.Show(grpAlertTavern, lblAlertTavern, btnCaptains, GameContext.CaptainsNewController.HasOffers ? 1 : 0, "!");
            Badge.Show(grpInfoTavern, lblInfoTavern, btnCaptains, Infos(ObjectType.CaptainNew));
        }
        else
        {
            Badge.Show(grpAlertTavern, lblAlertTavern, btnCaptains, Alerts(ObjectType.Captain));
            Badge.Show(grpInfoTavern, lblInfoTavern, btnCaptains, Infos(ObjectType.Captain));
        }
        // Finished jobs are counted from other models, so this badge needs its own call. There is
        // no event to hand on, and none is read.
        UpdateMapNotification(null);
    }

    /// <summary>The places at which a finished job waits for the player.</summary>
    private void UpdateMapNotification(ContextEvent? cause) => Badge.Show(
        grpInfo,
        lblInfo,
        btnMap,
        GameContext.MapModel.GetConfirmationCount()
            + CountWaiting(GameContext.ContractorsModel.GetContractors())
            + CountWaiting(GameContext.OutpostsModel.GetOutposts())
            + CountWaiting(GameContext.SocialContracts.GetContractors())
            + CountWaiting(GameContext.GlobalContractorsModel.GetContractors().Where(static contractor => !contractor.Done)));
}
