/*
 * Holds the player's friend list and tells listeners through Loaded when a load has ended, well or
 * badly. LoadFriends takes one of three ways: it announces the list it has, asks Facebook for
 * permission, or fetches from the server. A granted permission leads back into LoadFriends, which
 * then goes on to the list. RefreshFriends goes through AddRequest directly, so neither the age of
 * the list nor a running load holds it back.
 */
namespace Ostrel.Game.Models;

/// <summary>The player's neighbours. The server is asked for them when somebody wants to see them.</summary>
public sealed class FriendsModel : ContextEventDispatcher, IDisposable
{
    /// <summary>How long a list is good for.</summary>
    private const int LoadTimeMs = 30000;

    private static readonly Logger Log = Logger.Of<FriendsModel>();

    private readonly List<SingleRequest> _requestsInProgress = [];
    /// <summary>
    /// Minus infinity plus 30000 is still minus infinity, so before a first success no list counts
    /// as fresh.
    /// </summary>
    private double _lastLoadTime = double.NegativeInfinity;
    private bool _loading;
    private bool _friendsPermissionRequest;

    public IReadOnlyList<FriendVO> Friends { get; private set; } = [];

    /// <summary>
    /// Comparing b with a puts the highest level first, then the highest Xp, so level 12 comes
    /// before 9. Names and ids break ties in reverse ordinal order. CompareOrdinal may return any
    /// integer, so Math.Sign cuts it to -1, 0 or 1.
    /// </summary>
    public static int SortByLevel(FriendVO a, FriendVO b) =>
        (b.Level, b.Xp).CompareTo((a.Level, a.Xp)) is not 0 and var byLevel ? byLevel
        : string.CompareOrdinal(b.FirstName, a.FirstName) is not 0 and var byName ? Math.Sign(byName)
        : Math.Sign(string.CompareOrdinal(b.Id, a.Id));

    public static int SortByShips(FriendVO a, FriendVO b) => SortBy(static friend => friend.ShipSlotUsed, a, b);

    public static int SortByCoins(FriendVO a, FriendVO b) => SortBy(static friend => friend.Coins, a, b);

    public static int SortByGlobalContracts(FriendVO a, FriendVO b) => SortBy(static friend => friend.GlobalContracts, a, b);

    /// <summary><see cref="FriendsModelEvent.Loaded"/> follows, at once when the last list is still fresh.</summary>
    public void LoadFriends()
    {
        if (_loading)
            return;
        // A list stored at 100000 is reused up to 129999; at 130000 the sum is no longer greater
        // and a new one is requested.
        if (_lastLoadTime + LoadTimeMs > SynchronizedTime.LocalTime)
        {
            DispatchLoaded();
        }
        else if (!_friendsPermissionRequest && !GameContext.SessionData.IsDebug)
        {
            Log.Info("Requesting friend list permissions.");
            GameContext.FacebookService.RequestFriendPermissions(OnFriendsPermissionSuccess, OnFriendsFailed);
        }
        else
        {
            Log.Info("Requesting friend list");
            RequestList();
        }
    }

    /// <summary>A newly linked account may bring friends of its own.</summary>
    public void RefreshFriends() => AddRequest(AppConfig.GetFriendSyncURL(), _ => RequestList());

    public void Dispose()
    {
        foreach (var request in _requestsInProgress)
            request.Dispose();
        _requestsInProgress.Clear();
    }

    /// <summary>
    /// Biggest figure first: 500 coins in a against 200 in b gives -1. Equal figures fall back to
    /// SortByLevel.
    /// </summary>
    private static int SortBy(Func<FriendVO, double> figure, FriendVO a, FriendVO b) =>
        figure(b).CompareTo(figure(a)) is not 0 and var order ? order : SortByLevel(a, b);

    private void RequestList() => AddRequest(AppConfig.GetFriendlistURL(), OnFriendsSuccess);

    private void AddRequest(string url, Action<string> onSuccess)
    {
        _loading = true;
        // Finished requests are dropped here, so the list doesn't grow with each load and Dispose
        // deals with what is left.
        _requestsInProgress.RemoveAll(static request => request.Finished);
        _requestsInProgress.Add(new SingleRequest(url, onSuccess, OnFriendsFailed));
    }

    private void OnFriendsPermissionSuccess()
    {
        // Set before the call below; otherwise LoadFriends would ask for permission again.
        _friendsPermissionRequest = true;
        LoadFriends();
    }

    private void OnFriendsSuccess(string text)
    {
        if (JsonView.Parse(text) is not { } answer)
        {
            OnFriendsFailed(new GameError("Server response is malformed"));
            return;
        }
        _lastLoadTime = SynchronizedTime.LocalTime;
        _loading = false;
        Friends = answer.ListOrNull("friend", "item", FriendVO.ParseItem) ?? [];
        DispatchLoaded();
    }

    private void OnFriendsFailed(GameError error)
    {
        _loading = false;
        Log.Verbose(LogLevel.Warn, "Friends not loaded: {0}", error, [LogTag.Friend], parameters: [error.Message]);
        Friends = [];
        DispatchLoaded();
    }

    private void DispatchLoaded() => DispatchEvent(new FriendsModelEvent(FriendsModelEvent.Loaded));
}

public sealed class FriendsModelEvent(EventType<FriendsModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>Also after a request that failed: the list is empty then.</summary>
    public static readonly EventType<FriendsModelEvent> Loaded = new("FriendsModelEvent.LOADED");
}
