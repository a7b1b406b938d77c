/*
 * Shows what belongs to an event when it begins and hides it when it ends. Both handlers take a
 * batch of events, refresh the theme once, go through the events one by one and finally choose the
 * barrel anew. The kinds of map location come from MapLocationsOf in both directions, so a kind
 * added there is shown and hidden alike. Where the client has to report a start, ReportEventStart
 * queues the task for the server.
 */
namespace Ostrel.Game.Windows;

/// <content>An event brings its places, its pass, its look and its barrel, and takes them along when it ends.</content>
public sealed partial class ModelsController
{
    private static void OnEventsActivated(EventsModelEvent activated)
    {
        GameContext.ThemeLoader?.Update();
        foreach (var model in activated.Events)
        {
            GameContext.ContractorsModel.UnhideContractors(model.Contractors);
            foreach (var (type, ids) in MapLocationsOf(model))
                GameContext.MapModel.UnhideLocations(ids, type);
            GameContext.OutpostsModel.UnhideOutposts(model.Outposts);
            GameContext.GlobalContractorsModel.UnhideContractors(model.GlobalContractors);
            // 0 stands for an event without a pass.
            if (model.Battlepass != 0)
                GameContext.Battlepasses.ActivatePass(model.Battlepass);
            GameContext.OffersModel.OnEventActivated();
            if (GameContext.Features.IsEnabled(Feature.ClientActivateEvent))
                ReportEventStart(model);
        }
        // Once after the loop, as the choice is made among all active events and not for a single
        // one.
        SetupBarrel();
    }

    private static void OnEventsDeactivated(EventsModelEvent deactivated)
    {
        GameContext.ThemeLoader?.Update();
        // The leftovers of all ended events go into a single delivery, instead of one for each
        // event.
        PresentDelivery.Show([.. deactivated.Events.SelectMany(static model => model.Leftovers)]);
        foreach (var model in deactivated.Events)
        {
            GameContext.ContractorsModel.HideContractors(model.Contractors);
            foreach (var (type, ids) in MapLocationsOf(model))
                GameContext.MapModel.HideLocations(ids, type);
            GameContext.OutpostsModel.HideOutposts(model.Outposts);
            GameContext.OutpostsModel.HideShiptreasures(model.Shiptreasures);
            GameContext.GlobalContractorsModel.HideContractors(model.GlobalContractors);
            GameContext.Battlepasses.DeactivatePass(model.Battlepass);
        }
        SetupBarrel();
    }

    private static void ReportEventStart(EventModel model)
    {
        // Read once, so that the server and the events model get the same starting level.
        var level = GameContext.PlayerModel.Level;
        GameContext.CommunicationStack.AddTask(new ActivateEventTask { DefId = model.DefId, PlayerLevel = level });
        GameContext.EventsModel.PlayerStartLevel = level;
    }

    private static (ObjectType Type, IReadOnlyList<int> Ids)[] MapLocationsOf(EventModel model) =>
    [
        (ObjectType.Upgradeable, model.Upgradeables),
        (ObjectType.Dealer, model.Dealers),
        (ObjectType.Crossroad, model.Crossroads),
        (ObjectType.Supplier, model.Suppliers),
        (ObjectType.EndlessContractor, model.EndlessContractors),
    ];
}
