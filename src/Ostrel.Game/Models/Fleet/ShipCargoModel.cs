using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The goods and the experience that one voyage brings home. They are settled when the ship leaves.</summary>
public sealed class ShipCargoModel(ShipModel ship, BaseShipData voyage) : CargoModel(ship)
{
    private const string XpKey = "xp";
    private const string XpBonusKey = "xp_bonus";
    private const string XpMultiplierKey = "xp_multiplier";
    private const string ChargeKey = "charge_captain";

    /// <summary>A berthed ship forgets its voyage, but until the claim it is still to be saved and reported.</summary>
    public BaseShipData Voyage { get; } = voyage;

    /// <summary>The kind of the goods; null when the voyage brings none.</summary>
    public ObjectType? OutputType { get; init; }

    public int OutputId { get; init; }

    public int Cargo { get; init; }

    public int CargoBonus { get; init; }

    public int XpForSail { get; init; }

    /// <summary>What a captain adds.</summary>
    public int XpBonusForSail { get; init; }

    public int XpMultiplier { get; init; }

    /// <summary>The experience that the player gets.</summary>
    public int TotalXp => XpMultiplier * (XpForSail + XpBonusForSail);

    /// <summary>All that it brings, in what the player is paid in.</summary>
    public IEnumerable<(ObjectType? Type, int DefId, double Amount)> Gains
    {
        get
        {
            yield return (OutputType, OutputId, Cargo + CargoBonus);
            var (type, defId) = PendingRewards.PaidIn(ObjectType.Xp, 0);
            yield return (type, defId, TotalXp);
        }
    }

    /// <summary>Claiming it uses up a charge of the ship's captain.</summary>
    public bool ChargeCaptain { get; init; }

    public MapLocationModel MapLocation => Voyage.MapLocation;

    public int MapLocationLevel => Voyage.MapLocationLevel;

    public int PlayerLevel => Voyage.PlayerLevel;

    /// <summary>How much of the material <see cref="OutputId"/> it holds; 0 for goods of another kind.</summary>
    public int MaterialAmount => OutputType == ObjectType.Material ? Cargo + CargoBonus : 0;

    public override ObjectType ObjectType => ObjectType.ShipCargo;

    public override string ModelName => MapLocation.CargoModelName;

    public override GVector3D MaxBounds => MapLocation.CargoMaxBounds;

    /// <summary>The cargo as it is booked and shown.</summary>
    public ShipCargoChangeData ToChangeData() => new()
    {
        ObjectType = OutputType,
        DefId = OutputId,
        Amount = Cargo,
        CargoBonus = CargoBonus,
        XpForSail = XpForSail,
        XpBonusForSail = XpBonusForSail,
        XpMultiplier = XpMultiplier,
    };

    /// <summary>
    /// The same cargo with the experience that was settled when the ship left: its place may ask for something else by now. A row of
    /// an older city does not tell, or has 0 there for a ship that left at the last level.
    /// </summary>
    internal ShipCargoModel AsSaved(JsonView row) => row.Int(XpKey) == 0 ? this : new(Ship, Voyage)
    {
        OutputType = OutputType,
        OutputId = OutputId,
        Cargo = Cargo,
        CargoBonus = CargoBonus,
        XpForSail = row.Int(XpKey),
        XpBonusForSail = row.Int(XpBonusKey),
        XpMultiplier = row.Int(XpMultiplierKey),
        ChargeCaptain = row.Flag(ChargeKey),
    };

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteNumber(XpKey, XpForSail);
        json.WriteNumber(XpBonusKey, XpBonusForSail);
        json.WriteNumber(XpMultiplierKey, XpMultiplier);
        json.WriteFlag(ChargeKey, ChargeCaptain);
    }
}
