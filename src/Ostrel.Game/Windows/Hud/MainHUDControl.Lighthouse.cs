using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>
/// The lighthouse shines while ships wait for a berth, and while one with cargo comes in or lies where the player does not see her: a click
/// leads to her, and stays with her until she has moored or he presses something else.
/// </content>
public sealed partial class MainHUDControl
{
    /// <summary>At the lower edge of the stage. Behind them a ship's cargo can't be clicked.</summary>
    private const int ButtonsHeight = 150;

    private const double GlideSeconds = 0.4;

    [Component] private LighthouseButton btnLighthouse = null!;
    [Component] private NestedView tooltipLighthouse = null!;
    [Component] private IBaseControl grpInfoLighthouse = null!;
    [Component] private Label lblInfoLighthouse = null!;

    private ShipModel? _arrivingShip;

    /// <summary>Ships that the player does not see go first, and of those the one that is still sailing.</summary>
    private static ShipModel? LadenShip
    {
        get
        {
            // Without a query: a harbour in which nothing happens allocates nothing.
            var (ships, first, firstRank) = (GameContext.VesselsModel.Ships, (ShipModel?)null, (false, false, 0.0));
            for (var i = 0; i < ships.Count; i++)
            {
                if (ships[i] is not { Cargo: not null, Dock: not null, State: ShipState.ToDocks or ShipState.AtDocks } ship)
                    continue;
                var rank = (IsInSight(ship), ship.State == ShipState.AtDocks, (double)ship.ArrivalTime);
                if (first is null || rank.CompareTo(firstRank) < 0)
                    (first, firstRank) = (ship, rank);
            }
            return first;
        }
    }

    private void StartLighthouse()
    {
        MapSignal(btnLighthouse.Interaction.OnMouseDown, OnBtnLighthouseDown);
        MapButton(btnLighthouse, OnBtnLighthouse);
        MapSignal(GameContext.UIFramework.OnMouseDown, (_, _, _) => OnPressAnywhere());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, _ => SetLighthouseBtn());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipCargoClaimed, _ => SetLighthouseBtn());
        // The player looks elsewhere.
        MapTrigger(SetLighthouseBtn, 1, repeat: true);
        SetLighthouseBtn();
    }

    private static bool IsInSight(ShipModel ship)
    {
        if (GameContext.CityScreen is not { } city)
            return false;
        var berth = ship.Dock!.Berth;
        var stage = GameContext.NativeStage;
        var place = Utils.IsoToScreen(new GPoint(berth.X, berth.Y), city.CameraX, city.CameraY, city.CameraZoom, stage.StageWidth, stage.StageHeight);
        return new GRectangle(0, 0, stage.StageWidth, stage.StageHeight - ButtonsHeight * GameContext.UIFramework.DeviceScale).Contains(place.X, place.Y);
    }

    private void SetLighthouseBtn()
    {
        var pending = IsMapActive ? 0 : GameContext.VesselsModel.GetShipsData().PendingCount;
        var unseen = !IsMapActive && LadenShip is { } ship && !IsInSight(ship) ? ship : null;
        var (hand, isWanted) = (GameContext.UIFramework.Pointer, unseen is not null || pending > 0);
        // Nothing comes or goes under the player's hand, which is about to click on what it sees.
        if (!IsMapActive && isWanted != btnLighthouse.Visible && btnLighthouse.Covers(hand.X, hand.Y))
        {
            if (!isWanted)
                btnLighthouse.HideTooltip();
            return;
        }
        grpInfoLighthouse.Visible = pending > 0;
        lblInfoLighthouse.Text = UIText.Of(pending);
        var tip = tooltipLighthouse.Find<Label>("mainText");
        if (unseen is not null)
        {
            tip?.Text = "HUD_LOOK".Localized((unseen.State == ShipState.ToDocks ? TextHint.ShipComesIn : "HUD_SHIP_LADEN").Localized());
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
        if (LadenShip is not { } ship)
            return;
        _arrivingShip = ship;
        GameContext.CityScreen?.TweenCameraToPosition(ship.IsoX, ship.IsoY, 0, GlideSeconds, easing: GQuad.EaseInOut);
        MapTicker(FollowArrivingShip);
    }

    private void OnBtnLighthouse()
    {
        if (LadenShip is null && GameContext.VesselsModel.GetShipsData().PendingCount > 0)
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
