/*
 * Puts the consent question to the player and hands the answer to the callback. The constructor
 * wires the buttons. Yes goes straight to Answer, and so does No unless a refusal has to be
 * confirmed; then No only switches the view to CONFIRMATION, where btnConfirm refuses and
 * btnCancel leads back to QUESTION.
 */
namespace Ostrel.Game.PreGame;

/// <summary>Asks the player once whether his data may be processed.</summary>
public sealed class GDPRScreen : OuterUIScreen
{
    private readonly bool _confirmation;
    private Action<bool>? _callback;

    [Component]
    private Button? btnYes;

    [Component]
    private Button? btnNo;

    [Component]
    private Button? btnConfirm;

    [Component]
    private Button? btnCancel;

    [Component]
    private Button? btnEula;

    [Component]
    private Button? btnPrivacy;

    /// <param name="callback">Gets the answer: true for consent.</param>
    /// <param name="later">The player may decide another time.</param>
    /// <param name="confirmation">A refusal has to be confirmed.</param>
    public GDPRScreen(Action<bool> callback, bool later, bool confirmation)
        : base("gdprNew")
    {
        // Without a view nothing is wired and the callback is not even stored, so no answer will
        // come.
        if (View is null)
            return;
        _callback = callback;
        _confirmation = confirmation;
        View.CurrentState = later ? "LATER_ENABLED" : "LATER_DISABLED";
        btnYes?.OnTriggered.Add(() => Answer(true));
        btnNo?.OnTriggered.Add(OnBtnNo);
        btnConfirm?.OnTriggered.Add(() => Answer(false));
        btnCancel?.OnTriggered.Add(() => View.CurrentState = "QUESTION");
        WebPages.Link(btnEula, AppConfig.EulaURL, OuterUI.Language);
        WebPages.Link(btnPrivacy, AppConfig.PrivacyURL, OuterUI.Language);
    }

    public override void Dispose()
    {
        _callback = null;
        base.Dispose();
    }

    private void OnBtnNo()
    {
        if (_confirmation)
            View!.CurrentState = "CONFIRMATION";
        else
            Answer(false);
    }

    private void Answer(bool yes)
    {
        // The answer goes out before Dispose, which clears the callback; a further press would
        // find null and report nothing.
        _callback?.Invoke(yes);
        Dispose();
    }
}
