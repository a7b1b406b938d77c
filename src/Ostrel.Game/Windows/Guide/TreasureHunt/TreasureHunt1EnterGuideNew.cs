namespace Ostrel.Game.Windows;

/// <summary>The first step into the fog, what it costs, and the chest that it uncovers.</summary>
public sealed class TreasureHunt1EnterGuideNew(PersonalTaskNew task) : TreasureHuntLesson(task)
{
    private const int ArrowsSpeech = 2, FuelSpeech = 6;

    /// <summary>The ship with all four arrows, in units of the interface.</summary>
    private const int ArrowsWidth = 800, ArrowsHeight = 430;

    private static double Scale => GameContext.UIFramework.DeviceScale;

    protected override bool IsLearnt => ChestWindow is not null || GameContext.TreasureHunt.HasSetOut;

    /// <summary>Whoever stands before a chest, or further out, knows how to get there.</summary>
    public override bool IsStartable() => IsInLagoon && Lagoon.IsAtRest && !UI.IsSomethingCoveringScreen();

    protected override async Task Run()
    {
        // Who has closed the game after that step would otherwise be led away from the chest.
        if (Lagoon.TutorialChestPositionIso is null)
            await Sail();
        else
            SkipSteps(1);
        // Whoever had sailed elsewhere by himself has now learnt how, and finds his chests without the pilot.
        if (Lagoon.TutorialChestPositionIso is null)
            return;
        await Step(Spot(Lagoon.TutorialChestPosition, ChestSize));
        await OpenChest(Lagoon.TutorialChestPosition, ChestSize);
    }

    protected override void OnSpeech()
    {
        if (SpeechIdx <= ArrowsSpeech)
            Guide.SpeakOf(new GuideTarget(Lagoon.TutorialShipPosition, (int)(ArrowsWidth * Scale), (int)(ArrowsHeight * Scale)));
        else if (SpeechIdx == FuelSpeech)
            Pulse(HuntHud?.TutorialFuelIcon);
    }

    private async Task Sail()
    {
        var arrow = Lagoon.TutorialArrowPosition;
        await Step(Spot(arrow, ArrowSize));
        await Touch(() => arrow, Left, ArrowSize);
        var tile = Lagoon.TutorialArrowPositionIso;
        new TreasureHuntClick(tile).Execute();
        // The chest that appears would lie behind the pilot's words.
        Lagoon.CenterCameraToPosition(tile.X, tile.Y);
    }
}
