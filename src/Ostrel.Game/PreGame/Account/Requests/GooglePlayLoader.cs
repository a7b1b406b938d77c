using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.PreGame;

/// <summary>
/// A player of the phone's game service. That service knows nobody on a desktop, so both ways end with its refusal and
/// nothing is sent.
/// </summary>
public sealed class GooglePlayLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login, PreGame.LoginPlatform.MobilePlatformLogin)
{
    public void Login() => SignIn();

    public void Connect() => SignIn();

    private void SignIn() => new PlayGames().Authenticate(_ => OnFail?.Invoke(new GameError("google play sign in failed")));
}
