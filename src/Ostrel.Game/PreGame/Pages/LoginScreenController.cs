namespace Ostrel.Game.PreGame;

/// <summary>Shows one of the two panels of the login page, and the choice of the language beside it.</summary>
internal sealed class LoginScreenController(LoginScreen loginScreen) : UIController
{
    private const string SignIn = "SIGN_IN";
    private const string StartPanel = "START";

    private readonly LoginLanguageControl _language = new();
    private LoginViewController? _activeTrait;

    public LoginScreen LoginScreen { get; } = loginScreen;

    public override void Start()
    {
        base.Start();
        AddTrait(_language);
        MapSignal(GameContext.NativeStage.OnBackButton, OnBackKey);
        UpdateControl(StartPanel);
    }

    public void OpenPortalLogin() => UpdateControl(SignIn);

    public void OpenStart() => UpdateControl(StartPanel);

    /// <summary>The player has read a message.</summary>
    public void GoOn() => _activeTrait?.GoOn();

    /// <summary>The key closes one thing, the topmost.</summary>
    private void OnBackKey()
    {
        if (!OuterUI.CloseMessage() && !LoginScreen.CloseError() && !_language.CloseList())
            _activeTrait?.GoBack();
    }

    private void UpdateControl(string newState)
    {
        if (_activeTrait is not null)
            RemoveTrait(_activeTrait);
        View!.CurrentState = newState;
        _activeTrait = AddTrait<LoginViewController>(
            newState == SignIn ? new LoginSignIn(this) : new LoginStartScreen(this));
    }
}
