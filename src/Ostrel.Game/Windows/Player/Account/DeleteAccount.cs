/*
 * Leads the player through three steps to a request for deletion, holding the current step in the
 * view's state and the reason in a toggle group. Continue and back move between the steps, and
 * delete sends the chosen reason to the server. The answer is recognised by the deletion time it
 * carries, and that time is handed to the window that counts down to it.
 */
namespace Ostrel.Game.Windows;

/// <summary>The wish to have the account deleted, in three steps: what it means, why, and whether really.</summary>
public sealed class DeleteAccount : BaseViewController
{
    private const string StepOne = "STEP_ONE";
    private const string StepTwo = "STEP_TWO";
    private const string StepThree = "STEP_THREE";

    private ToggleGroup _toggleGroup = null!;

    [Component] private ToggleButton btnOne = null!, btnTwo = null!, btnThree = null!, btnFour = null!;
    [Component] private Button btnBack = null!, btnContinue = null!, btnDelete = null!;

    public DeleteAccount()
    {
        AddTrait(new LegalButtonsTrait());
        AddTrait(new LanguageButtonTrait());
        AddTrait(KeyboardTrait.CloseStatic());
    }

    /// <summary>0 while none is chosen.</summary>
    private int ReasonID => _toggleGroup.Index + 1;

    public override void Start()
    {
        base.Start();
        _toggleGroup = Own(ToggleGroup.Of(btnOne, btnTwo, btnThree, btnFour));
        MapSignal(_toggleGroup.OnSelectedChanged, _ => UpdateOptionChoosed());
        MapWayBack(btnBack, OnBtnBack);
        MapButton(btnContinue, OnBtnContinue);
        MapRefusal(btnContinue, () => TextHint.ShowBelow(btnContinue, "GONE_WHY"));
        MapButton(btnDelete, OnBtnDelete);
        View.CurrentState = StepOne;
    }

    /// <summary>
    /// Runs however the window is closed and brings the settings back, if they are still there.
    /// </summary>
    protected override void OnClosing() => (GameContext.UI.ControllerFor(UIView.GameSettings) as GameSettings)?.Visible = true;

    /// <summary>
    /// Index counts from 0, so the second button gives reason 2, and no choice gives 0.
    /// </summary>
    private void UpdateOptionChoosed() => View.CurrentState = ReasonID > 0 ? "OPTION_CHOSED" : "OPTION_NOT_CHOSED";

    /// <summary>
    /// The toggle group keeps its choice when the player steps back and forth, so the option state
    /// is worked out again on each entry.
    /// </summary>
    private void ShowReasons()
    {
        View.CurrentState = StepTwo;
        UpdateOptionChoosed();
    }

    private void OnBtnBack()
    {
        // Anything beyond step two goes back to the reasons, with the earlier choice kept.
        if (View.IsCurrentState(StepOne))
            Close();
        else if (View.IsCurrentState(StepTwo))
            View.CurrentState = StepOne;
        else
            ShowReasons();
    }

    private void OnBtnContinue()
    {
        if (View.IsCurrentState(StepOne))
            ShowReasons();
        else
            View.CurrentState = StepThree;
    }

    private void OnBtnDelete()
    {
        // The listener is added before the task, so the answer cannot be missed.
        View.CurrentState = "WAITING";
        // Not mapped: who closes the window while he waits must still learn that his city will go.
        GameContext.CommunicationStack.AddEventListener(CommunicationStackEvent.ResponseRecieved, OnResponseRecieved);
        GameContext.CommunicationStack.AddTask(new DeleteAccountTask { ReasonId = ReasonID });
    }

    private void OnResponseRecieved(CommunicationStackEvent response)
    {
        const string time = "delete_will_occure_at";
        // Every response of the stack passes through here. One without a deletion time belongs to
        // something else, and listening goes on.
        if (new JsonView(response.Data).Object("push")?.Object("pending_deletion") is not { } deletion || !deletion.Has(time))
            return;
        // The window does not own this listener, so it has to be removed by hand, or later
        // responses would be handled as well.
        GameContext.CommunicationStack.RemoveEventListener(CommunicationStackEvent.ResponseRecieved, OnResponseRecieved);
        Close();
        if (!GameContext.UI.IsAnyShown(UIView.DeleteAccountAnouncement))
            GameContext.UI.Show(UIView.DeleteAccountAnouncement, UILayerType.MaxLayer, deletion.Int(time));
    }
}
