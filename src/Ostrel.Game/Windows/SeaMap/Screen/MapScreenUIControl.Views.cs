/*
 * Manages the views that float over the map: panels for places, the card of the chosen ship,
 * flyers for voyages, a hint for beginners and the views of the map editor. StartViews opens what
 * applies at that moment and maps the listeners; from then on events of the models add or rebuild
 * panels and keep the card in step with the chosen ship. StopViews closes the views held in fields
 * and clears them, so that a later start finds none.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>What floats over the map while it is shown: a sign for each place, the chosen ship, a hint for beginners.</content>
public sealed partial class MapScreenUIControl
{
    /// <summary>Nor does anybody see it who has some voyages behind him.</summary>
    private const int LastLevelWithHint = 15;

    /// <summary>
    /// A card held here may have closed by itself, so a reference that is not null does not prove
    /// that it is open.
    /// </summary>
    private BaseViewController? _sendShipInfo, _sendDestinationHint, _mapEditor;

    public void UpdateSendShipInfo()
    {
        if (GameContext.VesselsModel.GetSendShipData() is not { } chosen)
        {
            CloseSendShipInfo();
            return;
        }
        // It closes by itself when its ship leaves the fleet.
        if (_sendShipInfo is not { Started: true })
            _sendShipInfo = UI.ShowView(UIView.SendShipInfo, UILayerType.MainHud);
        // Also reached with the card already open, so choosing another ship changes its data
        // instead of opening a second card.
        _sendShipInfo?.SetData(chosen.Ship);
    }

    public void CloseSendShipInfo()
    {
        _sendShipInfo?.Close();
        // Cleared because StartViews takes null to mean that no ship's card is open.
        _sendShipInfo = null;
    }

    private static UIRectangle BoundsOf(MapLocationModel place) => new(place.IsoX, place.IsoY, place.IsoWidth, place.IsoHeight);

    /// <summary>A place that is announced twice keeps its one sign.</summary>
    private static void ShowPanels(IEnumerable<MapLocationModel> places)
    {
        foreach (var place in places.Where(LocationKind.IsPresent))
        {
            // A null from Of would throw here, so each place that counts as present must have a
            // known kind.
            var panel = LocationKind.Of(place.ObjectType)!.Panel;
            if (!UI.ViewHasTarget(panel, place))
                UI.Show(panel, UILayerType.AlwaysOn, place, BoundsOf(place), place);
        }
    }

    private static void ShowFlyer(VesselsModelEvent progress, MapLocationModel? place)
    {
        // Only the first ship of the event gets a flyer. Without ships or without a place nothing
        // is shown.
        if (progress.Ships is [var ship, ..] && place is not null)
            UI.Show(UIView.MapMaterialFlyer, UILayerType.World, new MapFlyerData(ship, progress.Type), BoundsOf(place), place);
    }

    private void StartViews()
    {
        // Comes before the hint is considered, since an open card rules it out. The level does so
        // from 16 on, as 15 is the last with a hint.
        UpdateSendShipInfo();
        StartPanels();
        if (GameContext.GameSettings.MapEditor)
        {
            // Clears fog views that are already shown, so that only the one opened next remains.
            UI.HideAll(UIView.FogInfo);
            UI.Show(UIView.FogInfo, UILayerType.AlwaysOn, GameContext.OutpostsModel.GetFog(), new UIRectangle(0, 0, 0, 0));
            _mapEditor = UI.ShowView(UIView.MapEditor, UILayerType.MainHud);
        }
        // The pilot says himself where to sail, and so does the card of a chosen ship.
        if (GameContext.PersonalGuideControllerNew?.Active is null && _sendShipInfo is null && GameContext.PlayerModel.Level <= LastLevelWithHint
            && !GameContext.Achievements.HasReachedGoal(ProgressTypes.FinishShipSailAnywhere))
            _sendDestinationHint = UI.ShowView(UIView.SelectDestinationHint, UILayerType.MainHud);
        var vessels = GameContext.VesselsModel;
        MapListener(vessels, VesselsModelEvent.SendShipChanged, _ => UpdateSendShipInfo());
        // Halfway, the flyer appears at the ship's own destination; at the end of the voyage,
        // below, at the first hometown, or not at all if there is none.
        MapListener(vessels, VesselsModelEvent.ShipHalfwayPassed, static e => ShowFlyer(e, e.Ships is [var ship, ..] ? ship.MapLocation : null));
        MapListener(
            vessels,
            VesselsModelEvent.ShipSailingOnSeaFinished,
            static e => ShowFlyer(e, GameContext.MapModel.GetLocations(ObjectType.Hometown).FirstOrDefault()));
    }

    private void StopViews()
    {
        CloseSendShipInfo();
        CloseHint();
        _mapEditor?.Close();
        _mapEditor = null;
    }

    private void CloseHint()
    {
        _sendDestinationHint?.Close();
        _sendDestinationHint = null;
    }

    private void StartPanels()
    {
        var places = GameContext.MapModel;
        // Covers the places that exist already; the listeners below handle only the places named
        // in later events, and only add signs.
        ShowPanels(places.GetLocations());
        foreach (var type in new[] { MapModelEvent.LocationsAdded, MapModelEvent.LocationsUnhidden, MapModelEvent.ShipwrecksSpotAssigned })
            MapListener(places, type, static e => ShowPanels(e.Locations));

        var outposts = GameContext.OutpostsModel;
        // The getter is passed as a method, not as its result, so that each change asks the model
        // for the current places.
        KeepPanels(
            UIView.OutpostMapInfo, outposts, outposts.GetOutposts,
            OutpostsModelEvent.AddedOutposts, OutpostsModelEvent.UnhidedOutposts, OutpostsModelEvent.HiddedOutposts);
        KeepPanels(
            UIView.ShiptreasureMapInfo, outposts, outposts.GetShiptreasures,
            OutpostsModelEvent.AddedShiptreasures, OutpostsModelEvent.HiddedShiptreasures);
        KeepPanels(
            UIView.ContractorMapInfo, GameContext.ContractorsModel, GameContext.ContractorsModel.GetContractors,
            ContractorsModelEvent.ContractConfirmed, ContractorsModelEvent.ContractorsAdded,
            ContractorsModelEvent.ContractorsHided, ContractorsModelEvent.ContractorsUnhidden);
        KeepPanels(
            UIView.GlobalContractorMapInfo, GameContext.GlobalContractorsModel, GameContext.GlobalContractorsModel.GetContractors,
            GlobalContractorsModelEvent.ContractorsAdded, GlobalContractorsModelEvent.ContractorsHided, GlobalContractorsModelEvent.ContractorsUnhidden);
        KeepPanels(
            UIView.SocialContractorMapInfo, GameContext.SocialContracts, GameContext.SocialContracts.GetContractors,
            SocialContractsModelEvent.ContractorCreated, SocialContractsModelEvent.ContractorHided, SocialContractsModelEvent.ContractorUnhided);
    }

    /// <summary>Shows the signs of one kind now, and all of them anew after each of those changes.</summary>
    private void KeepPanels<TEvent>(
        UIView panel, IContextEventDispatcher model, Func<IEnumerable<MapLocationModel>> places, params ReadOnlySpan<EventType<TEvent>> changes)
        where TEvent : ContextEvent
    {
        ShowPanels(places());
        // The span lives only as long as this call, so the handlers may capture the panel and the
        // getter but not the changes.
        foreach (var change in changes)
        {
            MapListener(model, change, _ =>
            {
                // ShowPanels only adds, so without this the sign of a place that was just hidden
                // would stay. If one of three outposts goes, all three signs are removed and those
                // still present return. This needs the panel to be the one that LocationKind gives
                // for these places; otherwise the old signs would survive.
                UI.HideAll(panel);
                ShowPanels(places());
            });
        }
    }
}
