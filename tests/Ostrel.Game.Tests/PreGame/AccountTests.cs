/*
 * Runs logins, account links and the key-value store of VelmoraAIR against a loopback server and a
 * temporary folder. The server replies with whatever _answer holds at the time of the request;
 * sessions and errors are collected in _sessions and _errors, and Form reads back what was sent.
 * NextStart imitates a new start of the game by dropping what is held in memory, while files and
 * stored credentials remain. Server answers arrive asynchronously, so a test waits with PumpUntil
 * before it looks at the results.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Tests;

public sealed class AccountTests : GameTest
{
    /// <summary>
    /// The device id given here, not the one the guest first sent, is expected back in the next
    /// login.
    /// </summary>
    private const string Session =
        """{"pid":1234,"session_id":"a session","login_token":"a secret token","device_id":"device-of-15-letters"}""";

    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-account").FullName;
    private readonly LoopbackServer _server;
    private readonly List<SessionData> _sessions = [];
    private readonly List<GameError> _errors = [];
    private readonly AppConfigPlatform _platform = AppConfig.Platform;
    /// <summary>
    /// Read anew for each request, so a test can change it between two calls. Null leaves the
    /// request open until AnswerLate is called.
    /// </summary>
    private string? _answer = Session;

    public AccountTests()
    {
        _server = new LoopbackServer(_ => _answer is null ? null : LoopbackServer.Answer(_answer));
        GFileSystem.Initialise(_folder, _folder);
        // The folder is new, but a login token lives in the credential store outside it and could
        // remain from an earlier test.
        CredentialStore.Delete("login_token");
        AppConfig.Server = new Uri(_server.Url);
        NextStart();
    }

    private static VelmoraAIRLogin Login => VelmoraAIR.Login;

    /// <summary>
    /// Takes the last line of the request, the form's body, and splits it into fields. A plus
    /// becomes a space before unescaping, so that an encoded plus survives: pass%26word is read as
    /// pass&amp;word, and a%2Bb as a+b. A name that occurs twice would throw.
    /// </summary>
    private static Dictionary<string, string> Form(string request) => request[request.LastIndexOf('\n')..].Trim().Split('&')
        .Select(static field => field.Split('='))
        .ToDictionary(static field => field[0], static field => Uri.UnescapeDataString(field[1].Replace('+', ' ')));

    /// <summary>
    /// The statics are put back first, while the file system still has its folder. The folder goes
    /// last, once the server and the base class are done with it.
    /// </summary>
    public override void Dispose()
    {
        GooglePlayToken.SignOut();
        (PlayGames.Instance, GameCenter.Instance, AppConfig.Platform) = (new PlayGames(), new GameCenter(), _platform);
        VelmoraAIR.Forget();
        base.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void AGuestIsKnownByHisDeviceAndHisTokenStaysOutOfTheFiles()
    {
        Login.Device();
        PumpUntil(() => _sessions.Count == 1);

        var first = Form(_server.Requests[0]);
        Assert.Equal(("guest", first["device_id"]), (first["login_type"], first["identity"]));
        Assert.Equal(1234, Login.Pid);
        Assert.True(Login.HasDeviceProgress());
        Assert.Equal("a secret token", Login.Token);
        // The token has to survive a restart, yet none of the files in the game's folder may
        // contain it in plain text.
        Assert.DoesNotContain("secret", string.Concat(Directory.EnumerateFiles(_folder).Select(File.ReadAllText)));

        // From here on the token can come only from storage, because everything in memory has been
        // forgotten.
        NextStart();
        Login.LoginTokenSession();
        PumpUntil(() => _sessions.Count == 2);
        var second = Form(_server.Requests[1]);
        Assert.Equal(
            ("login_token", "a secret token", "device-of-15-letters"), (second["login_type"], second["identity"], second["device_id"]));
    }

    [Fact]
    public void ChangingTheAccountKeepsTheOldOneUntilTheNewOneIsThere()
    {
        Login.Device();
        PumpUntil(() => _sessions.Count == 1);
        // While accounts are being swapped the old token is hidden, not deleted, so cancelling
        // brings it back.
        Login.Logout(swappingAccounts: true);
        Assert.False(Login.HasToken());
        Login.CancelSwappingAccounts();
        Assert.True(Login.HasToken());

        Login.Logout(swappingAccounts: true);
        Login.Portal("me@home.org", "pass&word");
        PumpUntil(() => _sessions.Count == 2);
        // An unescaped ampersand would cut the password in two, and the form would hold only its
        // first half.
        Assert.Equal("pass&word", Form(_server.Requests[1])["credentials"]);
        Assert.Equal((false, true, LoginPlatform.Portal), (Login.SwappingAccounts, Login.IsLinked(LoginPlatform.Portal), Login.StoredPlatform));
    }

    [Fact]
    public void OnlyTheFirstOfTwoLoginsCounts()
    {
        // The first login gets no answer and is overtaken by the second. When its answer does
        // arrive, it must neither report a session nor replace the stored platform; Settle gives
        // it time to do harm.
        _answer = null;
        Login.Portal("me@home.org", "password");
        PumpUntil(() => _server.Requests.Count == 1);
        _answer = Session;
        Login.Device();
        PumpUntil(() => _sessions.Count == 1);
        _server.AnswerLate(LoopbackServer.Answer(Session));
        Settle();

        Assert.Single(_sessions);
        Assert.Equal(LoginPlatform.Device, Login.StoredPlatform);
    }

    /// <summary>
    /// An error without a code counts as 0 and one without a description reads "null". A page of
    /// HTML, as a network's own login page would send, is taken for a bad connection, and other
    /// text for a malformed answer.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"ERROR","error_code":1004,"desc":"Closed"}""", 1004, "Closed")]
    [InlineData("""{"result":"ERROR"}""", 0, "null")]
    [InlineData("<HTML>", 0, "Check internet connection.2032")]
    [InlineData("nonsense", 0, "Server response is malformed")]
    public void ARefusalChangesNothing(string answer, int id, string message)
    {
        _answer = answer;
        Login.Device();
        PumpUntil(() => _errors.Count == 1);

        Assert.Equal((id, message), (_errors[0].Id, _errors[0].Message));
        Assert.False(Login.HasToken() || Login.HasDeviceProgress());
    }

    /// <summary>
    /// With "ok" the token of the actual player is taken at once. With "conflict" the guest's token
    /// and platform stay until Choose has settled which player to keep.
    /// </summary>
    [Theory]
    [InlineData("ok", "token of 1", LoginPlatform.Portal)]
    [InlineData("conflict", "a secret token", LoginPlatform.Device)]
    public void LinkingAnAccountTakesItsTokenOnlyWhenItIsSettled(string status, string token, string platform)
    {
        Login.Device();
        PumpUntil(() => _sessions.Count == 1);
        // One pid is a string and the other a number; both have to be read, as the form sent by
        // Choose shows.
        _answer = $$"""{"status":"{{status}}","actual_player":{"pid":"1","login_token":"token of 1"},"connected_player":{"pid":2,"login_token":"token of 2"} }""";
        VelmoraConnectResult? result = null;
        VelmoraAIR.Connect.OnSuccess = connected => result = connected;
        VelmoraAIR.Connect.Portal("me@home.org", "password", register: true);
        PumpUntil(() => result is not null);
        Assert.Equal((token, platform), (Login.Token, Login.StoredPlatform));

        var chosen = false;
        _answer = "{}";
        VelmoraAIR.Connect.OnChooseSuccess = () => chosen = true;
        // keepActual: false sends actual_selected as 0 and takes the connected player's token,
        // even where the first answer had already settled on the other.
        VelmoraAIR.Connect.Choose(result!.ActualResult!, result.ConnectedResult!, keepActual: false);
        PumpUntil(() => chosen);
        // Request 0 was the login and 1 the link, so 2 is the choice. The pattern always matches
        // and merely gives the form a name within the expression.
        Assert.Equal(("1", "2", "0"), Form(_server.Requests[2]) is var form
            ? (form["actual_pid"], form["connected_pid"], form["actual_selected"]) : default);
        Assert.Equal(("token of 2", LoginPlatform.Portal), (Login.Token, Login.StoredPlatform));
    }

    [Fact]
    public void TheStoreReadsItsFileAgainAndRefusesWhatDoesNotFit()
    {
        var store = VelmoraAIRStorage.ForAddress("store");
        store.SetItem("key", "value");
        // A value with a line break would spill into a second line of the file, so it is refused
        // and "value" stays.
        store.SetItem("key", "two\nlines");
        store.SetItem("empty", "");
        // Lines without the separator are skipped on reading. In the last line the key ends at the
        // first separator and the value at the second, so "last" gives "one".
        File.AppendAllText(Path.Combine(_folder, "store"), "abc\nno separator\nlast*#*one*#*two\n");

        // Drops the store held in memory; without this ForAddress could return the same object and
        // the file would not be read.
        VelmoraAIRStorage.Reset();
        store = VelmoraAIRStorage.ForAddress("store");
        Assert.Equal(("value", null, "one"), (store.GetItem("key"), store.GetItem("empty"), store.GetItem("last")));
        Assert.False(store.HasItem("empty") || store.HasItem("no separator"));

        // Setting a value the store already holds must not write, so the deleted file stays
        // missing.
        File.Delete(Path.Combine(_folder, "store"));
        store.SetItem("key", "value");
        Assert.False(File.Exists(Path.Combine(_folder, "store")), "What is known was written again.");
    }

    [Theory]
    [InlineData("google_id_token", "connect-with-google-id-token", "the code", "google play sign in failed", 0)]
    [InlineData("ios", "connect-with-ios", null, "game center sign in failed: Not supported on this platform!", -1000)]
    [InlineData("apple_id", "connect-with-apple-id", null, "Not supported on this platform!", 0)]
    public void APlatformsWordIsSentWhereThePlatformGivesOne(string loginType, string connectType, string? credentials, string refusal, int code)
    {
        // Only the game centre login needs iOS here; the other two run as Android.
        AppConfig.Platform = loginType == "ios" ? AppConfigPlatform.Ios : AppConfigPlatform.Android;
        Action login = loginType == "apple_id" ? Login.SignInWithApple : () => Login.MobilePlatformLogin();
        Action connect = loginType == "apple_id" ? VelmoraAIR.Connect.SignInWithApple : VelmoraAIR.Connect.MobilePlatformConnect;
        GameContext.SetValue(new HostSignInWithAppleService());
        // The first attempt meets platforms that give no word. It ends in one error and without a
        // request, and it does not prevent the second attempt from succeeding.
        login();
        PumpUntil(() => _errors.Count == 1);
        Assert.Equal((refusal, code, 0), (_errors[0].Message, _errors[0].Id, _server.Requests.Count));

        (PlayGames.Instance, GameCenter.Instance) = (new WillingPlayGames(), new ScriptedCenter(true, "the word"));
        GameContext.SetValue(new WillingApple());
        login();
        PumpUntil(() => _sessions.Count == 1);
        connect();
        PumpUntil(() => _server.Requests.Count == 2);
        var (first, second) = (Form(_server.Requests[0]), Form(_server.Requests[1]));
        Assert.Equal((loginType, "the word", credentials), (first["login_type"], first["identity"], first.GetValueOrDefault("credentials")));
        // The link carries the pid of the session that the login has just opened, 1234.
        Assert.Equal((connectType, "the word", "1234"), (second["connect_type"], second["identity"], second["pid"]));
        Assert.True(Login.IsAnythingLogged());
    }

    /// <summary>
    /// A failure of the game centre becomes 2032, whatever code it gave itself. With null it never
    /// answers, and the login ends with 1999 within the 121 seconds that pass.
    /// </summary>
    [Theory]
    [InlineData(false, "error -1009", 2032)]
    [InlineData(null, "", 1999)]
    public void AGameCentreWithoutNetworkOrAnswerEndsTheLoginOnce(bool? success, string text, int code)
    {
        (AppConfig.Platform, GameCenter.Instance) = (AppConfigPlatform.Ios, new ScriptedCenter(success, text));
        Login.MobilePlatformLogin();
        PassSeconds(121);
        Assert.Equal(code, Assert.Single(_errors).Id);
    }

    /// <summary>
    /// Forget comes first: the handlers have to be set on the login that is in use afterwards, and
    /// the property Login looks it up on each access.
    /// </summary>
    private void NextStart()
    {
        VelmoraAIR.Forget();
        Login.OnSuccess = _sessions.Add;
        Login.OnFail = _errors.Add;
    }

    private sealed class WillingPlayGames : PlayGames
    {
        public override string IdToken => "the word";

        public override string ServerAuthCode => "the code";

        public override void Authenticate(Action<bool> onComplete) => onComplete(true);
    }

    /// <summary>
    /// With success null the callback is never called. The 7 is an arbitrary code that must not
    /// show up in the reported error.
    /// </summary>
    private sealed class ScriptedCenter(bool? success, string text) : GameCenter
    {
        public override void Authenticate(bool silent, Action<bool, string, int>? onComplete) => GenerateIdentity(onComplete);

        public override void GenerateIdentity(Action<bool, string, int>? onComplete)
        {
            if (success is { } answer)
                onComplete!(answer, text, 7);
        }
    }

    private sealed class WillingApple : ISignInWithAppleService
    {
        public bool IsSupported() => true;

        public void LogIn(Action<SignInWithAppleResponse> callback) => callback(new() { IdToken = "the word" });
    }
}
