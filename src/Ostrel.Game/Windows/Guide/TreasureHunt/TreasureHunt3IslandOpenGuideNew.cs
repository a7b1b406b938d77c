/*
 * Shows the player how to open an island whose demands are already met: the first demand pulses
 * during the opening step, then the window's confirm button is to be pressed.
 */
namespace Ostrel.Game.Windows;

/// <summary>An island whose demands are met is opened.</summary>
public sealed class TreasureHunt3IslandOpenGuideNew(PersonalTaskNew task) : TreasureHuntLesson(task)
{
    public override bool IsStartable() => IsInLagoon && IsInFront(UIView.TreasureHuntChestMessage) && ChestWindow is { TutorialIsChestController: false, TutorialCanBeOpened: true };

    protected override async Task Run()
    {
        await StepWithRequirement();
        await Press(static () => ChestWindow?.TutorialConfirmButton);
    }
}
