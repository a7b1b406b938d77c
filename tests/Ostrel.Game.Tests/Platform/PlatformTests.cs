/*
 * Checks the services for push messages, attribution, web views, sign-in, the game centre,
 * Facebook and store links against scripted platforms. Most of the scripted classes at the end
 * override the calls that would reach a phone and answer with fixed words; where they stay silent,
 * the test raises the answer itself. Several services find their platform through a static
 * Instance, so a test sets that before it calls the service, and Dispose puts plain ones back.
 * Answers that come later, from a server or another thread, are awaited with PumpUntil.
 */
using System.Text;

namespace Ostrel.Game.Tests;

/// <summary>The services of a phone, each against a platform whose every word the test says.</summary>
public sealed class PlatformTests : WorldTest
{
    private readonly ScriptedPush _push = new();

    public PlatformTests()
    {
        // The scripted push is in place before Start, so that services which look for it then find
        // this one. ForgetTasks drops what the start itself queued, which would otherwise disturb
        // the counting of tasks.
        FirebaseCallbacks.Instance = new(_push);
        Start();
        ForgetTasks();
    }

    public override void Dispose()
    {
        // These instances are static and outlive the test, so a scripted one left here would
        // answer in the next test.
        base.Dispose();
        (FirebaseCallbacks.Instance, HostAppsFlyer.Instance, AdvertisingIdentifierManager.Instance) = (new(new PushMessages()), new(null), new());
        SignInWithApple.Instance = new();
    }

    /// <summary>
    /// Status 0 lets tokens through and gives three tasks; status 1 gives none.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 0)]
    public void EveryPushTokenReachesTheServer(int status, int tasks)
    {
        _push.Status = status;
        GameContext.AppService.RequestPushNotificationToken("device");
        GameContext.AppService.RequestPushNotificationToken("device");
        // Of these three tokens the first and the last each make a task, though the token was
        // requested twice. The service built afterwards reports the last one again, which makes
        // three.
        foreach (var token in (string[])["first", "", "renewed"])
            _push.OnToken.Dispatch(token);
        // The next session hears of the last one at once.
        GameContext.AppService.Dispose();
        using var next = new HostPushNotificationService("device");
        next.Initialize();
        Assert.Equal(((string[])["first", "renewed", "renewed"])[..tasks], Tasks.OfType<SaveTokenTask>().Select(static task => task.Token));
        // A token addresses one device and must not be readable in the log.
        Assert.DoesNotContain(Logged, static entry => entry.Message.Contains("renewed", StringComparison.Ordinal));
    }

    [Fact]
    public void TheServerLearnsWhereThePlayerCameFrom()
    {
        using var server = new LoopbackServer(static _ => LoopbackServer.Answer("{}"));
        AppConfig.Server = new Uri(server.Url);
        (HostAppsFlyer.Instance, AdvertisingIdentifierManager.Instance) = (new(new ScriptedAttribution()), new ShyPhone());
        FirebaseCallbacks.Instance.ReceiveToken();
        // This message arrives before InitAppsFlyer, and its text still has to reach the server.
        _push.OnMessage.Dispatch("letter7");

        GameContext.AppsFlyerService.InitAppsFlyer("1");
        // Four requests are expected: the tracker's id, the conversion data, the advertising id
        // and the message. Assert.Single then proves that none of them was sent twice.
        PumpUntil(() => server.Requests.Count == 4);
        foreach (var words in (string[])["appsflyer_id=uid1", "data=poster&type=normal", "id_type=AAID&device_ad_id=ad1&disabled=1", "letter7"])
            Assert.Single(server.Requests, request => request.Contains(words, StringComparison.Ordinal));
    }

    [Fact]
    public void AWebViewLoadsItsFirstPageAlone()
    {
        var native = new ScriptedWebView();
        var ends = new List<(bool, int)>();
        using var view = new HostWebViewService(() => native).Create(default);
        using var desktop = GameContext.WebViewService.Create(default);
        // The native view's Load does nothing, so it waits for the signals below. The desktop view
        // has no page to show and ends at once, which is the first (false, 0) in the list.
        foreach (var each in (HostWebView[])[view, desktop])
        {
            each.Completed.Add(ended => ends.Add((ended.Success, ended.ErrorCode)));
            each.LoadURL("https://example.org");
        }
        native.OnPageStarted.Dispatch();
        // A finished page counts as success even with status 404, and its end carries the code 0.
        native.OnPageFinished.Dispatch(404, "");
        Assert.False(native.Stopped);
        // This page begins without a LoadURL, after the first has finished. Loading is stopped by
        // the time its error has been handled, and that error is reported with its own code.
        native.OnPageStarted.Dispatch();
        native.OnPageError.Dispatch(-2, "no");
        Assert.True(native.Stopped);
        Assert.Equal([(false, 0), (true, 0), (false, -2)], ends);
    }

