using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>Why the board's button carries a badge.</summary>
public sealed class BoardContractsNotificationModel : ContextEventDispatcher
{
    /// <summary>The chest of a round waits.</summary>
    public bool HasUnconfirmedCycles { get; private set; }

    /// <summary>All that some contract asks for is in stock.</summary>
    public bool HasCompletedBoardContracts { get; private set; }

    public bool HasInfoNotification => HasUnconfirmedCycles || HasCompletedBoardContracts;

    /// <summary>A round has begun that the player has not seen.</summary>
    public bool HasAlertNotification { get; private set; }
}
