/*
 * Sets the look of the lighthouse button from the ships that arrive or wait, and takes the camera
 * to one of them on a click. SetLighthouseBtn runs at the start, on each change of a ship's state,
 * on going to the city or the map, and when a building or decoration menu closes.
 */
namespace Ostrel.Game.Windows;

/// <content>The lighthouse shines while ships come in or wait for a berth. A click leads to the next one, and she stays in view until she lies at her berth.</content>
public sealed partial class MainHUDControl
{
    private const double GlideSeconds = 0.4;

    [Component] private LighthouseButton btnLighthouse = null!;
    [Component] private NestedView tooltipLighthouse = null!;
    [Component] private IBaseControl grpInfoLighthouse = null!;
    [Component] private Label lblInfoLighthouse = null!;

    private void StartLighthouse()
    {
        MapButton(btnLighthouse, OnBtnLighthouse);
        // Whoever presses anything else has seen her.
        MapSignal(GameContext.UIFramework.OnMouseDown, static (_, _, _) => GameContext.CityScreen?.StopFollowing());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, _ => SetLighthouseBtn());
        SetLighthouseBtn();
    }

    private void SetLighthouseBtn()
    {
        // On the map both counts are 0, which hides the button and its badge.
        var (arriving, pending) = IsMapActive ? default : GameContext.VesselsModel.GetShipsData();
        grpInfoLighthouse.Visible = pending > 0;
        lblInfoLighthouse.Text = UIText.Of(pending);
        var tip = tooltipLighthouse.Find<Label>("mainText");
        // Arrivals go first: with 2 arriving and 1 waiting the button shows arrival, while the
        // badge says 1.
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

    private void OnBtnLighthouse()
    {
        // The earliest arrival among ships bound for the docks; ships that only wait lead to the
        // hint.
        if (GameContext.VesselsModel.Ships.Where(static ship => ship.State == ShipState.ToDocks).MinBy(static ship => ship.ArrivalTime) is not { } ship)
        {
            TextHint.ShowAt(btnLighthouse, TextHint.NoFreeBerth);
            return;
        }
        var city = GameContext.CityScreen!;
        city.GlideTo(ship.IsoX, ship.IsoY, GlideSeconds);
        city.Follow(() => (new GPoint(ship.IsoX, ship.IsoY), ship.State == ShipState.ToDocks));
    }
}
