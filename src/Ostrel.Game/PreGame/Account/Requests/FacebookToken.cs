/*
 * Fetches an access token through one shared SocialNetwork object. SignIn initialises it when
 * needed, then LogIn ends any earlier login and asks for a new one. The token goes to onSuccess, a
 * failure to onFail.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The social network's word for who the player is.</summary>
public static class FacebookToken
{
    private const int UserCancelledAction = 1019;

    private static readonly string[] Permissions = ["public_profile", "user_friends"];
    private static readonly SocialNetwork Network = new();

    public static void SignIn(Action<string> onSuccess, Action<GameError> onFail)
    {
        if (Network.IsInitialised)
            LogIn(onSuccess, onFail);
        else
            Network.Initialise(() =>
            {
                // The callback carries no result, so the state is read again.
                if (Network.IsInitialised)
                    LogIn(onSuccess, onFail);
                else
                    onFail(new GameError("Failed to initialize FB context."));
            });
    }

    public static void Logout()
    {
        if (Network.IsInitialised)
            Network.LogOut();
    }

    private static void LogIn(Action<string> onSuccess, Action<GameError> onFail)
    {
        // Another member may have signed in before.
        Network.LogOut();
        Network.LogIn(Permissions, loggedIn =>
        {
            // A login that brings no token counts as failed too, with the same error code.
            if (loggedIn && Network.AccessToken is { } token)
                onSuccess(token);
            else
                onFail(new GameError("Could not login to Facebook.", UserCancelledAction));
        });
    }
}
