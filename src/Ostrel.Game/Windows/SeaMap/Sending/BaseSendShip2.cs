using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The newer flow: the place on the left, the player's ships on the right. It stays open when a ship has left.</summary>
public abstract class BaseSendShip2<TPlace, TErrand> : SendShipWindow<TPlace, TErrand>, IShipListWindow
    where TPlace : MapLocationModel
    where TErrand : Errand
{
    [Component] private NestedView nvMiniFleet = null!;

    private ShipModel? _broughtShip;

    /// <summary>The player has seen the list of trades, and no ship has left since.</summary>
    private bool _isChoosing;

    protected BaseSendShip2() => AddTrait(new ToggleVisibilityOnUI(UIView.ShopShips2, UIView.TavernNew));

    protected MiniFleetController MiniFleet { get; private set; } = null!;

    public Button? GetBtnForShip(ShipModel ship, string btnName)
    {
        DrawChanges();
        return HasData ? MiniFleet.GetRenderer(ship)?.View.Find<Button>(btnName) : null;
    }

    public void ScrollToShip(ShipModel ship)
    {
        DrawChanges();
        if (HasData)
            MiniFleet.ScrollToShip(ship);
    }

    protected sealed override void Begin(TPlace place)
    {
        base.Begin(place);
        MiniFleet ??= Own(new MiniFleetController(nvMiniFleet, Answer));
        MiniFleet.SetLocation(Errand);
        _broughtShip = Ship;
        OnClosed.AddOnce(DropChoice);
        Begin(Errand);
    }

    protected sealed override void Draw(TPlace place)
    {
        MiniFleet.SetLocation(Errand);
        base.Draw(place);
        if (!Started)
            return;
        View.CurrentState = nvMiniFleet.CurrentState = Errand.CaptainUse.State;
        MiniFleet.UpdateRows();
    }

    /// <summary>The player has yet to choose what he comes for.</summary>
    protected void ShowTrades()
    {
        _isChoosing = true;
        View.CurrentState = "default";
        MiniFleet.ShowEmpty();
    }

    /// <summary>
    /// The button that leads back to the list of trades. The back key does so too for whoever is choosing. Anybody else is done here
    /// when he presses it, and the place remembers his trade.
    /// </summary>
    protected void MapWayToTrades(Button button, Action goBack)
    {
        MapButton(button, goBack);
        MapPanel(() => _isChoosing && button.IsShown(), goBack);
    }

    /// <summary>The window's main state and the ships that belong to the errand's stage.</summary>
    protected void ShowStage(string toClaim = "COMPLETE", string? done = null)
    {
        var stage = Errand.Stage;
        View.CurrentState = stage switch
        {
            Stage.Open => Ship is null ? "default" : "SELECTED_SHIP",
            Stage.OnTheWay => "PROGRESS_ON_THE_WAY",
            Stage.ToClaim => toClaim,
            Stage.Done => done ?? toClaim,
            _ => "LOADING",
        };
        MiniFleet.Show(stage);
    }

    protected sealed override void Send(bool force)
    {
        if (!Errand.CanSend(force))
        {
            // While the player was asked about sailors things may have changed.
            MiniFleet.IsHindered();
            return;
        }
        _isChoosing = false;
        // The choice goes with the window.
        var errand = Errand.For(Ship!);
        var others = GameContext.VesselsModel.GetSendShipData() is { IsFromCity: false } ? MiniFleet.ShipsAfter(Ship!) : [];
        MiniFleet.PlayDeparture(Ship!);
        OnSending();
        if (Errand.Costs.StorageFull)
            Close();
        Sail(errand, force);
        OnSent();
        Choose(Started ? others.Find(other => Errand.For(other).CanSend()) : null);
    }

    /// <summary>A ship has left. One that was chosen in the harbour has taken the player back there, and the window is closed.</summary>
    protected virtual void OnSent()
    {
    }

    /// <summary>Whoever sends one ship after the other from the list finds the next one chosen.</summary>
    private static void Choose(ShipModel? next)
    {
        GameContext.VesselsModel.SetSendShipData(next);
        GameContext.VesselsModel.GetSendShipData()?.ShowFleetOverview = false;
    }

    /// <summary>A ship that was chosen in this window's list was meant for this place only.</summary>
    private void DropChoice(UIView id)
    {
        if (GameContext.VesselsModel.GetSendShipData() is { } chosen && chosen.Ship != _broughtShip)
            GameContext.VesselsModel.SetSendShipData(null);
    }
}
