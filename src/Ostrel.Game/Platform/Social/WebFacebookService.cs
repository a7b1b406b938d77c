using System.Text.Json.Nodes;

namespace Ostrel.Game.Platform;

/// <summary>For a web page that hosts the game.</summary>
/// <param name="askPage">Asks it for the friends; it answers with <see cref="OnFriendsPermission"/>.</param>
/// <param name="postToPage">Hands it the name of a post, and its JSON.</param>
public sealed class WebFacebookService(Action askPage, Action<string, string> postToPage) : DummyFacebookService
{
    private const int FriendPermissionMaxTries = 3;
    private const int RetryDelayMs = 5000;

    private static readonly Logger Log = Logger.Of<WebFacebookService>();

    private List<Action> _friendPermissionsCallbacks = [];
    private int _friendPermissionTries;

    public override bool WallpostEnabled => true;

    public override void RequestFriendPermissions(Action onSuccess, Action<GameError>? onFail)
    {
        if (_friendPermissionsCallbacks.Contains(onSuccess))
            return;
        _friendPermissionsCallbacks.Add(onSuccess);
        if (_friendPermissionsCallbacks.Count == 1)
            CallFriendPermissionJavascript();
    }

    /// <summary>After the last refusal the game goes on as if it were granted: the list is then shorter.</summary>
    public void OnFriendsPermission(bool success)
    {
        Log.Info("Friend permission response received.");
        if (!success && _friendPermissionTries < FriendPermissionMaxTries)
        {
            Log.Info("Retring friend permission ask request");
            SynchronizedTime.SetTimeout(CallFriendPermissionJavascript, RetryDelayMs);
            return;
        }
        if (!success)
            Log.Warn("No success on friend permission response.");
        var waiting = _friendPermissionsCallbacks;
        _friendPermissionsCallbacks = [];
        foreach (var callback in waiting)
            callback();
    }

    /// <summary>The server must know of the deed before the post tells of it.</summary>
    protected override void Publish(string methodName, JsonObject post) =>
        GameContext.CommunicationStack.OnStackEmpty(() => postToPage(methodName, post.ToJsonString()));

    private void CallFriendPermissionJavascript()
    {
        _friendPermissionTries++;
        askPage();
    }
}
