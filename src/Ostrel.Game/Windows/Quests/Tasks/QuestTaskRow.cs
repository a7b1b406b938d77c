namespace Ostrel.Game.Windows;

/// <summary>What a row tells its window when the player collects its task.</summary>
/// <param name="From">Where the token sets out.</param>
/// <param name="TaskDefId">Of the task in the window's quest.</param>
public sealed record TaskCollected(GRectangle From, int TaskDefId);

/// <summary>One task in either quest window.</summary>
public abstract class QuestTaskRow : Row<QuestTaskModel>, IQuestTaskRenderer
{
    private readonly QuestsWindowLocalizationTool _locaTool;
    private readonly QuestsWindowImageTool _imageTool;

    [Component] private BoundsImage imgBack = null!, imgFront = null!;
    [Component] private Label lblTask = null!, lblProgress = null!, lblDefId = null!;
    [Component] private Button btnCollect = null!, btnWay = null!;
    [Component] private ProgressBar? pbTask;

    private ShakeRotationAnim _shakeAnim = null!;

    protected QuestTaskRow() => (_locaTool, _imageTool) = (new(this), new(this));

    public Image ImgBackRef => imgBack;

    public Image ImgFrontRef => imgFront;

    /// <summary>It waves while the task can be collected, and a copy of it flies to the bar.</summary>
    protected abstract IBaseControl Token { get; }

    public void SetText(string mainPart, string? extPart) => lblTask.Text = extPart is null ? mainPart : $"{mainPart} {extPart}";

    /// <summary>These rows look the same for captains of every rarity.</summary>
    public void SetState(string name)
    {
    }

    protected abstract bool ShowsPicture(QuestTaskModel task);

    protected override void Begin(QuestTaskModel task)
    {
        _shakeAnim = Own(DailyQuestTokenAnim.Waving(Token));
        MapSignal(task.OnUpdate, Redraw);
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnWay, () =>
        {
            PlayFx(FxKey.UiClicked);
            QuestTaskWay.Of(Item)?.Invoke();
        });
        MapTrigger(ShowWay, 1, repeat: true);
        _locaTool.Update(task);
        lblDefId.Visible = GameContext.SessionData.IsTester;
        lblDefId.Text = $"{task.DefId}";
    }

    protected override void Draw(QuestTaskModel task)
    {
        View.ChangeStateToDefault();
        if (ShowsPicture(task))
            _imageTool.Update(task);
        else
            _imageTool.Cleanup();
        ShowWay();
        if (task.IsReached)
            View.CurrentState = task.IsFinished ? "FINISHED" : "COLLECTABLE";
        if (task.IsCollectible)
            _shakeAnim.Play();
        else
            _shakeAnim.Dispose();

        var (shown, needed) = task.IsProgressive ? (task.Progress, task.RequiredProgress) : (task.IsReached ? 1 : 0, 1);
        lblProgress.Text = $"{Utils.FormatNumber(shown)}/{Utils.FormatNumber(needed)}";
        pbTask?.Value = pbTask.Max * shown / Math.Max(1, needed);
    }

    /// <summary>A wreck comes and goes while the list is open.</summary>
    private void ShowWay() => View.SetSwitch("WAY", !Item.IsReached && QuestTaskWay.Of(Item) is not null);

    private void OnBtnCollect()
    {
        if (!Item.IsCollectible)
            return;
        _shakeAnim.Dispose();
        Tell(new TaskCollected(DailyQuestTokenAnim.PlaceOf(Token), Item.DefId));
    }
}
