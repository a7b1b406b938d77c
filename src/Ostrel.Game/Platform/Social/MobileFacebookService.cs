namespace Ostrel.Game.Platform;

/// <summary>Posts nothing; for the friends it has the game's server look at the network.</summary>
public sealed class MobileFacebookService : DummyFacebookService
{
    private readonly List<SingleRequest> _requests = [];

    public override void RequestFriendPermissions(Action onSuccess, Action<GameError>? onFail) =>
        _requests.Add(new SingleRequest(AppConfig.GetFriendSyncURL(), _ => onSuccess(), error => onFail?.Invoke(error)));

    public override void Dispose()
    {
        foreach (var request in _requests)
            request.Dispose();
        _requests.Clear();
        base.Dispose();
    }
}
