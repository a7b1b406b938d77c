namespace Ostrel.Game.Models;

/// <summary>One task of a quest. The server counts its progress.</summary>
public class QuestTaskModel : IQuestTask, IDisposable
{
    public QuestTaskModel(JsonView data)
    {
        DefId = data.Int("def_id");
        OrderId = data.Int("id");
        ProgressType = data.Text("progress_type") ?? "";
        ObjectId = data.Int("object_id");
        Progress = data.Int("progress");
        RequiredProgress = data.Int("required_progress");
        IsProgressive = data.Flag("is_progressive");
    }

    /// <summary>A task that is over before it is listed.</summary>
    protected QuestTaskModel(string progressType)
    {
        ProgressType = progressType;
        OrderId = Progress = RequiredProgress = 1;
        IsFinished = true;
    }

    public int DefId { get; }

    /// <summary>Its place among the tasks of its quest.</summary>
    public int OrderId { get; }

    public string ProgressType { get; }

    public int ObjectId { get; }

    public int Progress { get; private set; }

    public int RequiredProgress { get; }

    /// <summary>Its row shows how much of the goal is done.</summary>
    public bool IsProgressive { get; }

    /// <summary>It has been collected, or need not be.</summary>
    public bool IsFinished { get; private set; }

    public bool IsReached => Progress >= RequiredProgress;

    public bool IsCollectible => IsReached && !IsFinished;

    public UISignal0 OnUpdate { get; } = new();

    public void UpdateProgres(int value)
    {
        Progress = value;
        OnUpdate.Dispatch();
    }

    public virtual void SetIsFinished(bool value, bool dispatch = true)
    {
        IsFinished = value;
        if (dispatch)
            OnUpdate.Dispatch();
    }

    public void Dispose() => OnUpdate.RemoveAll();
}
