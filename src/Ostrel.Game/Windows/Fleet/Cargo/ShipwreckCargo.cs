namespace Ostrel.Game.Windows;

/// <summary>What a ship has salvaged from a wreck.</summary>
public sealed class ShipwreckCargo : SalvageCargo
{
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;

    protected override Image Chest => imgChest;

    protected override ListControl List => lstItems;
}
