/*
 * Shows a boat's catch and remaining time, drawn again by a trigger each second because the time
 * is worked out from the synchronized clock. Begin looks the cargo up and keeps it in _cargo for
 * Draw and for the listener, which closes the tooltip when that cargo is claimed.
 */
namespace Ostrel.Game.Windows;

/// <summary>How much a boat has caught of all that it will, and how long it is still out.</summary>
public sealed class TooltipBoatCargo : Window<BoatModel>
{
    private const double UpperLine = 3;

    [Component] private Label lblCollect = null!, lblTime = null!;

    private BoatCargoModel? _cargo;

    protected override void Begin(BoatModel boat)
    {
        _cargo = GameContext.VesselsModel.GetBoatCargoByObjectId(boat.ObjectId);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.BoatCargoClaimed, OnBoatCargoClaimed);
        MapTrigger(Redraw, 1, repeat: true);
    }

    protected override void Draw(BoatModel boat)
    {
        // Without a cargo the whole run is shown: 4 turns of 300 seconds give 1200, with 0 caught
        // so far.
        var seconds = boat.TurnsCount * boat.TurnTime;
        if (_cargo is null)
        {
            View.Fill(lblCollect, 0, boat.TurnsCount * boat.OutputAmount);
        }
        else
        {
            View.Fill(lblCollect, _cargo.Collected, _cargo.ToCollect);
            seconds = boat.IsIdle ? 0 : boat.RunEnd - GameContext.SynchronizedTime.Timestamp;
        }
        lblTime.Visible = seconds >= 1;
        lblCollect.Y = lblTime.Visible ? UpperLine : (View.Root!.Height - lblCollect.Height) / 2;
        if (lblTime.Visible)
            lblTime.Text = Utils.CreateTimeString(0, seconds);
    }

    private void OnBoatCargoClaimed(VesselsModelEvent claimed)
    {
        if (claimed.BoatCargo is [var first, ..] && first == _cargo)
            Close();
    }
}
