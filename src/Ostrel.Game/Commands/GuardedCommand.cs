namespace Ostrel.Game.Commands;

/// <summary>
/// An action that has conditions. A window asks <see cref="IsAllowed"/>, or the rule behind it, for its button; the command asks
/// again, so that nobody need read it to know whether it is safe.
/// </summary>
public abstract class GuardedCommand : BaseCommand
{
    public abstract bool IsAllowed { get; }

    /// <summary>For the end of what takes its time, as a video or an open window: when its conditions have gone meanwhile, nothing happens.</summary>
    public bool TryExecute()
    {
        if (!IsAllowed)
            return false;
        Execute();
        return true;
    }

    protected static bool CanPayGems(int gems) => gems >= 0 && Materials.Gems >= gems;

    protected sealed override void Run()
    {
        if (IsAllowed)
            Act();
        else
            Refuse();
    }

    protected abstract void Act();

    protected virtual void Refuse() => Logger.Of(GetType()).Warn("{0} is refused: its conditions do not hold.", GetType().Name);
}
