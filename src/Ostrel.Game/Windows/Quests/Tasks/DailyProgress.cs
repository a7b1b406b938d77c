namespace Ostrel.Game.Windows;

/// <summary>The bar of a daily quest. A collected task counts in it only when its token has arrived.</summary>
public sealed class DailyProgress : IDisposable
{
    private const double SecondsPerTask = 0.2;

    private readonly ProgressBar _bar;
    private readonly DailyQuestTokenAnim _tokenAnim;
    private readonly Action<string> _onProgress;
    private GTweenStep? _progressTween;

    /// <param name="bar">Counts tasks.</param>
    /// <param name="token">The tokens fly to it.</param>
    /// <param name="onProgress">The bar has come to rest; it gets "3/5".</param>
    public DailyProgress(ProgressBar bar, Image token, Action<string> onProgress)
    {
        (_bar, _onProgress) = (bar, onProgress);
        _tokenAnim = new DailyQuestTokenAnim(token);
        _tokenAnim.OnAnimFinished.Add(AnimateProgressbar);
    }

    public bool IsFull => _bar.Value >= _bar.Max;

    /// <summary>What can be collected first, what is collected last.</summary>
    public static ListProvider SortTasks(QuestModel quest) =>
        ListProvider.CreateFrom(quest.Tasks.OrderBy(static task => (!task.IsCollectible, task.IsFinished, task.OrderId)));

    public void Show(QuestModel quest)
    {
        Stop();
        (_bar.Min, _bar.Max) = (0, quest.MinTasksToCollect);
        _bar.Value = quest.FinishedTaskCount;
        Report(quest.FinishedTaskCount);
    }

    public void Collect(QuestModel quest, TaskCollected task)
    {
        if (new DailyQuestTaskCollectCommand(quest.DefId, task.TaskDefId) is not { IsAllowed: true } collect)
            return;
        Fly(task.From, quest);
        collect.Execute();
    }

    /// <summary>For a task that is just about to be finished.</summary>
    public void Fly(GRectangle from, QuestModel quest) => _tokenAnim.Play(from, quest.FinishedTaskCount + 1);

    public void Stop()
    {
        _tokenAnim.Abort();
        GTween.Abort(_progressTween);
    }

    public void Dispose()
    {
        Stop();
        _tokenAnim.Dispose();
    }

    private void AnimateProgressbar(int finishedCount)
    {
        GTween.Abort(_progressTween);
        _progressTween = GTween.Create(_bar)
            .Prop<ProgressBar>(static bar => bar.Value, static (bar, value) => bar.Value = value, finishedCount, (finishedCount - _bar.Value) * SecondsPerTask)
            .OnComplete(() => Report(finishedCount));
    }

    /// <summary>A day has more tasks than its chest asks for.</summary>
    private void Report(int finishedCount) => _onProgress($"{Math.Min(finishedCount, _bar.Max)}/{_bar.Max}");
}
