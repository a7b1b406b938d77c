namespace Ostrel.Game.PreGame;

/// <summary>A player whom a service of his platform vouches for. The request leaves when that service has answered.</summary>
public abstract class PlatformLoader : VelmoraURLLoader
{
    private const int MaxFails = 10;

    private readonly string _loginType;
    private readonly string _connectType;

    protected PlatformLoader(VelmoraAIRLogin login, string loginPlatform, string loginType, string connectType)
        : base(login, loginPlatform) => (_loginType, _connectType, Fails) = (loginType, connectType, MaxFails);

    public void Login() => SignIn(connecting: false, (identity, credentials) => SendLogin(_loginType, identity, credentials), Refuse);

    public void Connect() => SignIn(connecting: true, (identity, credentials) => SendConnect(_connectType, identity, credentials), Refuse);

    /// <param name="onSuccess">Takes the identity, and the credentials where the service gives any.</param>
    protected abstract void SignIn(bool connecting, Action<string?, string?> onSuccess, Action<GameError> onFail);

    private void Refuse(GameError error) => OnFail?.Invoke(error);
}
