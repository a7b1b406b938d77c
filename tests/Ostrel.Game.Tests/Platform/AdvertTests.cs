/*
 * Tests the video services for apps and web pages and the offer wall. A test calls Play or Open,
 * then raises events on the scripted adverts or sends event names, and compares three things: the
 * outcomes told to the caller, the tracking reports queued, and the views counted in the limits.
 * The platform and the identifier manager are static, so they are set before a service is built
 * and put back in Dispose.
 */
namespace Ostrel.Game.Tests;

/// <summary>Videos and the offer wall, against a firm whose every word the test says.</summary>
public sealed class AdvertTests : WorldTest
{
    private const string Barrel = VideoRewardPlacement.Barrel;

    private readonly ScriptedAdverts _sdk = new();
    private readonly List<bool> _outcomes = [];
    private readonly VideoRewardsModel _limits = new();
    private readonly VideoRewardData _play = new(Barrel, 0, 0, 1);

    public AdvertTests()
    {
        // Start comes first because the limits read the login data it leaves in GameContext. The
        // tasks it queues are dropped at the end, so that the reports begin with the test's own.
        Start("""{"features":{"offer_wall":1},"app_transparency":1,"video_rewards":{"enabled":1,"cooldown":60,"max_watchable_times":5}}""");
        _limits.Initialize(GameContext.LoginData.Data);
        AppConfig.Platform = AppConfigPlatform.Android;
        ForgetTasks();
    }

    /// <summary>
    /// Reads action_type from the written form of the task, so the check covers what is serialised.
    /// The query runs anew at each use and sees tasks queued since.
    /// </summary>
    private IEnumerable<string?> Reports => Tasks.Where(static task => task.Action.EndsWith("_tracking", StringComparison.Ordinal))
        .Select(static task => JsonView.Parse(TaskCollection.Write(task))!.Value.Text("action_type"));

    /// <summary>
    /// Restores the static settings before the base class cleans up, or a later test would run as a
    /// phone.
    /// </summary>
    public override void Dispose()
    {
        AdvertisingIdentifierManager.Instance = new();
        AppConfig.Platform = AppConfigPlatform.Desktop;
        base.Dispose();
    }

    [Theory]
    [InlineData("open reward close", true, "start finish")]
    [InlineData("open close 4 reward 9", true, "start finish")]
    [InlineData("open close 4", null, "start")]
    [InlineData("open close 6 reward", false, "start close")]
    [InlineData("fail", false, "error")]
    [InlineData("open abort reward close 9", null, "start close")]
    public void AVideoEndsOnce(string script, bool? outcome, string reports)
    {
        using var videos = Videos();
        videos.Play(_play, _outcomes.Add);
        // This call comes while the first video is still running and must neither show a second
        // one nor answer its caller.
        videos.Play(new VideoRewardData(Barrel, 0, 0, 2), _outcomes.Add);
        // A number in the script is a wait in seconds, abort comes from the game, and the other
        // words are events of the advert firm. A reward 4 seconds after the close still counts;
        // after 6 seconds the video has ended as false and the reward is too late. After an abort
        // the caller hears nothing.
        foreach (var step in script.Split(' '))
        {
            (step switch
            {
                "open" => _sdk.OnRewardedVideoOpened.Dispatch,
                "reward" => () => _sdk.OnRewardedVideoRewarded.Dispatch(Barrel, "gems", 1),
                "close" => _sdk.OnRewardedVideoClosed.Dispatch,
                "fail" => () => _sdk.OnRewardedVideoShowFailed.Dispatch(1, "no"),
                "abort" => () => videos.Abort(_play),
                _ => (Action)(() => Wait(int.Parse(step))),
            })();
        }
        Assert.Equal([Barrel], _sdk.Shown);
        Assert.Equal(outcome is { } told ? [told] : [], _outcomes);
        Assert.Equal(reports.Split(' '), Reports);
        Assert.Equal(outcome == true ? 1 : 0, _limits.GetSeenFor(Barrel));
    }

