using Ostrel.Game.Foundation;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <content>A player who knows nothing, and does only what the pilot shows him.</content>
public sealed partial class GamePlayer
{
    /// <summary>The number of the lesson on the screen; 0 for none.</summary>
    public int Lesson => GameContext.PersonalGuideControllerNew?.Active?.GuideTaskId ?? 0;

    public bool HasLearnt(int lesson) => GameContext.PersonalGuideModelNew?.IsTaskDone(lesson) ?? true;

    /// <summary>Waits until the guide asks for something, and does it.</summary>
    /// <param name="picture">The name for a picture of that moment.</param>
    /// <returns>False when the goal was reached with nothing left to do.</returns>
    public bool FollowTheHand(Func<bool> goal, string? picture = null)
    {
        WaitFor(() => goal() || Sees(UIView.LevelUp) && Lesson == 0 || (Lesson != 0 && (CanPress("btnAction", UIView.PersonalGuideNew) || CanPress("btnNext", UIView.PersonalGuideNew))));
        if (goal())
            return false;
        if (Lesson == 0)
        {
            In(UIView.LevelUp).Press("btnClose");
            return true;
        }
        // He reads to the end, and lets the camera come to rest.
        var guide = (PersonalGuideNew)GameContext.UI.AllControllersFor(UIView.PersonalGuideNew)[^1];
        WaitFor(() => !guide.IsTextAnimating && !BaseScreen.CurrentScreen!.IsTweening());
        Rest();
        if (picture is not null)
            Picture(picture);
        var overlay = In(UIView.PersonalGuideNew);
        if (overlay.Sees("btnNext"))
            overlay.Press("btnNext");
        else if (overlay.Sees("grpHand"))
            overlay.Press("btnAction");
        else
            Drag(overlay.Control("btnAction"), onto: At(_display.Window.Width / 2.0, _display.Window.Height / 2.0, "the building in the middle"));
        return true;
    }

    /// <summary>Follows the guide until this lesson is done.</summary>
    public void Learn(int lesson, string? pictures = null)
    {
        const int MostActions = 200;
        for (var action = 1; FollowTheHand(() => HasLearnt(lesson), pictures is null ? null : $"{pictures}-{action:000}"); action++)
        {
            if (action == MostActions)
                throw Failure($"Lesson {lesson} does not end; lesson {Lesson} is on the screen.");
        }
    }

    private bool CanPress(string id, UIView view) => In(view).CanPress(id);
}
