namespace Ostrel.Game.Windows;

/// <summary>The newer flow: the place on the left, the player's ships on the right. It stays open when a ship has left.</summary>
public abstract class BaseSendShip2<TPlace, TErrand> : SendShipWindow<TPlace, TErrand>, IShipListWindow
    where TPlace : MapLocationModel
    where TErrand : Errand
{
    [Component] private NestedView nvMiniFleet = null!;

    /// <summary>The player has seen the list of trades, and no ship has left since.</summary>
    private bool _isChoosing;

    protected BaseSendShip2() => AddTrait(new ToggleVisibilityOnUI(UIView.ShopShips2, UIView.TavernNew));

    protected MiniFleetController MiniFleet { get; private set; } = null!;

    public ShipModel? ChosenShip
    {
        get
        {
            DrawChanges();
            return HasData ? Ship : null;
        }
    }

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
        MiniFleet ??= Own(new MiniFleetController(nvMiniFleet, Answer, () => OnModelChanged(null)));
        MiniFleet.SetLocation(Errand);
        Begin(Errand);
    }

    protected sealed override void Draw(TPlace place)
    {
        MiniFleet.SetLocation(Errand);
        MiniFleet.ProposeShip();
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
        var ship = Ship!;
        MiniFleet.PlayDeparture(ship);
        OnSending();
        if (Errand.Costs.StorageFull)
            Close();
        Sail(Errand, force);
        OnSent();
        if (Started)
            MiniFleet.ProposeShip();
    }

    /// <summary>A ship has left. One that was chosen in the harbour has taken the player back there, and the window is closed.</summary>
    protected virtual void OnSent()
    {
    }
}
