/*
 * Handles the forms for e-mail accounts as states of one view that share the same input fields.
 * OpenForm switches the form and focuses the first empty field. Sending goes to LoginScreen for
 * signing in and registering, and to VelmoraAIR.Reset for a forgotten password. A registration or
 * reset locks the panel first, and its failure comes back through OnError, which shows the message
 * and unlocks. _beforeError remembers where a message has to lead back to.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The panel of e-mail accounts: signing in, a new account, a forgotten password.</summary>
internal class LoginSignIn(LoginScreenController? controller) : LoginViewController(controller)
{
    private const int WarningColor = 0xff0000;
    private const string SignIn = "SIGN_IN";
    private const string Registration = "REGISTER";
    private const string ForgottenPassword = "FORGOTTEN_PASSWORD";
    private const string Error = "ERROR";

    private static readonly Logger Log = Logger.Of<LoginSignIn>();

    /// <summary>
    /// The state to which btnErrorBack and the back key return from a message. SetError leaves it
    /// alone while a message is showing; otherwise it would become ERROR itself and the way back
    /// would lead to the message again.
    /// </summary>
    private string _beforeError = SignIn;
    private int _defaultMailColor;

    [Component]
    private UIGroup grpEmail = null!;

    [Component]
    private UIGroup grpForgotten = null!;

    [Component]
    private UIGroup grpPassword = null!;

    [Component]
    private UIGroup grpPasswordAgain = null!;

    [Component]
    private DevariTextInput tiEmail = null!;

    [Component]
    private DevariTextInput tiPassword = null!;

    [Component]
    private DevariTextInput tiPasswordAgain = null!;

    [Component]
    private ToggleButton btnEulaOk = null!;

    [Component]
    private Button btnEulaInfo = null!;

    [Component]
    private Button btnBack = null!;

    [Component]
    private Button btnErrorBack = null!;

    [Component]
    private Button btnPlay = null!;

    [Component]
    private Button btnRegister = null!;

    [Component]
    private Button btnSendRegister = null!;

    [Component]
    private Button btnPasswordReset = null!;

    [Component]
    private Button btnSend = null!;

    [Component]
    private IHaveText lblErrorText = null!;

    [Component]
    private Label lblWrongEmail = null!;

    /// <summary>A request is under way.</summary>
    public bool IsLocked => View!.IsCurrentState(LoginScreen.Locked);

    protected string Email => tiEmail.Text ?? "";

    protected string Password => tiPassword.Text ?? "";

    public override void Start()
    {
        base.Start();
        // Has to be read before HideWarning, which writes this value back into the field; the
        // other way round the text would get colour 0.
        _defaultMailColor = tiEmail.TextColor;
        HideWarning();
        btnEulaOk.Selected = false;
        MapField(grpEmail, tiEmail);
        MapField(grpPassword, tiPassword);
        MapField(grpPasswordAgain, tiPasswordAgain);
        MapSignal(tiEmail.OnChange, OnEmailChange);
        WebPages.Link(btnEulaInfo, AppConfig.EulaURL, OuterUI.Language);
        MapButton(btnBack, OnBtnBack);
        MapButton(btnErrorBack, () => OpenForm(_beforeError));
        MapButton(btnPlay, OnBtnPlay);
        MapButton(btnRegister, () => OpenForm(Registration));
        MapButton(btnPasswordReset, () => OpenForm(ForgottenPassword));
        grpForgotten.Visible = AppConfig.HasMail;
        MapButton(btnSendRegister, OnSendRegistration);
        MapButton(btnSend, OnForgottenSend);
        // Comes after MapField, so that the focus set here can also mark the box around the field.
        OpenForm(SignIn);
    }

    public override void Stop()
    {
        // The handlers set in OnForgottenSend refer to this panel, so the reset ends together with
        // it.
        VelmoraAIR.Reset.Dispose();
        base.Stop();
    }

    public override void GoOn()
    {
        // With every needed field filled in, the focus goes to the password.
        if (!FocusEmptyField())
            tiPassword.Focused = true;
    }

    public override void GoBack()
    {
        // While a request is under way the key does nothing.
        if (!IsLocked)
            OnBtnBack();
    }

    /// <summary>Back from the first form.</summary>
    protected virtual void Leave() => Controller.OpenStart();

    private void OnBtnBack()
    {
        // One step back at a time: SIGN_IN leaves the panel, ERROR returns to the state before the
        // message, and the others, such as REGISTER, return to SIGN_IN. The warning is cleared on
        // that last way because the forms share the address field.
        if (View!.IsCurrentState(SignIn))
        {
            Leave();
        }
        else if (View.IsCurrentState(Error))
        {
            OpenForm(_beforeError);
        }
        else
        {
            HideWarning();
            OpenForm(SignIn);
        }
    }

    /// <summary>
    /// A subclass that passes a null controller must override this as well as Leave and Register,
    /// since all three reach through the controller.
    /// </summary>
    protected virtual void OnBtnPlay() => LoginScreen.PortalLogin(Email, Password);

    /// <summary>The form is in order and the panel locked.</summary>
    protected virtual void Register() => LoginScreen.Register(Email, Password, OnError);

    protected void Lock() => View!.CurrentState = LoginScreen.Locked;

    protected void Unlock() => View!.CurrentState = LoginScreen.Unlocked;

    protected void OnError(GameError error)
    {
        GameContext.AppService.WatchOn();
        // A network failure gets a text of the game's own and is not logged; any other error is
        // logged and shown with its own message.
        var isOffline = error.Id == GameError.NetworkFailure;
        if (!isOffline)
            Log.Warn("{0}", error.Message);
        SetError(isOffline ? GameContext.Localization.GetValue("SPCLMA016") : error.Message);
        Unlock();
    }

    /// <summary>The box around a line belongs to it: it takes the press beside the text, and shows where the typing goes.</summary>
    private void MapField(UIGroup box, DevariTextInput input)
    {
        MapSignal(box.Interaction.OnMouseDown, () => input.Focused = true);
        MapSignal(input.OnFocus, focused => box.InternalState?.SetState(focused ? ControlStates.Selected : ControlStates.Unselected));
        MapSignal(input.OnEnter, OnEnter);
    }

    private void OpenForm(string state)
    {
        View!.CurrentState = state;
        FocusEmptyField();
    }

    /// <summary>
    /// Focuses the first empty field that the current form needs and returns true if there was one.
    /// The address always counts, the password everywhere but in FORGOTTEN_PASSWORD, the repeated
    /// password only in REGISTER. With an address and no password, SIGN_IN focuses tiPassword and
    /// FORGOTTEN_PASSWORD returns false.
    /// </summary>
    private bool FocusEmptyField()
    {
        var empty = string.IsNullOrEmpty(tiEmail.Text) ? tiEmail
            : View!.IsCurrentState(ForgottenPassword) ? null
            : string.IsNullOrEmpty(tiPassword.Text) ? tiPassword
            : View.IsCurrentState(Registration) && string.IsNullOrEmpty(tiPasswordAgain.Text) ? tiPasswordAgain
            : null;
        empty?.Focused = true;
        return empty is not null;
    }

    /// <summary>Enter goes on to what is missing, and sends a form that is filled in.</summary>
    private void OnEnter()
    {
        // The lock is asked first because FocusEmptyField moves the focus as it looks. When it
        // finds a gap, nothing is sent yet.
        if (IsLocked || FocusEmptyField())
            return;
        if (View!.IsCurrentState(Registration))
            OnSendRegistration();
        else if (View.IsCurrentState(ForgottenPassword))
            OnForgottenSend();
        else if (View.IsCurrentState(SignIn))
            OnBtnPlay();
    }

    /// <summary>
    /// Not a mere test: it also shows or hides the warning to match its result.
    /// </summary>
    private bool CheckValidEmail()
    {
        if (Utils.ValidMail(Email))
        {
            HideWarning();
            return true;
        }
        lblWrongEmail.Visible = true;
        tiEmail.TextColor = WarningColor;
        return false;
    }

    private void HideWarning()
    {
        lblWrongEmail.Visible = false;
        tiEmail.TextColor = _defaultMailColor;
    }

    /// <summary>A warning goes as soon as the address is right.</summary>
    private void OnEmailChange()
    {
        // Checks only while the warning is showing, so an address still being typed is not marked
        // as wrong before it was sent.
        if (lblWrongEmail.Visible)
            CheckValidEmail();
    }

    private void OnSendRegistration()
    {
        if (!CheckValidEmail())
            return;
        // Only the first problem is reported, in this order. An unticked box with an empty
        // password gives SPML027; a ticked box with "abc" and "abd" gives SPML026.
        var problem = !btnEulaOk.Selected ? "SPML027"
            : Password.Length == 0 ? "SPML024"
            : tiPasswordAgain.Text != Password ? "SPML026"
            : null;
        if (problem is not null)
        {
            SetError(GameContext.Localization.GetValue(problem));
            return;
        }
        // Locks before sending, because a failure unlocks through OnError; an answer that came at
        // once would otherwise be followed by a lock that nobody lifts.
        Lock();
        Register();
    }

    private void OnForgottenSend()
    {
        Lock();
        // Both handlers are in place before the request starts, and either of them lifts the lock.
        VelmoraAIR.Reset.OnSuccess = () =>
        {
            View!.CurrentState = "FORGOTTEN_SUCCESS";
            Unlock();
        };
        VelmoraAIR.Reset.OnFail = OnError;
        VelmoraAIR.Reset.ResetPassword(Email);
    }

    private void SetError(string message)
    {
        // A late answer may find the player still reading the last message.
        if (!View!.IsCurrentState(Error))
            _beforeError = View.CurrentState ?? SignIn;
        View.CurrentState = Error;
        lblErrorText.Text = message;
    }
}
