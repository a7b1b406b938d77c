using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <content>A player who knows nothing, and does only what the pilot shows him.</content>
public sealed partial class GamePlayer
{
    /// <summary>Until this lesson is over the guide leaves nothing to decide.</summary>
    public const int EndOfTheTour = 13;

    /// <summary>No lesson may leave the player without anything to do for longer, in seconds.</summary>
    internal double LongestWait { get; set; } = 25;

    /// <summary>The number of the lesson on the screen; 0 for none.</summary>
    public int Lesson => GameContext.PersonalGuideControllerNew?.Active?.GuideTaskId ?? 0;

    public bool HasLearnt(int lesson) => GameContext.PersonalGuideModelNew?.IsTaskDone(lesson) ?? true;

    /// <summary>Waits until the guide asks for something, and does it.</summary>
    /// <param name="picture">The name for a picture of that moment.</param>
    /// <returns>False when the goal was reached with nothing left to do.</returns>
    public bool FollowTheHand(Func<bool> goal, string? picture = null)
    {
        var overlay = In(UIView.PersonalGuideNew);
        if (!AwaitTheHand(goal))
            return false;
        if (Lesson == 0)
        {
            In(UIView.LevelUp).Press("btnClose");
            return true;
        }
        // He reads to the end, and lets the camera come to rest.
        var guide = (PersonalGuideNew)overlay.Controller;
        WaitFor(() => !guide.IsTextAnimating && !BaseScreen.CurrentScreen!.IsTweening());
        Rest();
        if (picture is not null)
            Picture(picture);
        CheckTheView(guide);
        if (overlay.Sees("grpHand") && overlay.Sees("btnAction"))
            overlay.Press("btnAction");
        else if (overlay.Sees("btnNext"))
            overlay.Press("btnNext");
        else
            Drag(overlay.Control("btnAction"), onto: InScene("the sawmill", BuildingModel("sawmill").HorizontalCenter, BuildingModel("sawmill").VerticalCenter));
        return true;
    }

    /// <summary>Waits until the guide asks for something; false when the goal was reached before.</summary>
    public bool AwaitTheHand(Func<bool> goal)
    {
        var overlay = In(UIView.PersonalGuideNew);
        if (Comes(() => goal() || (Lesson == 0 ? Sees(UIView.LevelUp) : overlay.CanPress("btnAction") || overlay.CanPress("btnNext")), LongestWait))
            return !goal();
        Picture("stuck");
        throw Failure($"Lesson {Lesson} asks for nothing. Its area to click: {overlay.Control("btnAction").Obstacle}. {Describe()}");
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
}
