using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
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
        GameContext.Control.City!.HandleUp(city.GetDecorationPosition(key));

        await Step();
        // News of any corner, or a new level, takes the bubble away while the pilot speaks.
        if (DecorationsGuideDelegate.GetFirstRenovatedInfoView() is null)
            GameContext.Control.City.HandleUp(city.GetDecorationPosition(key));
        (await Touch(DecorationsGuideDelegate.GetFirstRenovatedInfoView, Left, BubbleSize)).GuideTrigger();
    }
}
