namespace Ostrel.Game.Windows;

/// <content>The lighthouse shines while ships come in or wait for a berth. A click leads to the next one, and she stays in view while the button is held.</content>
public sealed partial class MainHUDControl
{
    private const double GlideSeconds = 0.4;

    [Component] private LighthouseButton btnLighthouse = null!;
    [Component] private NestedView tooltipLighthouse = null!;
    [Component] private IBaseControl grpInfoLighthouse = null!;
    [Component] private Label lblInfoLighthouse = null!;

    private ShipModel? _arrivingShip;

    private void StartLighthouse()
    {
        MapSignal(btnLighthouse.Interaction.OnMouseDown, OnBtnLighthouseDown);
        MapSignal(btnLighthouse.OnMouseOut, OnBtnLighthouseUp);
        // The button may be gone by the time it is let go.
        MapSignal(GameContext.UIFramework.OnMouseUp, (_, _, _) => OnBtnLighthouseUp());
        MapButton(btnLighthouse, OnBtnLighthouse);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, _ => SetLighthouseBtn());
        SetLighthouseBtn();
    }

    private void SetLighthouseBtn()
    {
        var (arriving, pending) = IsMapActive ? default : GameContext.VesselsModel.GetShipsData();
        grpInfoLighthouse.Visible = pending > 0;
        lblInfoLighthouse.Text = UIText.Of(pending);
        var tip = tooltipLighthouse.Find<Label>("mainText");
        if (arriving > 0)
        {
            tip?.Text = "SPPI055".Localized();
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
        _arrivingShip = GameContext.VesselsModel.Ships.Where(static ship => ship.State == ShipState.ToDocks).MinBy(static ship => ship.ArrivalTime);
        if (_arrivingShip is not { } ship)
            return;
        GameContext.CityScreen?.GlideTo(ship.IsoX, ship.IsoY, GlideSeconds);
        MapTicker(FollowArrivingShip);
    }

    private void OnBtnLighthouseUp()
    {
        _arrivingShip = null;
        UnmapTicker(FollowArrivingShip);
    }

    private void OnBtnLighthouse()
    {
        if (GameContext.VesselsModel.GetShipsData() is { ArrivingCount: 0, PendingCount: > 0 })
            TextHint.ShowAt(btnLighthouse, TextHint.NoFreeBerth);
    }

    private void FollowArrivingShip(double elapsed)
    {
        if (_arrivingShip is { } ship)
            GameContext.CityScreen?.Follow(ship.IsoX, ship.IsoY, elapsed);
    }
}
