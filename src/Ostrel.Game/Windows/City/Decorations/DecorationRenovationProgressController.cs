namespace Ostrel.Game.Windows;

/// <summary>Over a slot that is being renovated. It tells the city when the time is over.</summary>
public sealed class DecorationRenovationProgressController : DecorationBubble
{
    private WorkProgress _progress = null!;

    protected override void Begin(DecorationViewData slot)
    {
        _progress = Own(new WorkProgress(View));
        _progress.Start(slot.Data.RenovationStartTime, slot.Data.RenovationDuration);
        MapTrigger(Redraw, 1, repeat: true);
    }

    protected override void Draw(DecorationViewData slot)
    {
        if (slot.State == DecorationState.Renovating)
            return;
        new DecorationFinishedRenovationCommand(slot.Key).Execute();
        Close();
    }
}
