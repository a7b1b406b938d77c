/*
 * Draw asks the window for the slot's active challenge, has ChallengeViewStateCalculator name its
 * state, and turns that state into layout states through SlotLook. The same state then picks the
 * text and progress in DrawStanding. Clicks go back to the window, except on a locked card, where
 * OnLocked reads the reason from the states that Draw left in the view.
 */
using static Ostrel.Game.Windows.ChallengeViewState;

namespace Ostrel.Game.Windows;

/// <summary>The card of a slot: its challenge, how long that runs, and how the player stands in it.</summary>
public sealed class ChallengeSlotRenderer : Row<IChallengeSlotData>
{
    [Component] private IHaveText lblIndex = null!, lblName = null!, lblTimeLimit = null!, lblInfo = null!, lblTotalPoints = null!;
    [Component] private Button btnOpen = null!, btnLocked = null!;
    [Component] private IHaveInteraction? btnDetail;
    [Component] private Image imgBackground = null!;
    [Component] private ProgressBar pbPoints = null!;

    public Button BtnOpen => btnOpen;

    /// <summary>
    /// HasItem is asked first because Item can only be used on a row that has one. An empty row or
    /// a slot without a challenge gives false.
    /// </summary>
    public bool IsTutorialChallenge => HasItem && Window.GetActiveChallengeInSlot(Item)?.Type == ChallengeType.Tutorial;

    /// <summary>
    /// The list that shows these rows must set a context that implements IChallengesDelegate, or
    /// the cast throws.
    /// </summary>
    private IChallengesDelegate Window => (IChallengesDelegate)Context!;

    protected override void Begin(IChallengeSlotData slot)
    {
        MapButton(btnOpen, OnBtnOpen);
        MapButton(btnDetail, OnBtnOpen);
        MapButton(btnLocked, OnLocked);
    }

    protected override void Draw(IChallengeSlotData slot)
    {
        // With no active challenge the card keeps whatever it showed before.
        if (Window.GetActiveChallengeInSlot(slot) is not { } challenge)
            return;
        var state = ChallengeViewStateCalculator.CalculateSlotState(slot, challenge, Window, GameContext.SynchronizedTime.Timestamp);
        var look = SlotLook.Of(state);
        look.Apply(View, challenge.IsTimeLimited);
        View.SetSwitch("NOTIFICATION", Window.HasNotification(slot.DefId));
        View.CurrentState = "DEBUG_OFF";
        lblName.Text = ChallengeTexts.TitleOf(challenge);
        // Index counts from 0, the label from 1.
        lblIndex.Text = UIText.Of(Index + 1);
        imgBackground.Picture.Show(Thumbnail.UI, challenge.BackgroundTexture);
        // When the time is up, Redraw works out the state anew. A personal challenge that was
        // locked until its start can then turn to PersonalNoProgress, and the countdown goes on to
        // the end time.
        CountdownOf(lblTimeLimit).Start(look.CountsToStart ? challenge.StartTime : challenge.EndTime, onOver: Redraw);
        DrawStanding(state, slot, challenge);
    }

    private void DrawStanding(ChallengeViewState state, IChallengeSlotData slot, ChallengeData challenge)
    {
        var own = challenge.Player;
        switch (state)
        {
            case TutorialInProgress or TutorialClaimable or PersonalInProgress or PersonalClaimable:
                ChallengeTexts.ShowProgress(View, challenge, pbPoints, lblInfo, lblTotalPoints);
                break;
            case PersonalPlayerLevelLocked or GroupPlayerLevelLocked:
                // The text is looked up for the level-locked state, with the needed level as its
                // argument.
                View.UpdateLocalizedPropertyWithState(lblInfo, "text", [slot.FromPlayerLevel], SlotLook.LevelLocked);
                break;
            case GroupInProgress:
                View.Fill(lblInfo, ChallengeTexts.Result(own.Rank, own.TopPercents));
                break;
            case LeaderboardInProgress:
                View.Fill(lblInfo, ChallengeTexts.Place(own.Rank));
                break;
            // Clears the line, which might otherwise still hold the text of an earlier state.
            default:
                lblInfo.Text = "";
                break;
        }
    }

    private void OnBtnOpen() => Window.OpenSlot(Item);

    /// <summary>
    /// Depends on the state names that SlotLook applies, so a renamed state must change here too. A
    /// missing tutorial leads to the tutorial slot, a low level is explained with the level needed.
    /// Of the rest, FUTURE_LOCKED gives TASK_SOON, FUTURE_COOLDOWN gives TASK_PAUSE, and any other
    /// lock, such as FUTURE_REWARDING, gives TASK_COUNTING.
    /// </summary>
    private void OnLocked()
    {
        if (View.IsCurrentState("TUTORIAL_LOCKED"))
            Window.OpenTutorialSlot();
        else if (View.IsCurrentState(SlotLook.LevelLocked))
            TextHint.ExplainLevel(btnLocked, Item.FromPlayerLevel);
        else
            TextHint.Explain(btnLocked, (View.IsCurrentState("FUTURE_LOCKED") ? "TASK_SOON" : View.IsCurrentState("FUTURE_COOLDOWN") ? "TASK_PAUSE" : "TASK_COUNTING").Localized());
    }
}
