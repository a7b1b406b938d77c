/*
 * Serves two purposes in one window: signing in with an e-mail address, and choosing between two
 * cities when a sign-in already belongs to another. ConnectPortal runs the nested sign-in panel,
 * and a conflict in its answer leads to DisplayAccountChoosing, which callers may also use
 * directly. The choice goes from a selected city through a confirmation to the server. Both paths
 * end in Finish, which keeps the session if the city stays the same and otherwise reloads the
 * game.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>Links an e-mail address to the city, and lets the player choose when a way to sign in leads to another city already.</summary>
public sealed class ConnectAccount : Window<VelmoraConnectResult>
{
    private const string DeviceSelected = "DEVICE_SELECTED";
    private const string ConnectedSelected = "CONNECTED_SELECTED";
    private const string AreYouSure = "ARE_YOU_SURE";

    private static readonly Logger Log = Logger.Of<ConnectAccount>();

    /// <summary>
    /// Set only while the nested sign-in panel is open; OnBtnClose relies on this to know whether
    /// the panel handles the way back.
    /// </summary>
    private ConnectSignIn? _connectSingIn;
    private string? _previousSelected;
    private bool _chooseDevice;

    /// <summary>A decision is with the server. It cannot be taken back, and its opposite must not follow it.</summary>
    private bool _deciding;

    [Component] private IHaveText lblDeviceName = null!, lblDeviceLevel = null!, lblAccountName = null!, lblAccountLevel = null!, lblAreYouSure = null!;
    [Component] private Button btnUseDeviceSelect = null!, btnUseDevice = null!, btnUseAccountSelect = null!, btnUseAccount = null!, btnIAmSure = null!;
    [Component] private NestedView nestedSignIn = null!;

    public ConnectAccount() => AddTrait(KeyboardTrait.CloseStatic("btnNotSure").SetCloseMethod(OnBtnClose));

    /// <summary>The link is made, and the city that is being played stays.</summary>
    public UISignal0 SignalFinishedDeviceConnect { get; } = new();

    public override void Start()
    {
        base.Start();
        MapButton(btnUseDeviceSelect, () => View.CurrentState = DeviceSelected);
        MapButton(btnUseAccountSelect, () => View.CurrentState = ConnectedSelected);
        MapButton(btnUseDevice, () => UpdateAreYouSure(chooseDevice: true));
        MapButton(btnUseAccount, () => UpdateAreYouSure(chooseDevice: false));
        MapButton(btnIAmSure, OnIAmSure);
    }

    public void ConnectPortal()
    {
        View.CurrentState = "PANEL_OPEN";
        // Close is handed over as the panel's way out, so leaving its first page closes the whole
        // window.
        _connectSingIn = new ConnectSignIn(OnPortalSuccess, Close);
        _connectSingIn.SetCreated();
        _connectSingIn.SetView(nestedSignIn);
        _connectSingIn.Run(true);
    }

    public void DisplayAccountChoosing(VelmoraConnectResult result)
    {
        var platform = result switch
        {
            { IsFacebookPlatform: true } => "FACEBOOK_CONNECT",
            { IsPortalPlatform: true } => "PORTAL_CONNECT",
            { IsGooglePlayPlatform: true } => "GOOGLE_PLAY_CONNECT",
            { IsIOSPlatform: true } => "GAME_CENTER",
            { IsSignInWithApplePlatform: true } => "SIGN_IN_WITH_APPLE",
            _ => null,
        };
        // An unrecognised platform leaves the view's state as it was; the accounts are filled in
        // either way.
        if (platform is not null)
            View.CurrentState = platform;
        SetData(result);
    }

    protected override void Begin(VelmoraConnectResult result)
    {
        var (actual, connected) = (result.ActualResult, result.ConnectedResult);
        Fill(lblDeviceName, lblDeviceLevel, actual);
        Fill(lblAccountName, lblAccountLevel, connected);
        // Preselects the city with the higher level: device 12 against account 7 selects the
        // device. A tie selects the connected account, and so does a missing account, because a
        // comparison with null is false.
        View.CurrentState = connected?.Level < actual?.Level ? DeviceSelected : ConnectedSelected;

        static void Fill(IHaveText name, IHaveText level, VelmoraConnectResultAccount? account)
        {
            if (account?.Name is not null)
                name.Text = account.Name;
            level.Text = UIText.Of(account?.Level ?? 0);
        }
    }

    protected override void Cleanup() => CloseConnectSingIn();

    /// <summary>
    /// Runs on a conflict and again in Cleanup; the field is null by then, so the second call does
    /// nothing.
    /// </summary>
    private void CloseConnectSingIn()
    {
        _connectSingIn?.Run(false);
        _connectSingIn?.SetDisposed();
        _connectSingIn = null;
    }

    private void OnBtnClose()
    {
        // Goes back one step at a time: first within the sign-in panel, then from the confirmation
        // to the earlier selection, and only then out of the window. While a decision is with the
        // server it does nothing.
        if (_deciding)
            return;
        if (_connectSingIn is { } signIn)
            signIn.GoBack();
        else if (View.IsCurrentState(AreYouSure))
            View.CurrentState = _previousSelected;
        else
            Close();
    }

    /// <summary>
    /// The current state has to be remembered before AreYouSure replaces it, or OnBtnClose would
    /// have nothing to return to.
    /// </summary>
    private void UpdateAreYouSure(bool chooseDevice)
    {
        (_chooseDevice, _previousSelected) = (chooseDevice, View.CurrentState);
        View.CurrentState = AreYouSure;
        var chosen = chooseDevice ? Data.ActualResult : Data.ConnectedResult;
        View.Fill(lblAreYouSure, chosen?.Name is { Length: > 0 } name ? name : "ACCOUNT", chosen?.Level ?? 0);
    }

    private void OnIAmSure()
    {
        // Both accounts are needed, as the server is told of the pair and which of them stays.
        if (_deciding || Data is not { ActualResult: { } actual, ConnectedResult: { } connected })
            return;
        SetDeciding(true);
        // Set before the request, so that an answer finds its handlers. The choice doubles as
        // Finish's sameCity: keeping the device's city means that the city being played stays.
        VelmoraAIR.Connect.OnChooseSuccess = () => Finish(_chooseDevice);
        VelmoraAIR.Connect.OnFail = OnError;
        VelmoraAIR.Connect.Choose(actual, connected, _chooseDevice);
    }

    private void SetDeciding(bool deciding)
    {
        _deciding = deciding;
        btnIAmSure.Enabled = !deciding;
    }

    private void OnError(GameError error)
    {
        // An error in the log would end the game, and the player may well try again.
        Log.Warn("Could not connect. err: {0}", error);
        // The error may arrive after the window has gone, when its button must no longer be
        // touched. Otherwise the player gets the button back.
        if (Started)
            SetDeciding(false);
    }

    private void OnPortalSuccess(VelmoraConnectResult result)
    {
        if (result.IsOK)
        {
            // The address may belong to the city already being played; only a different player id
            // calls for a reload.
            Finish(sameCity: UIText.Of(result.ActualResultPID) == GameContext.PlayerModel.Pid);
        }
        else if (result.IsConflict)
        {
            // The panel goes first, so that the close button then acts on the choice between
            // cities and not on the sign-in.
            CloseConnectSingIn();
            View.CurrentState = "PANEL_CLOSED";
            DisplayAccountChoosing(result);
        }
        else if (result.IsUnableToResolve)
        {
            AccountLinking.AskForSupport(result);
        }
    }

    /// <summary>
    /// With sameCity the friends are refreshed and listeners are told; the settings window answers
    /// that signal with a reload of its own.
    /// </summary>
    private void Finish(bool sameCity)
    {
        // While it waits for an answer only the end of the session closes it.
        if (!Started)
            return;
        Close();
        if (sameCity)
        {
            GameContext.FriendsModel.RefreshFriends();
            SignalFinishedDeviceConnect.Dispatch();
        }
        else
        {
            GameContext.AppService.Reload();
        }
    }
}
