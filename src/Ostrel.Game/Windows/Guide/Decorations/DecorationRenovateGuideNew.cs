namespace Ostrel.Game.Windows;

/// <summary>The first corner is renovated.</summary>
public sealed class DecorationRenovateGuideNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>The player has seen to a corner. Until then the pilot pays, also when nobody hears him out.</summary>
    public static bool IsWorkBegun =>
        GameContext.Decorations.SlotsKeys.Any(static key => GameContext.Decorations.GetSlotData(key) is { Renovated: true } or { RenovationStartTime: > 0 });

    protected override bool IsLearnt => IsWorkBegun;

    public override bool IsStartable() => IsInFront(UIView.DecorationRenovation) && Usable(ButtonOf(UIView.DecorationRenovation, "btnRenovate")) is not null;

    protected override async Task Run()
    {
        await Step();
        await Press(UIView.DecorationRenovation, "btnRenovate");
    }
}