    /// <summary>
    /// Success depends on Error being null, not on the token, which is handed on in both cases.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("", false)]
    public void ASignInSaysHowItEndedAndLogsNobody(string? error, bool success)
    {
        SignInWithApple.Instance = new ScriptedSignIn(error);
        SignInWithAppleResponse? response = null;
        GameContext.SignInWithAppleService.LogIn(answer => response = answer);
        // The scripted platform completes at once, yet the answer waits for the pump, so the first
        // login is still open here and a second one is refused.
        Assert.Throws<InvalidOperationException>(() => GameContext.SignInWithAppleService.LogIn(static _ => { }));
        PumpUntil(() => response is not null);
        Assert.Equal((success, "mary-token"), (response!.Success, response.IdToken));
        Assert.DoesNotContain(Logged, static entry => entry.Message.Contains("mary", StringComparison.Ordinal));
    }

    [Fact]
    public void TheGameCentresTextsBecomeAnswers()
    {
        var centre = new ScriptedCentre();
        var answers = new List<(bool, string, int)>();
        centre.Authenticate(false, (success, text, code) => answers.Add((success, text, code)));
        centre.GenerateIdentity((success, text, code) => answers.Add((success, Encoding.UTF8.GetString(Convert.FromBase64String(text)), code)));
        // The number before the semicolon becomes the code and the rest the text. This answer uses
        // up the callback, so the success that follows is dropped.
        centre.OnAuthenticateError("12;denied");
        centre.OnAuthenticateSuccess("too late");
        // Six parts in a fixed order become the fields of a JSON object, which is passed on in
        // Base64; the callback above decodes it for comparison.
        centre.OnGenerateIdentitySuccess("t;u;s;a;1;p");
        Assert.Equal([(false, "denied", 12), (true, """{"team_player_id":"t","url":"u","signature":"s","salt":"a","timestamp":"1","player_id":"p"}""", 0)], answers);
        // Without a leading number there is no code to read, and the error is thrown instead of
        // passed on.
        Assert.Throws<FormatException>(() => centre.OnAuthenticateError("denied"));
    }

    [Fact]
    public void AWebPageIsAskedThreeTimesForFriendsAndPostsAfterTheServer()
    {
        var (asked, granted, posts) = (0, 0, new List<string>());
        using var network = new WebFacebookService(() => asked++, (name, post) => posts.Add(name + post));
        void Grant() => granted++;
        Action grant = Grant;
        // The same delegate is passed twice and runs once. The page is asked three times in total,
        // and the callback runs after the last refusal too: granted is 1 although no answer was a
        // yes.
        network.RequestFriendPermissions(grant, null);
        network.RequestFriendPermissions(grant, null);
        for (var refusal = 0; refusal < 3; refusal++)
        {
            network.OnFriendsPermission(false);
            Wait(5);
        }
        Assert.Equal((3, 1), (asked, granted));

        // With a task still waiting for the server the post is held back, so that nothing is
        // announced before the server knows of it.
        GameContext.CommunicationStack.AddTask(new HeartbeatTask());
        network.PostLevelUp(4);
        Assert.Empty(posts);
    }

    /// <summary>
    /// The link depends on the version in the system's name: 12.1 and 9.3 lead to different forms,
    /// and a name without a version gets a third.
    /// </summary>
    [Theory]
    [InlineData("iPhone OS 12.1", "/app/id")]
    [InlineData("iPhone OS 9.3", "onlyLatestVersion")]
    [InlineData("iOS", "?type=Purple+Software")]
    public void EachSystemHasItsLinkToTheStore(string system, string part) =>
        Assert.Contains(part, MobileStoreUtil.GetAppleStoreURL(system), StringComparison.Ordinal);

    private sealed class ScriptedPush : PushMessages
    {
        public int Status { get; set; }

        public override void CheckDependencies(Action<int> onComplete) => onComplete(Status);
    }

    private sealed class ScriptedAttribution : AppsFlyerTrackerCallbacks
    {
        public override string Uid => "uid1";

        /// <summary>
        /// Reports the conversion data from within the start, so Receiver has to be set before
        /// Start is called.
        /// </summary>
        protected override void Start(string devKey, string appleId, string? playerId) => Receiver!.DidReceiveConversionData("poster");
    }

    private sealed class ShyPhone : AdvertisingIdentifierManager
    {
        /// <summary>
        /// Answers from a thread of the pool, as a phone may, so the service cannot count on being
        /// called on the game's own thread.
        /// </summary>
        protected override void Request(Action<string?, bool, string?> onResponse) => Task.Run(() => onResponse("ad1", true, null));
    }

    private sealed class ScriptedSignIn(string? error) : SignInWithApple
    {
        public override bool IsSupported => true;

        protected override void BeginLogin() => CompleteLogin(new() { Error = error, UserInfo = new() { UserId = "mary", IdToken = "mary-token" } });
    }

    private sealed class ScriptedCentre : GameCenterBehaviour
    {
        /// <summary>
        /// Left empty because the test plays the platform's part by calling the On methods itself.
        /// </summary>
        protected override void BeginAuthenticate(bool silent)
        {
        }

        protected override void BeginGenerateIdentity()
        {
        }
    }

    private sealed class ScriptedWebView : NativeWebView
    {
        public bool Stopped { get; private set; }

        public override void Configure(GRectangle frame, bool opensLinksOutside, string? messageScheme)
        {
        }

        public override void Load(string url)
        {
        }

        public override void Show(double seconds)
        {
        }

        public override void StopLoading() => Stopped = true;

        public override void Dispose()
        {
        }
    }
}
