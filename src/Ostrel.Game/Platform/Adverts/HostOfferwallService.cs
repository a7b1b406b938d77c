/*
 * Opens the SDK's offerwall page and tells the caller how it ended. Init attaches the handlers,
 * Open remembers one request and shows the page, and the closed or failed event ends it through
 * DispatchCompleted. The remembered request doubles as the sign that the page is busy. Dispose
 * detaches the handlers and forgets the request without answering it.
 */
namespace Ostrel.Game.Platform;

public sealed class HostOfferwallService(IIronSourceFacade ironSource) : IOfferwallService
{
    /// <summary>
    /// In seconds. The timer runs in milliseconds, so at 59999 the warmup still holds and at 60000
    /// it is over.
    /// </summary>
    private const int WarmupDuration = 60;

    private static readonly Logger Log = Logger.Of<HostOfferwallService>();

    private VideoRewardData? _watchingFor;
    private Action<bool>? _onComplete;
    private bool _initialized;

    public bool InternalEnabled => true;

    /// <summary>In the first minute the firm may not have fetched its offers yet.</summary>
    public static bool HasInternalWarmup() => SynchronizedTime.GetTimer() < WarmupDuration * 1000;

    public void Init(string? playerId)
    {
        // A refused Init leaves the flag down, so it may be tried again; a successful one must not
        // repeat, or the handlers would be added twice.
        if (_initialized || !GameContext.Features.IsEnabled(Feature.Offerwall) || !ironSource.SupportsOfferwall)
            return;
        var sdk = ironSource.Sdk;
        sdk.OnOfferwallOpened.Add(OnOpened);
        sdk.OnOfferwallClosed.Add(OnClosed);
        sdk.OnOfferwallShowFailed.Add(OnShowFailed);
        sdk.OnOfferwallCredited.Add(OnCredited);
        ironSource.Init(playerId);
        Log.Info("HostOfferwall initialized");
        _initialized = true;
    }

    public bool IsAvailable() => _initialized && ironSource.IsOfferwallAvailable();

    public void Open(VideoRewardData data, Action<bool>? callback = null)
    {
        // A call before Init or during another request is dropped, and its callback is not run.
        if (!_initialized || _watchingFor is not null)
            return;
        (_watchingFor, _onComplete) = (data, callback);
        ironSource.ShowOfferwall(data.Placement);
        new OfferwallTrackingCommand(OfferwallTrackingCommand.Requested, data).Execute();
    }

    public void Dispose()
    {
        var sdk = ironSource.Sdk;
        sdk.OnOfferwallOpened.Remove(OnOpened);
        sdk.OnOfferwallClosed.Remove(OnClosed);
        sdk.OnOfferwallShowFailed.Remove(OnShowFailed);
        sdk.OnOfferwallCredited.Remove(OnCredited);
        (_initialized, _watchingFor, _onComplete) = (false, null, null);
    }

    private void OnCredited(int credits) => Log.Debug("Offerwall credited {0}", credits);

    private void OnOpened()
    {
        Log.Debug("Offerwall onOpened");
        new OfferwallTrackingCommand(OfferwallTrackingCommand.Opened, _watchingFor).Execute();
    }

    /// <summary>
    /// A closed page counts as success whatever was earned there: credits reach OnCredited alone
    /// and do not enter the result.
    /// </summary>
    private void OnClosed()
    {
        Log.Debug("Offerwall onClosed");
        new OfferwallTrackingCommand(OfferwallTrackingCommand.Closed, _watchingFor).Execute();
        DispatchCompleted(true);
    }

    private void OnShowFailed(int code, string description)
    {
        Log.Warn("Offerwall failed code/errorCode: {0}/{0} desc: {1}", code, description);
        // Tracked before DispatchCompleted, which clears the request that this command reports.
        new OfferwallTrackingCommand(OfferwallTrackingCommand.Failed, _watchingFor, code.ToString()).Execute();
        DispatchCompleted(false);
    }

    private void DispatchCompleted(bool success)
    {
        if (_watchingFor is null)
        {
            Log.Warn("dispatchCompleted, but watching for is null.");
            return;
        }
        // The fields are cleared before the callback runs, so that it can open the page again.
        var waiting = _onComplete;
        (_watchingFor, _onComplete) = (null, null);
        waiting?.Invoke(success);
    }
}
