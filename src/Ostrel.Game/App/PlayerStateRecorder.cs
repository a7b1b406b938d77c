using System.Buffers;

namespace Ostrel.Game.App;

/// <summary>
/// Saves the city within a second of any change, and before every batch leaves. It never does so from inside an action: a command
/// may send its task before it has paid.
/// </summary>
public sealed class PlayerStateRecorder
{
    /// <summary>Milliseconds between two looks at the city. The rest of the second is left to the disk.</summary>
    private const int LookInterval = 500;

    private readonly IPlayerDocumentSink _sink;
    private readonly CommunicationStack _stack = GameContext.CommunicationStack;
    private readonly SynchronizedTime _clock = GameContext.SynchronizedTime;
    private readonly IStage _stage = GameContext.NativeStage;
    private readonly PlayerStateWriter _writer = new();
    private readonly ArrayBufferWriter<byte> _saved = new();
    private long _lookedAt;

    /// <summary>Saves at once. The stack is to be started afterwards.</summary>
    public PlayerStateRecorder(IPlayerDocumentSink sink)
    {
        _sink = sink;
        _stack.HoldsRequests = true;
        _stage.OnUpdate.Add(OnUpdate);
        GameContext.SharedDispatcher.AppDisposeStarted.Add(Stop);
        Save(_writer.Write());
    }

    /// <summary>For an end in good order. Nothing is sent: the next login runs the tasks that are still open.</summary>
    public void Finish()
    {
        if (_stack.IsRunning)
        {
            _stack.SaveGameSettings();
            Save(_writer.Write());
            _stack.Stop();
        }
        Stop();
    }

    private void Stop() => _stage.OnUpdate.Remove(OnUpdate);

    private void OnUpdate(double delta)
    {
        var look = (long)(_clock.TimestampInMs / LookInterval);
        if (!_stack.IsRunning || (!_stack.HasHeldRequest && look == _lookedAt))
            return;
        _lookedAt = look;
        var document = _writer.Write();
        if (!document.SequenceEqual(_saved.WrittenSpan))
            Save(document);
        _stack.ReleaseRequest();
    }

    private void Save(ReadOnlySpan<byte> document)
    {
        _saved.ResetWrittenCount();
        _saved.Write(document);
        _ = _sink.SaveDocument(GameContext.SessionData.SessionId!, _stack.CollectionId - 1, document);
    }
}
