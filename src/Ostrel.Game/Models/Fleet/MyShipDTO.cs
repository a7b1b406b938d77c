namespace Ostrel.Game.Models;

/// <summary>A ship of the player's as the shop shows it: with the levels that are paid for, and with the best it can still reach.</summary>
public sealed record MyShipDTO(ShipModel Ship)
{
    public ShipDefinition Definition => Ship.Definition;

    public int DefId => Ship.DefId;

    public string Name => GameContext.Localization.GetValue(Ship.NameLoc ?? "");

    /// <summary>The crew.</summary>
    public int Tax => Ship.GetSailors(Ship.SailorsUpgradeLevel);

    public int TaxMax => Ship.GetMaxSailors();

    public int Capacity => Ship.GetCapacity(Ship.CapacityUpgradeLevel);

    public int CapacityMax => Ship.GetMaxCapacity();

    public int CurrentLevel => Ship.UpgradeLevel;
}
