namespace Ostrel.Game.Foundation;

/// <summary>What the server switches on and off for each player.</summary>
public enum Feature
{
    /// <summary>The newer captains, with their own pictures.</summary>
    NewCaptains,

    /// <summary>The newer windows of the ship shop and of ship upgrades.</summary>
    NewShipShop,
}
