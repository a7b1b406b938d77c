/*
 * Derives a chest's state from its Index and the treasure's progress, draws it, and sends it to
 * the window when a button is tapped. State is computed anew at each read, so a tap uses the
 * present state and not the one last drawn. LostTreasure compares what it receives with the public
 * constants.
 */
namespace Ostrel.Game.Windows;

/// <summary>One chest of the treasure that is the list's context. Its buttons tell the window the state that it is in.</summary>
public sealed class LostTreasureRenderer : Row<LostTreasureChestDefinition>
{
    public const string Unlock = "UNLOCK";
    public const string Collect = "COLLECT";

    private const string Counting = "COUNTDOWN";
    private const string Collected = "COLLECTED";

    [Component] private Image imgChest = null!;
    [Component] private Button btnUnlock = null!, btnCollect = null!, btnLocked = null!;
    [Component] private Label lblNo = null!, lblTime = null!;

    private LostTreasureModel Treasure => (LostTreasureModel)Context!;

    /// <summary>
    /// With two claimed, indexes 0 and 1 are COLLECTED and 3 is LOCKED; only index 2 reaches the
    /// tests of time.
    /// </summary>
    private string State =>
        Index > Treasure.ClaimedChests ? "LOCKED"
        : Index < Treasure.ClaimedChests ? Collected
        : Treasure.CanBeOpened(GameContext.SynchronizedTime.Timestamp) ? Collect
        : Treasure.UnlockStarted == 0 ? Unlock
        : Counting;

    protected override void Begin(LostTreasureChestDefinition chest)
    {
        MapButton(btnUnlock, OnBtnTriggered);
        MapButton(btnCollect, OnBtnTriggered);
        MapButton(btnLocked, () => TextHint.Explain(btnLocked, "LOCK_CHEST".Localized()));
        MapListener(Treasure, LostTreasureModelEvent.StateChange, Redraw);
    }

    protected override void Draw(LostTreasureChestDefinition chest)
    {
        var state = View.CurrentState = State;
        lblNo.Text = $"{Index + 1}";
        imgChest.Picture.ShowChest(chest.Thumbnail, isOpen: state == Collected);
        // Redraw is the countdown's callback, so the state is evaluated again without a
        // StateChange from the model.
        if (state == Counting)
            CountdownOf(lblTime).Start(Treasure.UnlockStarted + chest.UnlockTime, Redraw, CountdownStyle.Clock);
    }

    private void OnBtnTriggered()
    {
        if (State == Collect)
            PlayFx(FxKey.ChestTake);
        Tell(State);
    }
}
