/*
 * Joins the story half and the day half in one window and keeps at most one of their reward
 * tooltips open. Start makes one shared signal, hosts both halves with it and then gives each the
 * same quests model. A half that opens its tooltip sends its quest type through the signal, and
 * the window answers by closing the tooltip of the other half.
 */
namespace Ostrel.Game.Windows;

/// <summary>The older quest window: the story and the day side by side.</summary>
public sealed class Quests : BaseViewController
{
    private readonly StoryQuestController _story = new();
    private readonly DailyQuestController _daily = new();

    [Component] private NestedView nvStoryQuest = null!, nvDailyQuest = null!;

    public Quests() => AddTrait(KeyboardTrait.CloseStatic());

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        var tooltipSignal = new UISignal1<object?>();
        MapSignal(tooltipSignal, OnTooltipSignalTriggered);
        Own(_story.Host(nvStoryQuest, tooltipSignal));
        Own(_daily.Host(nvDailyQuest, tooltipSignal));
        _story.SetData(GameContext.Quests);
        _daily.SetData(GameContext.Quests);
        MapPanel(() => _story.IsInfoShown, _story.HideInfo);
        MapPanel(() => _story.IsTooltipShown, _story.HideTooltip);
        MapPanel(() => _daily.IsTooltipShown, _daily.HideTooltip);
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    /// <summary>
    /// The type names the half that has just opened its tooltip, so the choice is crossed: Daily
    /// hides the tooltip of the story.
    /// </summary>
    private void OnTooltipSignalTriggered(object? type) => (type is QuestModel.Daily ? (QuestPanel)_story : _daily).HideTooltip();
}
