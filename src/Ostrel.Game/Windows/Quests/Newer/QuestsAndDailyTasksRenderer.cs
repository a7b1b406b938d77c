namespace Ostrel.Game.Windows;

/// <summary>Once the task is done, the layout puts a token or a tick in the place of its picture.</summary>
public sealed class QuestsAndDailyTasksRenderer : QuestTaskRow
{
    protected override IBaseControl Token => ImgBackRef;

    protected override bool ShowsPicture(QuestTaskModel task) => !task.IsFinished && !task.IsCollectible;
}
