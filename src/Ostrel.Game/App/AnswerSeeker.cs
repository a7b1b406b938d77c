namespace Ostrel.Game.App;

/// <summary>
/// Some things only an answer of the server brings: a level, what a chest holds, the next order, a word about a full disk. While the
/// player does nothing that the server must know, this asks for one as soon as it is due.
/// </summary>
public sealed class AnswerSeeker
{
    private const double LookInterval = 0.5;

    private readonly CommunicationStack _stack = GameContext.CommunicationStack;
    private readonly SynchronizedTime _clock = GameContext.SynchronizedTime;
    private readonly Pause _orderPause = new();
    private readonly IPlayerDocumentSink? _documents;

    /// <summary>It ends with the session's clock.</summary>
    public AnswerSeeker(IPlayerDocumentSink? documents)
    {
        _documents = documents;
        _clock.AddTrigger(Look, LookInterval, repeat: true);
        Look();
    }

    /// <summary>The first answer of a session brings what the player is owed, and no answer brings more than one chest.</summary>
    private bool IsDue => _stack is { CollectionId: 1, WaitingForResponse: false }
        || (_stack.StackEmpty && (IsLevelDue || TakeTurnForOverdueOrder() || GameContext.TreasureHuntRewards.IsWaiting || _documents is { HasNotice: true }));

    /// <summary>A chest gives experience without any task.</summary>
    private static bool IsLevelDue => GameContext.PlayerModel is var player
        && LevelupDefinition.LevelReached(GameContext.Definitions, player.Level, player.Xp) > player.Level;

    private bool TakeTurnForOverdueOrder()
    {
        var now = _clock.Timestamp;
        return GameContext.BoardContracts.HasOverdueOrder(now) && _orderPause.Take(now);
    }

    private void Look()
    {
        if (_stack.IsRunning && IsDue)
            _stack.AddTask(new HeartbeatTask(), triggerUpdate: true);
    }
}
