namespace Ostrel.Game.Windows;

/// <summary>Shows the first corner that can be smartened up.</summary>
public sealed class DecorationHighlightRenovableGuideNew(PersonalTaskNew task) : DecorationLesson(task)
{
    /// <summary>For so many checks the player sees the bubble before the pilot speaks of it.</summary>
    private int _startDelay = 2;

    protected override bool IsLearnt => DecorationRenovateGuideNew.IsWorkBegun;

    public override bool IsStartable() => CityIsFree && DecorationsGuideDelegate.GetFirstRenovableInfoView() is not null && _startDelay-- < 1;

    protected override async Task Run()
    {
        LookAtSlot(DecorationsGuideDelegate.GetFirstRenovableInfoView()!.SlotKey!);
        await Step();
        (await Touch(DecorationsGuideDelegate.GetFirstRenovableInfoView, Left, BubbleSize, others: static () => UI.AllControllersFor(UIView.DecorationRenovationInfo))).GuideTrigger();
    }
}
