using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>The pilot unveils the renovated corner, unless the player was quicker, and leads on to its looks.</summary>
public sealed class DecorationHighlightRenovatedGuideNew(PersonalTaskNew task) : DecorationLesson(task)
{
    private static DecorationRenovationFinishedController? Finished => Shown<DecorationRenovationFinishedController>(UIView.DecorationRenovationFinished);

    protected override GuideTarget FirstTarget =>
        Finished is { } bubble ? new GuideTarget(bubble, BubbleSize, BubbleSize) : new GuideTarget(GameContext.CityScreen!.GetDecorationPosition(Corner!));

    private static string? Corner => Finished?.GetKeyForGuide() ?? GameContext.Decorations.SlotsKeys.FirstOrDefault(static key => Slot(key).Renovated);

    private static bool HasFoundTheLooks =>
        IsInFront(UIView.DecorationShop) || GameContext.Decorations.SlotsKeys.Any(static key => Slot(key) is { Renovated: true } slot && slot.SelectedSkinId != slot.DefaultRenovatedSkinId);

    public override bool IsStartable() => !FinishIf(HasFoundTheLooks) && CityIsFree && Corner is not null;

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

    private static DecorationSlotData Slot(string key) => GameContext.Decorations.GetSlotData(key)!;

    /// <summary>News of any corner, or a new level, takes the bubble away, however long the player has been asked to click it.</summary>
    private static DecorationRenovatedInfoController? OpenBubble(DecorationPosition corner)
    {
        if (DecorationsGuideDelegate.GetFirstRenovatedInfoView() is null)
            GameContext.Control.City!.HandleUp(corner);
        return DecorationsGuideDelegate.GetFirstRenovatedInfoView();
    }
}
