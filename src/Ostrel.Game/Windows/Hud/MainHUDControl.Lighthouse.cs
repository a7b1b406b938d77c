using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>
/// The lighthouse shines while ships wait for a berth, and while one comes home that the player does not see from where he is: a click leads
/// to her, and stays with her until she has moored or he presses something else.
/// </content>
public sealed partial class MainHUDControl
{
    private const double GlideSeconds = 0.4;

    [Component] private LighthouseButton btnLighthouse = null!;
    [Component] private NestedView tooltipLighthouse = null!;
    [Component] private IBaseControl grpInfoLighthouse = null!;
    [Component] private Label lblInfoLighthouse = null!;

    private ShipModel? _arrivingShip;

    private static ShipModel? NextArrival =>
        GameContext.VesselsModel.Ships.Where(static ship => ship.State == ShipState.ToDocks && ship.Dock is { } dock && !IsInSight(dock.Berth)).MinBy(static ship => ship.ArrivalTime);

    private void StartLighthouse()
    {
        MapSignal(btnLighthouse.Interaction.OnMouseDown, OnBtnLighthouseDown);
        MapButton(btnLighthouse, OnBtnLighthouse);
        MapSignal(GameContext.UIFramework.OnMouseDown, (_, _, _) => OnPressAnywhere());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, _ => SetLighthouseBtn());
        SetLighthouseBtn();
    }

    private static bool IsInSight(Vector2D berth)
    {
        if (GameContext.CityScreen is not { } city)
            return false;
        var stage = GameContext.NativeStage;
        var place = Utils.IsoToScreen(new GPoint(berth.X, berth.Y), city.CameraX, city.CameraY, city.CameraZoom, stage.StageWidth, stage.StageHeight);
        return new GRectangle(0, 0, stage.StageWidth, stage.StageHeight).Contains(place.X, place.Y);
    }

    private void SetLighthouseBtn()
    {
        var pending = IsMapActive ? 0 : GameContext.VesselsModel.GetShipsData().PendingCount;
        grpInfoLighthouse.Visible = pending > 0;
        lblInfoLighthouse.Text = UIText.Of(pending);
        var tip = tooltipLighthouse.Find<Label>("mainText");
        if (!IsMapActive && NextArrival is not null)
        {
            tip?.Text = TextHint.ShipComesIn.Localized();
            btnLighthouse.SetAsArriving();
        }
        else if (pending > 0)
        {
            tip?.Text = "SPPI029".Localized(pending);
            btnLighthouse.SetAsPending();
        }
        else
        {
            btnLighthouse.HideTooltip();
            btnLighthouse.Hide();
        }
    }

    private void OnBtnLighthouseDown()
    {
        if (NextArrival is not { } ship)
            return;
        _arrivingShip = ship;
        GameContext.CityScreen?.TweenCameraToPosition(ship.IsoX, ship.IsoY, 0, GlideSeconds, easing: GQuad.EaseInOut);
        MapTicker(FollowArrivingShip);
    }

    private void OnBtnLighthouse()
    {
        if (_arrivingShip is null && GameContext.VesselsModel.GetShipsData().PendingCount > 0)
            TextHint.ShowAt(btnLighthouse, TextHint.NoFreeBerth);
    }

    private void OnPressAnywhere()
    {
        if (!btnLighthouse.Interaction.MouseOver)
            _arrivingShip = null;
    }

    private void FollowArrivingShip(double elapsed)
    {
        if (_arrivingShip is { State: ShipState.ToDocks } ship && !IsMapActive)
        {
            GameContext.CityScreen?.Follow(ship.IsoX, ship.IsoY, elapsed);
            return;
        }
        _arrivingShip = null;
        UnmapTicker(FollowArrivingShip);
    }
}
