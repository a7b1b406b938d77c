namespace Ostrel.Game.Windows;

/// <summary>It has a token of its own beside the picture.</summary>
public sealed class QuestsWindowRenderer : QuestTaskRow
{
    [Component] private Image imgToken = null!;

    protected override IBaseControl Token => imgToken;

    protected override bool ShowsPicture(QuestTaskModel task) => !task.IsFinished;
}
