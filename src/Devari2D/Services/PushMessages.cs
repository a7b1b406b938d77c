namespace Devari2D;

/// <summary>Push messages need a phone: the check of their dependencies never succeeds.</summary>
public sealed class PushMessages
{
    private const int Unavailable = 1;

    /// <summary>Answers 0 when messages can be had.</summary>
    public void CheckDependencies(Action<int> onComplete) => Engine.Instance.MainThread.Post(() => onComplete(Unavailable));
}
