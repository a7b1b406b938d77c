namespace Ostrel.Game.Windows;

/// <summary>
/// A window from which ships are sent to a place. Its errand holds the rules; the window only draws it, anew after every change
/// of ships, captains, stock and places. It listens to the events named here already, so mapping one of them again has no effect.
/// </summary>
public abstract class SendShipWindow<TPlace, TErrand> : Window<TPlace>
    where TPlace : MapLocationModel
    where TErrand : Errand
{
    private bool _changed;

    protected SendShipWindow()
    {
        Keyboard = AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new LeavesWithPlace(this, () => HasData && !OutlivesPlace ? Data : null));
    }

    /// <summary>There is none before the data has come.</summary>
    public TErrand Errand { get; private set; } = null!;

    protected KeyboardTrait Keyboard { get; }

    /// <summary>Null while none is chosen.</summary>
    protected ShipModel? Ship => Errand.Ship;

    /// <summary>When the place goes, something that the player has earned there is still to be shown.</summary>
    protected virtual bool OutlivesPlace => Errand.Stage == Stage.Done;

    protected abstract TErrand CreateErrand(TPlace place);

    /// <summary>Once: sound, title, pictures, buttons and further listeners.</summary>
    protected abstract void Begin(TErrand errand);

    /// <summary>After every change.</summary>
    protected abstract void Draw(TErrand errand);

    /// <summary>The window's own button, or the answer of the window that offers sailors.</summary>
    /// <inheritdoc cref="Commands.Errand.CanSend"/>
    protected abstract void Send(bool force);

    /// <summary>The answer may come when this window has closed.</summary>
    protected void Answer(bool force)
    {
        if (Started)
            Send(force);
    }

    /// <summary>Whoever has brought the ship along goes on where he chose it, and sees what it took along.</summary>
    protected static void Sail(Errand errand, bool force)
    {
        var isBrought = GameContext.VesselsModel.GetSendShipData()?.Ship == errand.Ship;
        if (errand.Send(force, out var cost) && isBrought)
            GameContext.Control.Map?.SailShip(cost);
    }

    protected override void Begin(TPlace place)
    {
        Errand = CreateErrand(place);
        MapModels();
        MapTicker(DrawChanges);
        if (GameContext.NotificationModel.HasNotification(place))
            GameContext.NotificationModel.RemoveNotification(place);
    }

    protected override void Draw(TPlace place)
    {
        _changed = false;
        Draw(Errand);
    }

    /// <summary>For any event: one send fires several, in the middle of its work, so the window is drawn once, later in the frame.</summary>
    protected void OnModelChanged(object? cause) => _changed = true;

    /// <summary>A ship is about to leave; the window is still open.</summary>
    protected virtual void OnSending()
    {
    }

    protected virtual void OnShipCargoClaimed(VesselsModelEvent claimed) => OnModelChanged(claimed);

    protected virtual void OnLocationsConfirmed(MapModelEvent confirmed) => OnModelChanged(confirmed);

    /// <summary>The place has a new level, and is served as if the player had just come.</summary>
    protected virtual void BeginAnew()
    {
        Errand = CreateErrand(Data);
        Redraw();
    }

    /// <summary>Closes, and lets the map decide anew what to show for the place.</summary>
    protected void HandBack()
    {
        Close();
        GameContext.Control.Map?.HandleClick(Data);
    }

    protected void DrawChanges(double elapsed = 0)
    {
        if (_changed)
            Redraw();
    }

    private void MapModels()
    {
        var vessels = GameContext.VesselsModel;
        MapListener(vessels, VesselsModelEvent.SendShipChanged, OnModelChanged);
        MapListener(vessels, VesselsModelEvent.ShipActivated, OnModelChanged);
        MapListener(vessels, VesselsModelEvent.ShipRemoved, OnModelChanged);
        MapListener(vessels, VesselsModelEvent.ShipLevelChanged, OnModelChanged);
        MapListener(vessels, VesselsModelEvent.ShipCargoClaimed, OnShipCargoClaimed);
        MapListener(vessels, VesselsModelEvent.ShipCanceled, OnModelChanged);
        MapListener(vessels, VesselsModelEvent.ShipStateChanged, OnModelChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, OnModelChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, OnModelChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainAssigned, OnModelChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, OnModelChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainLeveluped, OnModelChanged);
        MapListener(GameContext.SailorsModel, SailorsModelEvent.CountUpdated, OnModelChanged);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, OnModelChanged);
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, OnModelChanged);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsUpdated, OnModelChanged);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsConfirmed, OnLocationsConfirmed);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsRefreshed, OnModelChanged);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ContractorUpdated, OnModelChanged);
        MapListener(GameContext.OutpostsModel, OutpostsModelEvent.OutpostUpdated, OnModelChanged);
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, OnModelChanged);
    }
}
