namespace Ostrel.Game.Windows;

/// <summary>A chest wants what the player does not have; the island beside it may.</summary>
public sealed class TreasureHunt2ChestOpenGuideNew(PersonalTaskNew task) : TreasureHuntLesson(task)
{
    public override bool IsStartable() => IsInLagoon && IsInFront(UIView.TreasureHuntChestMessage) && ChestWindow is { TutorialIsChestController: true, TutorialHasAllRequiredItems: false };

    protected override async Task Run()
    {
        await StepWithRequirement();
        await Press(static () => ChestWindow?.TutorialCloseButton);
        await Step(Spot(Lagoon.TutorialIslandPosition, IslandSize));
        await OpenChest(Lagoon.TutorialIslandPosition, IslandSize);
    }
}
