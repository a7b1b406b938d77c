/*
 * Has FacebookToken sign the player in, then sends the token to log in or connect; a failed
 * sign-in goes to OnFail.
 */
namespace Ostrel.Game.PreGame;

/// <summary>A member of the social network.</summary>
public sealed class FacebookLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login, PreGame.LoginPlatform.Facebook)
{
    public void Login() => FacebookToken.SignIn(token => SendLogin("facebook", token), error => OnFail?.Invoke(error));

    public void Connect() =>
        FacebookToken.SignIn(token => SendConnect("connect-with-facebook", token), error => OnFail?.Invoke(error));
}
