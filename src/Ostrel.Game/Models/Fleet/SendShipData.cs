namespace Ostrel.Game.Models;

/// <summary>The ship for which the player is choosing a place.</summary>
public sealed class SendShipData(ShipModel ship, bool isFromCity)
{
    public ShipModel Ship { get; } = ship;

    /// <summary>It was picked in the harbour, so the player returns there once it is sent.</summary>
    public bool IsFromCity { get; set; } = isFromCity;

    public bool ShowFleetOverview { get; set; } = true;
}
