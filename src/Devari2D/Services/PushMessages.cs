namespace Devari2D;

/// <summary>Push messages need a phone: here the check of their dependencies never succeeds. Everything answers on the main thread.</summary>
public class PushMessages
{
    private const int Unavailable = 1;

    public UISignal1<string?> OnToken { get; } = new();

    /// <summary>Carries the id of the message.</summary>
    public UISignal1<string?> OnMessage { get; } = new();

    /// <summary>Answers 0 when messages can be had.</summary>
    public virtual void CheckDependencies(Action<int> onComplete) => Engine.Instance.MainThread.Post(() => onComplete(Unavailable));

    /// <summary>Asks the user whether messages may be shown.</summary>
    public virtual void RequestPermission(Action onComplete) => Engine.Instance.MainThread.Post(onComplete);
}
