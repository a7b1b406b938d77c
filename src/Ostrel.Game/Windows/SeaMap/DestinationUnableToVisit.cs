using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Says why the chosen ship cannot sail to a place, and gives way to the place's own window once it can.</summary>
public sealed class DestinationUnableToVisit : Window<MapLocationModel>
{
    [Component] private Label lblTitle = null!, lblLine1 = null!, lblLine2 = null!, lblLine3 = null!;
    [Component] private Label lblLevel = null!, lblSlots = null!, lblRequirement = null!;
    [Component] private Image imgShip = null!;

    public DestinationUnableToVisit() => AddTrait(KeyboardTrait.CloseStatic(["btnOk"]));

    public bool IsCrewMissing() => View.CurrentState == "default";

    protected override void Begin(MapLocationModel place)
    {
        PlayFx(FxKey.UiOpen);
        if (GameContext.NotificationModel.HasNotification(place))
            GameContext.NotificationModel.RemoveNotification(place);
        lblTitle.Text = place.NameLoc.Localized();
        lblSlots.Text = UIText.Of(place.Slots);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.SendShipChanged, OnChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, OnChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, OnChanged);
    }

    protected override void Draw(MapLocationModel place)
    {
        if (GameContext.PlayerModel.Level < place.ReqPlayerLevel)
            ShowLevel(place);
        else if (GameContext.VesselsModel.GetSendShipData()?.Ship is not { } ship)
            return;
        else if (ship.SlotUsage >= place.Slots)
            ShowCrew(place, ship);
        else
            ShowSlots(place, ship);
    }

    private void ShowLevel(MapLocationModel place)
    {
        View.CurrentState = "REQUIRED_LEVEL";
        imgShip.Picture.Show(Thumbnail.MapLocation, place.Texture);
        View.Fill(lblLevel, place.ReqPlayerLevel);
        View.Fill(lblRequirement, place.ReqPlayerLevel);
    }

    private void ShowCrew(MapLocationModel place, ShipModel ship)
    {
        View.ChangeStateToDefault();
        lblLine1.Text = UIText.Of(place.Sailors - (ship.Captain?.SailorsFlat ?? 0));
        lblLine2.Text = UIText.Of(ship.Sailors + (ship.Captain?.CrewFlat ?? 0));
    }

    private void ShowSlots(MapLocationModel place, ShipModel ship)
    {
        View.CurrentState = "SLOTS";
        imgShip.Picture.ShowShip(ship.Definition);
        lblLine1.Text = UIText.Of(ship.Capacity);
        lblLine2.Text = UIText.Of(ship.Sailors);
        lblLine3.Text = UIText.Of(ship.SlotUsage);
        View.Fill(lblRequirement, place.Slots);
    }

    private void OnChanged(object cause)
    {
        if (Reach.IsUnreachable(Data))
        {
            Redraw();
            return;
        }
        Close();
        GameContext.Control.Map?.HandleClick(Data);
    }
}
