using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// The ships that visit the harbour to sell something: a merchant's ship, a vintage one, or a chest. Each kind has berths of
/// its own, and one offer of a kind runs at a time.
/// </summary>
public sealed partial class OffersModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    // Added to the id of its definition, they give a visiting ship an id that no ship of the fleet has.
    private const int ItemsOfferOffset = -1_000_000;
    private const int MerchantOfferOffset = -2_000_000;
    private const int VitangeOfferOffset = -3_000_000;

    private const int OfferTimeGap = 120;

    /// <summary>One that was bought stays, idle.</summary>
    private readonly List<ShipModel> _ships = [];

    /// <summary>An offer with fewer seconds left is not worth the ship's way in.</summary>
    private int _offerTimeGap;

    public OffersModel()
    {
        _merchantStart = new Alarm(TriggerMerchantOfferSwitch);
        _merchantEnd = new Alarm(OnMerchantOfferEndTime);
        _itemOfferStart = new Alarm(StartsItemOffer);
        _itemOfferEnd = new Alarm(EndItemOffer);
        _vintageChange = new Alarm(OnVintageOfferEndTime);
    }

    public IReadOnlyList<ShipModel> Ships => _ships;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>After the fleet, which makes the berths.</summary>
    public void Init(JsonView login)
    {
        _offerTimeGap = SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions)
            ?.GetInt(SettingsDefinition.OfferTimeGap, OfferTimeGap) ?? OfferTimeGap;
        InitMerchantShips(login);
        InitItemOffer(login);
        SwitchVintageOffer(dispatchAdded: false);
    }

    public void Write(Utf8JsonWriter json)
    {
        WriteMerchantOffers(json);
        WriteItemOffers(json);
        WriteVintageOffers(json);
    }

    public List<ShipModel> GetShips(List<ShipModel> container)
    {
        container.AddRange(_ships);
        return container;
    }

    /// <summary>The visiting ship has been bought; its twin joins the fleet.</summary>
    public void BuyOffer(ShipModel ship)
    {
        if (ship.SourceType is not (SourceType.MerchantOffer or SourceType.VintageOffer))
            return;
        if (ship.State == ShipState.AtDocks)
            ship.SetSailToDepot();
        if (ship.SourceType == SourceType.MerchantOffer)
            OnMerchantShipBought(ship.OfferId);
    }

    public void Dispose()
    {
        foreach (var alarm in (ReadOnlySpan<Alarm>)[_merchantStart, _merchantEnd, _itemOfferStart, _itemOfferEnd, _vintageChange])
            alarm.Dispose();
        foreach (var ship in _ships)
        {
            Unfollow(ship);
            ship.Dispose();
        }
        _ships.Clear();
    }

    /// <summary>Null without a definition of the ship; the offer runs all the same.</summary>
    private ShipModel? AddShip(int shipDefId, int idOffset, string sourceType, int offerId, int offerCreated = 0, int fidLevel = 0)
    {
        if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, shipDefId) is not { } definition)
            return null;
        var ship = new ShipModel(definition, shipDefId + idOffset, definition.StartLevel, definition.StartLevel, sourceType)
        {
            OfferId = offerId,
            OfferCreated = offerCreated,
            FidLevel = fidLevel,
        };
        ship.SetPending();
        ship.AddEventListener(ShipModelEvent.StateChanged, OnShipStateChanged);
        ship.AddEventListener(ShipModelEvent.SailingToDocksFinished, OnSailingToDocksFinished);
        ship.AddEventListener(ShipModelEvent.SailingFromDocksFinished, OnSailingFromDocksFinished);
        _ships.Add(ship);
        ShipDock.TryToAssignArrivalDock(ship, 0);
        return ship;
    }

    private void RemoveShip(ShipModel ship)
    {
        Unfollow(ship);
        _ships.Remove(ship);
        Announce(OffersModelEvent.ShipRemoved, ship);
        ReleaseDock(ship);
    }

    private void Unfollow(ShipModel ship)
    {
        ship.RemoveEventListener(ShipModelEvent.StateChanged, OnShipStateChanged);
        ship.RemoveEventListener(ShipModelEvent.SailingToDocksFinished, OnSailingToDocksFinished);
        ship.RemoveEventListener(ShipModelEvent.SailingFromDocksFinished, OnSailingFromDocksFinished);
    }

    private void ReleaseDock(ShipModel ship)
    {
        if (ship.Dock is { } dock && dock.Release(ship))
            ShipDock.CheckPendingShips(dock, _ships);
    }

    /// <summary>Their offer is over, wherever they are.</summary>
    private void SendAway(string sourceType)
    {
        // The latest first, so that none that waits takes the berth of one that leaves.
        foreach (var ship in _ships.Where(ship => ship.SourceType == sourceType).Reverse().ToList())
        {
            if (ship.State == ShipState.AtDocks)
                ship.SetSailFromDocks();
            else if (ship.State == ShipState.ToDocks)
                ship.SetSailToDepot();
            else if (ship.State == ShipState.Pending)
                RemoveShip(ship);
        }
    }

    private void OnShipStateChanged(ShipModelEvent changed)
    {
        var ship = changed.Ship;
        switch (ship.State)
        {
            case ShipState.ToDepot:
                ReleaseDock(ship);
                break;
            case ShipState.FromDocks:
                ship.Dock?.DepartingShip = ship;
                break;
            case ShipState.AtDocks:
                GameContext.SoundService.PlayFx(ship.SourceType == SourceType.ItemsOffer ? FxKey.ItemOffer : FxKey.ShipOffer);
                break;
            case ShipState.AtSea:
                RemoveShip(ship);
                break;
            case ShipState.Pending:
                ShipDock.TryToAssignArrivalDock(ship, 0);
                break;
        }
        Announce(OffersModelEvent.ShipStateChanged, ship);
    }

    private void OnSailingFromDocksFinished(ShipModelEvent left) => RemoveShip(left.Ship);

    private void Announce(EventType<OffersModelEvent> type, ShipModel? ship)
    {
        if (ship is not null)
            DispatchEvent(new OffersModelEvent(type) { Ships = [ship] });
    }
}
