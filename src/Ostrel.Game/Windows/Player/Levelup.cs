namespace Ostrel.Game.Windows;

/// <summary>
/// Congratulates on each new level, one after the other. It takes the levels that wait when it opens, and those that come while
/// it is open. Their rewards are booked as it takes them, so nothing depends on the player's click.
/// </summary>
public sealed class Levelup : BaseViewController
{
    private readonly Queue<LevelupDTO> _levelupData = [];

    [Component] private Label lblLevel = null!, lblText = null!;
    [Component] private ListControl lstLevelUpRewards = null!;
    [Component] private Button btnShare = null!;

    public Levelup() => AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(HandleLevelup));

    public static int WindowCount => GameContext.UI.CountViews(UIView.LevelUp);

    public override void Start()
    {
        base.Start();
        var pending = GameContext.ModelsController.PendingLevelups;
        // A window that had to wait may find its levels shown already.
        if (WindowCount > 1 || pending.Count == 0)
        {
            Close();
            return;
        }
        PlayFx(FxKey.LevelUp);
        MapButton(btnShare, OnBtnShare);
        while (pending.TryDequeue(out var levelup))
            AddLevelData(levelup);
        ShowNextLevelup();
    }

    public void AddLevelData(LevelupDTO levelup)
    {
        _levelupData.Enqueue(levelup);
        new ClaimLevelupCommand(levelup).Execute();
    }

    private static void MarkNewShips(int level)
    {
        foreach (var ship in DTOUtil.GetShipDTO())
        {
            if (ship.Definition is { EventId: not 0 } || (ship.Definition.PlayerLevel == level && !ship.Definition.Hide))
                GameContext.NotificationModel.CreateNotification(ship.Definition);
        }
    }

    private void ShowNextLevelup()
    {
        var levelup = _levelupData.Peek();
        lblLevel.Text = UIText.Of(levelup.CurrentLevel);
        lblText.Text = GameContext.PlayerModel.GetDefinitionForLevel(levelup.CurrentLevel)?.TextLoc.Localized() ?? "";
        lstLevelUpRewards.Show<LevelupReward>(levelup.Rewards);
        MarkNewShips(levelup.CurrentLevel);
    }

    private void OnBtnShare()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.FacebookService.PostLevelUp(_levelupData.Peek().CurrentLevel);
        HandleLevelup();
    }

    private void HandleLevelup()
    {
        _levelupData.Dequeue();
        PlayFx(_levelupData.Count == 0 ? FxKey.UiClose : FxKey.UiClicked);
        if (_levelupData.Count == 0)
            Close();
        else
            ShowNextLevelup();
    }
}
