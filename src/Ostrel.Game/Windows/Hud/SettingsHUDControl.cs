/*
 * Opens the settings and the news, shows how many news there are, and switches the view between
 * two states for waiting and no waiting tasks. The news count follows an event of the player
 * model, while the waiting tasks are looked up by a repeating trigger.
 */
namespace Ostrel.Game.Windows;

/// <summary>The display's corner: settings, news, and the sign that actions are still on their way to the server.</summary>
public sealed class SettingsHUDControl : HudTrait
{
    private const string SyncOnState = "SYNC_ON";
    private const string SyncOffState = "SYNC_OFF";
    private const double SecondsBetweenLooks = 0.4;

    [Component] private Button btnSettings = null!, btnNews = null!, newsCounter = null!;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.PlayerModel, PlayerModelEvent.NewsCountChanged, _ => UpdateNewsCount());
        MapButton(btnSettings, OnBtnSettings);
        MapButton(btnNews, OnNews);
        MapButton(newsCounter, OnNews);
        MapTrigger(UpdateSaveButton, SecondsBetweenLooks, repeat: true);
        // The event tells of changes only, so the count that is already there is drawn once here.
        UpdateNewsCount();
    }

    private static void OnNews() => GameContext.AppService.OpenNews();

    private static void OnBtnSettings()
    {
        PlayFx(FxKey.UiOpen);
        GameContext.UI.Show(UIView.GameSettings, UILayerType.Window, null);
    }

    private void UpdateNewsCount()
    {
        var count = GameContext.PlayerModel.NewsCount;
        // At zero the counter disappears, and with it the second way to the news; btnNews stays.
        newsCounter.Visible = count > 0;
        newsCounter.Text = UIText.Of(count);
    }

    private void UpdateSaveButton()
    {
        var state = GameContext.CommunicationStack.TasksWaitingCount > 0 ? SyncOnState : SyncOffState;
        // The look repeats every 0.4 seconds, so the state is set only when it differs from the
        // current one.
        if (!View.IsCurrentState(state))
            View.CurrentState = state;
    }
}
