/*
 * Shows the quests and stages of the hunt and lets the player sail on once a map is done. Begin
 * sets what stays the same while the window is open, and maps the listeners that call Redraw. Draw
 * sets what follows from the quests and stages. The button's look and its action both rest on
 * CanEmbark, so they follow one rule.
 */
namespace Ostrel.Game.Windows;

/// <summary>The quests of the map, the row of the hunt's maps, and the way on to the next.</summary>
public sealed class TreasureHuntProgressController : Window<TreasureHuntProgressData>
{
    [Component] private IHaveText lblTitle = null!, lblCountdown = null!, lblChestsLeft = null!;
    [Component] private ListControl lstItems = null!, lstStages = null!;
    [Component] private IHaveInteraction btnEmbark = null!;
    [Component] private Image imgBackground = null!;

    public TreasureHuntProgressController() => AddTrait(KeyboardTrait.CloseStatic());

    private static TreasureHuntQuests Quests => GameContext.TreasureHuntQuests;

    private static TreasureHuntStagesModel Stages => GameContext.TreasureHuntStages;

    /// <summary>
    /// Finished quests are not enough: a reward still to be claimed holds the stage open. In a hunt
    /// with a single stage this is false however far the quests are.
    /// </summary>
    private static bool IsStageDone => Stages.HasMultipleStages && Quests.HasAllQuestsAllLevelsFinished() && !Quests.HasClaimableQuests();

    /// <summary>
    /// A missing current stage fails the pattern as well, so true means that Stages.Current is not
    /// null.
    /// </summary>
    private static bool CanEmbark => IsStageDone && Stages.Current is { IsLast: false };

    protected override void Begin(TreasureHuntProgressData data)
    {
        PlayFx(FxKey.UiOpen);
        lblTitle.Text = data.NameLoc.Localized() + (GameContext.SessionData.IsTester ? $" ({UIText.Of(data.MapDefId)})" : "");
        CountdownOf(lblCountdown).Start(data.EndTime, style: CountdownStyle.Clock);
        imgBackground.Picture.Show(
            Thumbnail.UI, SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions)?.GetText(SettingsDefinition.TilemapEmbarkBackground));
        MapButton(btnEmbark, OnEmbarkTriggerd);
        MapListener(Quests, TreasureHuntQuestEvent.QuestUpdated, Redraw);
        MapListener(Stages, TreasureHuntStagesModelEvent.Changed, Redraw);
    }

    protected override void Draw(TreasureHuntProgressData data)
    {
        View.CurrentState = Stages.HasMultipleStages ? "STAGED" : "default";
        // A finished last stage gives EMBARK_FINISHED, as there is nowhere further to go.
        View.CurrentState = CanEmbark ? "EMBARK_ON" : IsStageDone ? "EMBARK_FINISHED" : "EMBARK_OFF";
        // Also on when there is no current stage.
        View.SetSwitch("LAST_STAGE", Stages.Current is not { IsLast: false });
        var chestsLeft = GameContext.TreasureHunt.CountChests();
        // Chests left behind matter only when the player can leave, so the hint waits for that.
        View.SetSwitch("CHESTS_LEFT", CanEmbark && chestsLeft > 0);
        View.Fill(lblChestsLeft, chestsLeft);
        lstItems.Show<TreasureHuntProgressRenderer>(Quests.Quests.ToList().KeepPlaces(lstItems.DataProvider?.Data));
        lstStages.Show<TreasureHuntStageRenderer>(Stages.All);
    }

    private void OnEmbarkTriggerd()
    {
        // Asked again at the press, since the last drawing may be out of date. It also makes the
        // null-forgiving use of Stages.Current below hold.
        if (!CanEmbark)
            return;
        new TreasureHuntLoadNextStage(Stages.Current!).Execute();
        Close();
    }
}
