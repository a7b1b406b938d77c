namespace Ostrel.Game.Windows;

/// <summary>A treasure that a ship has brought home. The server may still be deciding what is in it.</summary>
public sealed class ShiptreasureCargo : SalvageCargo
{
    [Component] private Image imgGift = null!;
    [Component] private ListControl lstTreasure = null!;

    protected override Image Chest => imgGift;

    protected override ListControl List => lstTreasure;
}