    [Fact]
    public void ADesktopHasNoneAndSaysSoAtOnce()
    {
        // The platform must be set before Videos() runs Init. No ad units are registered then, and
        // each call is answered with false at once, so the second is not held back by the first.
        AppConfig.Platform = AppConfigPlatform.Desktop;
        using var videos = Videos();
        videos.Play(_play, _outcomes.Add);
        videos.Play(_play, _outcomes.Add);
        Assert.False(videos.IsAvailable(Barrel));
        Assert.Equal([false, false], _outcomes);
        Assert.Empty(_sdk.Units);
    }

    [Fact]
    public void APhoneThatAsksForConsentDoesSoBeforeTheFirstVideo()
    {
        var phone = new AskingPhone();
        (AppConfig.Platform, AdvertisingIdentifierManager.Instance) = (AppConfigPlatform.Ios, phone);
        using var videos = Videos();
        videos.Play(_play, _outcomes.Add);
        Assert.Empty(_sdk.Shown);
        // The video waits for an answer, not for consent: after a refusal it is shown all the
        // same.
        phone.Answer!(TrackingAuthorizationStatus.Denied);
        Assert.Equal([Barrel], _sdk.Shown);
        Assert.Equal(["presented", "denied"], Reports);
        Assert.Equal([AdMediation.RewardedVideo], _sdk.Units);
    }

    [Theory]
    [InlineData("ready open completion close", true, "start finish")]
    [InlineData("ready open close completion", false, "start close")]
    public void AWebPageTellsOfItsVideosByName(string events, bool outcome, string reports)
    {
        using var videos = new WebVideoRewardsService(static () => { }, _sdk.Shown.Add);
        videos.Init("1", _limits, GameContext.AppTrackingTransparencyModel);
        Assert.False(videos.IsAvailable(Barrel));
        // Play is called before the page reports ready, and the video still runs. Here a close
        // before the completion settles the outcome as false at once, and the completion that
        // follows changes nothing.
        videos.Play(_play, _outcomes.Add);
        Array.ForEach(events.Split(' '), videos.OnVideoRewardEvent);
        Assert.Equal([outcome], _outcomes);
        Assert.Equal(reports.Split(' '), Reports);
    }

    [Theory]
    [InlineData(true, "requested opened closed")]
    [InlineData(false, "requested failed")]
    public void TheOfferWallOpensOnceAtATime(bool shows, string reports)
    {
        using var wall = new HostOfferwallService(new HostIronSourceFacade(_sdk));
        wall.Init("1");
        wall.Open(_play, _outcomes.Add);
        // The second call finds the wall already requested, so it adds neither an outcome nor a
        // report.
        wall.Open(_play, _outcomes.Add);
        if (shows)
        {
            _sdk.OnOfferwallOpened.Dispatch();
            _sdk.OnOfferwallClosed.Dispatch();
        }
        else
        {
            _sdk.OnOfferwallShowFailed.Dispatch(7, "no");
        }
        Assert.Equal([shows], _outcomes);
        Assert.Equal(reports.Split(' '), Reports);
    }

    private HostVideoRewardsService Videos()
    {
        var videos = new HostVideoRewardsService(new HostIronSourceFacade(_sdk), GameContext.AppTrackingTransparencyService);
        videos.Init("1", _limits, GameContext.AppTrackingTransparencyModel);
        return videos;
    }

    /// <summary>
    /// Stands in for the advert firm: it notes what it was asked to show and which units it was
    /// given, and leaves the events to the test. A video is reported as available at any time, so a
    /// refusal must come from the service.
    /// </summary>
    private sealed class ScriptedAdverts : AdMediation
    {
        public List<string> Shown { get; } = [];

        public List<string> Units { get; } = [];

        public override bool IsRewardedVideoAvailable => true;

        public override void Initialise(string? playerId, string appKey, IReadOnlyList<string> adUnits) => Units.AddRange(adUnits);

        public override void ShowRewardedVideo(string placement) => Shown.Add(placement);

        public override void ShowOfferwall(string placement) => Shown.Add(placement);
    }

    private sealed class AskingPhone : AdvertisingIdentifierManager
    {
        public Action<TrackingAuthorizationStatus>? Answer { get; private set; }

        public override bool ShouldRequestTrackingAuthorization => true;

        /// <summary>
        /// Keeps the callback instead of answering, so the test can look at the time between
        /// question and answer.
        /// </summary>
        public override void RequestTrackingAuthorization(Action<TrackingAuthorizationStatus> callback) => Answer = callback;
    }
}
