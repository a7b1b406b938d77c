namespace Ostrel.Game.Definitions;

/// <summary>What a ship brought home.</summary>
public sealed class ShipCargoChangeData : BaseChangeData
{
    public override string Type => ShipCargoChange;

    /// <summary>Null when the voyage brought only experience.</summary>
    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    /// <summary>What the captain adds to the amount.</summary>
    public double CargoBonus { get; set; }

    public int XpForSail { get; set; }

    /// <summary>0 when <see cref="XpForSail"/> is the whole experience already.</summary>
    public int XpMultiplier { get; set; }

    public int XpBonusForSail { get; set; }

    /// <summary>The experience that the player gets, however the record tells it.</summary>
    public double TotalXp => XpMultiplier > 0 ? XpMultiplier * ((double)XpForSail + XpBonusForSail) : XpForSail;
}
