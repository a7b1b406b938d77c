namespace Ostrel.Game.PreGame;

public static class GooglePlayToken
{
    /// <summary>The player has signed in to the game service since the program started.</summary>
    public static bool IsLogged { get; private set; }

    private static PlayGames Service => PlayGames.Instance;

    /// <summary>Without callbacks nobody hears of the outcome.</summary>
    public static void SignIn(Action<LoginGooglePlayResult>? onSuccess = null, Action<GameError>? onFail = null)
    {
        if (IsLogged && Service.IsAuthenticated)
            SynchronizedTime.NextFrame(() => Finish(true));
        else
            Service.Authenticate(Finish);

        void Finish(bool success)
        {
            IsLogged |= success;
            if (success)
                onSuccess?.Invoke(new LoginGooglePlayResult(Service.IdToken, Service.ServerAuthCode));
            else
                onFail?.Invoke(new GameError("google play sign in failed"));
        }
    }

    public static void SignOut()
    {
        Service.SignOut();
        IsLogged = false;
    }
}
