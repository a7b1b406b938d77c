namespace Ostrel.Game.Windows;

/// <summary>One chapter on the track of the story.</summary>
public sealed class QuestsAndDailyTasksStageRenderer : Row<QuestDefinition>
{
    /// <summary>The present chapter stands in the middle, with so many on either side.</summary>
    public const int Neighbours = 2;

    [Component] private BoundsImage imgChest = null!;
    [Component] private Label lblStage = null!;

    protected override void Draw(QuestDefinition chapter)
    {
        View.CurrentState = $"{Index + 1}";
        View.Fill(lblStage, chapter.StageNumber);
        imgChest.Picture.ShowChest(chapter.RewardChestId, isOpen: Index <= Neighbours);
    }

    protected override void DrawEmpty() => View.CurrentState = "INVISIBLE";
}
