namespace Ostrel.Game.Server;

/// <summary>A server that lets the game itself write down the player's state. Only the game's own does.</summary>
public interface IPlayerDocumentSink
{
    /// <summary>
    /// Keeps the player's state, written as the answer of a login. Returns at once; the result is true when this state or a newer one
    /// is on the disk, false when that has failed or another login has taken over.
    /// </summary>
    /// <param name="answered">The last batch whose answer the state holds.</param>
    Task<bool> SaveDocument(string sessionId, int answered, ReadOnlySpan<byte> document);

    /// <summary>Its next answer has a word for the player, such as that the disk is full.</summary>
    bool HasNotice { get; }
}

/// <summary>What a document holds for that server beside the state.</summary>
public static class SaveKeys
{
    public const string StandIn = "stand_in";
    public const string Answered = "answered";

    /// <summary>The tasks that are still queued, each with its deed.</summary>
    public const string Open = "open";

    /// <summary>Rewards that are earned and not yet booked.</summary>
    public const string Pending = "pending";

    /// <summary>Of such a reward: until then it waits where the player has earned it.</summary>
    public const string Until = "until";

    public const string SailorsPerHour = "sailors_per_hour";
    public const string SailorsMax = "sailors_max";
}
