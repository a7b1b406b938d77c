namespace Ostrel.Game.Windows;

/// <summary>The first corner is renovated.</summary>
public sealed class DecorationRenovateGuideNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>The pilot pays for the first corner, also when the player is quicker than his words.</summary>
    public static bool IsTreat =>
        !IsWorkBegun && GameContext.PersonalGuideModelNew?.Tasks?.Any(static task => task is { Type: PersonalTaskTypeNew.DecorationRenovate, Done: false }) == true;

    /// <summary>The player has seen to a corner.</summary>
    public static bool IsWorkBegun =>
        GameContext.Decorations.SlotsKeys.Any(static key => GameContext.Decorations.GetSlotData(key) is { Renovated: true } or { RenovationStartTime: > 0 });

    protected override bool IsLearnt => IsWorkBegun;

    public override bool IsStartable() => IsInFront(UIView.DecorationRenovation) && Usable(ButtonOf(UIView.DecorationRenovation, "btnRenovate")) is not null;

    protected override async Task Run()
    {
        await Step();
        await Press(UIView.DecorationRenovation, "btnRenovate");
    }

    protected override void OnEnded() => Shown<DecorationRenovationController>(UIView.DecorationRenovation)?.EndTreat();
}
