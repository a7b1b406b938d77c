namespace Ostrel.Game.Windows;

/// <summary>The time until the window's place leaves the map, if it ever does.</summary>
public sealed class CountdownTrait : BaseViewController
{
    [Component] private Label lblCountdown = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        var end = (data as MapLocationModel)?.EndTime ?? 0;
        View.CurrentState = end < 1 ? "NO_COUNTDOWN" : "COUNTDOWN";
        if (end >= 1)
            CountdownOf(lblCountdown).Start(end, style: CountdownStyle.Clock);
    }
}
