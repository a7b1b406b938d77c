namespace Ostrel.Game.Models;

public enum ShipState
{
    /// <summary>In the depot.</summary>
    Idle,

    /// <summary>Waiting outside the harbour for a free berth.</summary>
    Pending,
    ToDocks,
    AtDocks,
    FromDocks,
    AtSea,

    /// <summary>Fading out on its way to the depot.</summary>
    ToDepot,
}
