namespace Ostrel.Game.Platform;

/// <summary>The link to push messages. It starts once and outlives every session, with the token and the last message's id.</summary>
public sealed class FirebaseCallbacks(PushMessages sdk)
{
    private static readonly Logger Log = Logger.Of<FirebaseCallbacks>();

    private bool _isInitializing;
    private bool _isInitialized;
    private string? _token;

    /// <summary>A platform that has push messages puts its own here.</summary>
    public static FirebaseCallbacks Instance { get; set; } = new(new PushMessages());

    public UISignal1<string?> OnTokenReceived { get; } = new();

    public UISignal1<string?> OnMessageReceived { get; } = new();

    public string? LastMessageId { get; private set; }

    /// <summary>Has the token told: at once if it is known, else when it comes.</summary>
    public void ReceiveToken()
    {
        if (!_isInitialized)
            Initialize();
        else if (_token is null)
            Log.Debug("Waiting for Token");
        else
            OnTokenReceived.Dispatch(_token);
    }

    private void Initialize()
    {
        if (_isInitializing)
            return;
        _isInitializing = true;
        sdk.CheckDependencies(status =>
        {
            // No error of the game's: that would end it, and it plays well without messages.
            if (status != 0)
                Log.Warn("The dependencies of push messages are not resolved: {0}", status);
            else
                InitializeInternal();
        });
    }

    private void InitializeInternal()
    {
        sdk.OnToken.Add(token => OnTokenReceived.Dispatch(_token = token));
        sdk.OnMessage.Add(id => OnMessageReceived.Dispatch(LastMessageId = id));
        sdk.RequestPermission(static () => Log.Debug("RequestPermissionAsync"));
        _isInitialized = true;
    }
}
