namespace Devari2D;

/// <summary>Opens a sound file beside the frames. The answer comes in a later frame, on the main thread.</summary>
public sealed class GAudioClipRequest : IDisposable
{
    private Action<GAudioClipRequest>? _onComplete;

    public GAudioClipRequest(string path, Action<GAudioClipRequest> onComplete)
    {
        _onComplete = onComplete;
        var mainThread = Engine.Instance.MainThread;
        Task.Run(() =>
        {
            GAudioClip? clip = null;
            string? error = null;
            try
            {
                clip = GAudioClip.Open(path);
            }
            catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                error = fault.Message;
            }
            mainThread.Post(() => Complete(clip, error));
        });
    }

    public bool IsDone { get; private set; }

    /// <summary>Null when the clip was opened.</summary>
    public string? Error { get; private set; }

    public GAudioClip? Clip { get; private set; }

    /// <summary>No answer comes any more.</summary>
    public void Dispose() => _onComplete = null;

    private void Complete(GAudioClip? clip, string? error)
    {
        if (_onComplete is not { } answer)
            return;
        _onComplete = null;
        IsDone = true;
        Clip = clip;
        Error = error;
        answer(this);
    }
}
