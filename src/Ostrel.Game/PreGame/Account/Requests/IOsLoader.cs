namespace Ostrel.Game.PreGame;

/// <summary>A player of the game centre. Only a login gives up waiting for it: the player cannot go on without.</summary>
public sealed class IOsLoader(VelmoraAIRLogin login) : PlatformLoader(login, PreGame.LoginPlatform.MobilePlatformLogin, "ios", "connect-with-ios")
{
    protected override void SignIn(bool connecting, Action<string?, string?> onSuccess, Action<GameError> onFail) =>
        new IOsToken(identity => onSuccess(identity, null), onFail).SignIn(rejectOnTimeout: !connecting);
}
