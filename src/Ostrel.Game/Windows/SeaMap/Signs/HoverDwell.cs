namespace Ostrel.Game.Windows;

/// <summary>A pointer counts as resting on a thing after half a second, and no longer as soon as it leaves.</summary>
internal sealed class HoverDwell(BaseController owner, Action changed)
{
    private const double Seconds = 0.5;

    public bool IsOver { get; private set; }

    public void Over() => owner.MapTrigger(SetOver, Seconds);

    public void Out()
    {
        Forget();
        changed();
    }

    /// <summary>Also a pointer that has only just come.</summary>
    public void Forget()
    {
        IsOver = false;
        owner.UnmapTrigger(SetOver);
    }

    private void SetOver()
    {
        IsOver = true;
        changed();
    }
}
