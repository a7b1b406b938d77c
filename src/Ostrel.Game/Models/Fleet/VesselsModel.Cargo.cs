namespace Ostrel.Game.Models;

// What voyages bring home, from the moment a ship leaves until the player has taken it.
public sealed partial class VesselsModel
{
    private readonly List<ShipCargoModel> _shipCargo = [];
    private readonly OrderedDictionary<int, MaterialVO> _cargoOnTheWay = [];

    /// <summary>The cargo of the voyage that a ship has just taken over; null for a place that ships do not sail to.</summary>
    public static ShipCargoModel? CreateShipCargo(ShipModel ship)
    {
        var charged = ship.ChargeCaptain();
        if (ship.Data is not { } voyage || voyage.MapLocation.FiguresFor(ship) is not { } figures)
            return null;
        var xp = BussinessEquation.CalculateXPFor(figures.Sailors, ship.Capacity, ship.TravelTime, voyage.PlayerLevel);
        var xpForSail = (int)Math.Ceiling(xp);
        return new ShipCargoModel(ship, voyage)
        {
            OutputType = figures.OutputType,
            OutputId = figures.OutputId,
            Cargo = figures.Ratio * figures.CapacityUsed,
            XpForSail = xpForSail,
            XpBonusForSail = charged ? (int)Math.Ceiling(xp * ship.Captain!.XpProfitPct) - xpForSail : 0,
            XpMultiplier = (int)Math.Floor(GameContext.GameValue.XpMultiplier * ship.SlotUsage),
            ChargeCaptain = charged,
        };
    }

    /// <summary>A new list of the crates that float in the harbour.</summary>
    public List<ShipCargoModel> GetShipCargo() => [.. _shipCargo];

    /// <summary>The crate that floats beside a berthed ship.</summary>
    public ShipCargoModel? GetShipCargoByObjectId(int objectId) => _shipCargo.Find(cargo => cargo.Ship.ObjectId == objectId);

    /// <summary>A ship's cargo, wherever the ship is.</summary>
    public ShipCargoModel? GetShipCargoByObjectIdFromShip(int objectId) => GetShip(objectId)?.Cargo;

    /// <summary>Takes the cargo off a ship. Booking what it holds is up to the caller.</summary>
    public ShipCargoModel? ClaimShipCargo(int shipObjectId, bool instant = false)
    {
        if (GetShip(shipObjectId) is not { Cargo: { } cargo } ship)
            return null;
        _shipCargo.Remove(cargo);
        UpdateCargoOnTheWayStruct(cargo, -1);
        cargo.Claim(instant);
        ship.ClaimCargo();
        DispatchEvent(new VesselsModelEvent(VesselsModelEvent.ShipCargoClaimed) { ShipCargo = [cargo], MapLocation = cargo.MapLocation });
        ShipDock.LeaveAnchorage(ship);
        return cargo;
    }

    /// <summary>How much of a material is coming home; for 0, of all that take room in the store.</summary>
    public double CountCommoditiesOnTheWay(int materialId = 0) => materialId != 0
        ? _cargoOnTheWay.GetValueOrDefault(materialId)?.Amount ?? 0
        : _cargoOnTheWay.Values.Sum(static material => material.IsComodity ? material.Amount : 0);

    public List<MaterialVO> GetMaterialsOnTheWay(string? storageType = null) =>
        [.. _cargoOnTheWay.Values.Where(material => material.Amount != 0 && (storageType is null || material.StorageType == storageType))];

    private void UpdateCargoOnTheWayStruct(ShipCargoModel? cargo, int sign)
    {
        if (cargo is not { MaterialAmount: > 0 })
            return;
        if (!_cargoOnTheWay.TryGetValue(cargo.OutputId, out var material))
        {
            if (GameContext.Definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, cargo.OutputId) is not { } definition)
                return;
            _cargoOnTheWay[cargo.OutputId] = material = MaterialVO.FromDefinition(definition);
        }
        material.SetAmount(material.Amount + sign * cargo.MaterialAmount);
    }
}
