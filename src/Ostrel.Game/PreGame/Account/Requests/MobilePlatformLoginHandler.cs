namespace Ostrel.Game.PreGame;

/// <summary>Decides which game service stands for the platform.</summary>
public static class MobilePlatformLoginHandler
{
    public static PlatformLoader CreateLoader(VelmoraAIRLogin login) => AppConfig.IsIos() ? new IOsLoader(login) : new GooglePlayLoader(login);

    /// <summary>Lets the service know the player again after he came in by another way. The server hears nothing of it.</summary>
    public static void SignInWithoutGameLogin()
    {
        if (AppConfig.IsIos())
            new IOsToken(null, null).SignIn(rejectOnTimeout: true);
        else if (!GooglePlayToken.IsLogged)
            GooglePlayToken.SignIn();
    }

    public static void Logout(VelmoraAIRLogin login)
    {
        GooglePlayToken.SignOut();
        login.SetLinked(LoginPlatform.MobilePlatformLogin, false);
    }
}
