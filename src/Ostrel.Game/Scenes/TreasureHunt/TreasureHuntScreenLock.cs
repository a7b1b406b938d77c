namespace Ostrel.Game.Scenes;

/// <summary>On while one stage gives way to the next; the clouds follow it.</summary>
public sealed class TreasureHuntScreenLock
{
    public bool IsLocked { get; private set; }

    public UISignal1<bool> LockChanged { get; } = new();

    public void SetLocked(bool value)
    {
        if (IsLocked == value)
            return;
        IsLocked = value;
        LockChanged.Dispatch(value);
    }
}
