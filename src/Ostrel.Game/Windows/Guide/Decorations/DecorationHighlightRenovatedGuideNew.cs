using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>The pilot unveils the renovated corner, unless the player was quicker, and leads on to its looks.</summary>
public sealed class DecorationHighlightRenovatedGuideNew(PersonalTaskNew task) : DecorationLesson(task)
{
    private static DecorationRenovationFinishedController? Finished => Shown<DecorationRenovationFinishedController>(UIView.DecorationRenovationFinished);

    private static string? Corner => Finished?.GetKeyForGuide() ?? GameContext.Decorations.SlotsKeys.FirstOrDefault(static key => Slot(key).Renovated);

    protected override bool IsLearnt => IsInFront(UIView.DecorationShop) || HasDressedCorner;

    public override bool IsStartable() => CityIsFree && Corner is not null;

    protected override async Task Run()
    {
        var (city, key) = (GameContext.CityScreen!, Corner!);
        LookAtSlot(key);
        await WaitUntil(() => !city.IsTweening());
        Finished?.GuideTrigger();
        var corner = city.GetDecorationPosition(key)!;
        OpenBubble(corner);

        await Step();
        (await Touch(() => OpenBubble(corner), Left, BubbleSize)).GuideTrigger();
    }

    /// <summary>News of any corner, or a new level, takes the bubble away, however long the player has been asked to click it.</summary>
    private static DecorationRenovatedInfoController? OpenBubble(DecorationPosition corner)
    {
        if (DecorationsGuideDelegate.GetFirstRenovatedInfoView() is null)
            GameContext.Control.City!.HandleUp(corner);
        return DecorationsGuideDelegate.GetFirstRenovatedInfoView();
    }
}
