namespace Ostrel.Game.Windows;

/// <summary>One half of the older quest window: a quest with its tasks and its chest. It tells the window when its tooltip opens.</summary>
/// <param name="type">Of its quests.</param>
public abstract class QuestPanel(string type) : Row<QuestsModel>
{
    [Component] private Label lblUnlock = null!;
    [Component] private Image imgChest = null!;
    [Component] private Button btnCollect = null!, btnChestInfo = null!;
    [Component] private NestedView nvRewardTooltip = null!;

    private QuestsRewardTooltip _tooltip = null!;

    protected QuestModel? CurrentQuest { get; private set; }

    public bool IsTooltipShown => _tooltip is { IsShown: true };

    public void HideTooltip() => _tooltip.Hide();

    protected override void Begin(QuestsModel quests)
    {
        _tooltip = Own(new QuestsRewardTooltip(nvRewardTooltip));
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnChestInfo, OnBtnChestTriggered);
        MapSignal(quests.OnUpdate, OnUpdateQuests);
    }

    protected sealed override void Draw(QuestsModel quests)
    {
        if (CurrentQuest is not null)
            UnmapSignal(CurrentQuest.OnUpdate, OnUpdate);
        CurrentQuest = quests.GetQuestByType(type, onlyActive: false);
        HideTooltip();
        Show(quests, CurrentQuest);
    }

    protected abstract void Show(QuestsModel quests, QuestModel? quest);

    /// <summary>The quest that is shown has changed.</summary>
    protected abstract void OnUpdate();

    protected virtual void OnUpdateQuests(int code)
    {
        if (code is QuestsModel.Added or QuestsModel.Confirm)
            Redraw();
    }

    protected void ShowQuest(QuestModel quest)
    {
        UpdateChest(quest, quest.IsCollectable);
        if (!quest.Seen)
            new MarkQuestSeenCommand(quest.DefId).Execute();
        _tooltip.SetView(quest.Rewards);
        MapSignal(quest.OnUpdate, OnUpdate);
    }

    protected void UpdateChest(QuestModel quest, bool isOpen)
    {
        View.CurrentState = quest.RewardTaken ? "COLLECTED" : isOpen ? "COLLECTABLE" : "UNLOCKED";
        imgChest.Picture.ShowChest(quest.RewardChestId, isOpen || quest.RewardTaken);
    }

    /// <summary>True when the panel now says at which level it opens. With a level that the player has, it stays as it is until the quest comes.</summary>
    protected bool ShowNoQuest(bool isUnavailable, int level)
    {
        if (isUnavailable)
            View.CurrentState = "UNAVAILABLE";
        if (isUnavailable || GameContext.PlayerModel.Level >= level)
            return false;
        View.ChangeStateToDefault();
        View.Fill(lblUnlock, level);
        return true;
    }

    private void OnBtnCollect()
    {
        if (CurrentQuest is { CanBeFinished: true })
            GameContext.UI.Show(UIView.QuestsRewardCollect, UILayerType.Popup, CurrentQuest);
    }

    private void OnBtnChestTriggered()
    {
        if (_tooltip.IsShown)
        {
            HideTooltip();
            return;
        }
        _tooltip.Show();
        Tell(type);
    }
}
