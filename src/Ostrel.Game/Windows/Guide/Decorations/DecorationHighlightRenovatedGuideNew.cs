using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>The pilot unveils the renovated corner, and leads on to its looks.</summary>
public sealed class DecorationHighlightRenovatedGuideNew(PersonalTaskNew task) : DecorationLesson(task)
{
    private static DecorationRenovationFinishedController? Finished => Shown<DecorationRenovationFinishedController>(UIView.DecorationRenovationFinished);

    public override bool IsStartable() => CityIsFree && Finished is not null;

    protected override async Task Run()
    {
        var (city, key) = (GameContext.CityScreen!, Finished!.GetKeyForGuide()!);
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
