/*
 * Checks which city a login opens when a player holds several keys: the device itself as a guest,
 * an address with a password, or a login token. Each test drives a server through clients and
 * compares player ids, or the codes and texts of the answers. Clients made without a device name
 * share one device, so a second such client returns to the same guest city. A second player
 * therefore needs a client with a device name of its own.
 */
namespace Ostrel.Server.Tests;

public sealed class AccountTests : IDisposable
{
    private const string Mail = "mary@example.org";
    private const string Password = "a long password";

    /// <summary>
    /// xUnit makes a new instance for each fact and each row of a theory, so an address registered
    /// in one case is unknown in the next.
    /// </summary>
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AddressOpensTheCityOfItsDevice()
    {
        var client = _server.NewClient();
        await client.MobileLogin();
        var city = client.PlayerId;
        await client.MobileLogin("registration", Mail, Password);
        Assert.Equal(city, client.PlayerId);

        // The address has spaces around it and a capital in each part, and must still match the
        // registered one. After that, the token alone opens the same city on this device.
        var elsewhere = _server.NewClient("another-device-of-this-test");
        await elsewhere.MobileLogin("email", " Mary@Example.org ", Password);
        Assert.Equal(city, elsewhere.PlayerId);
        await elsewhere.MobileLogin("login_token", client.Token);
        Assert.Equal(city, elsewhere.PlayerId);

        // A second address of the same device begins a city of its own, and the guest's key follows the player.
        await client.MobileLogin("registration", "john@example.org", Password);
        var second = client.PlayerId;
        Assert.NotEqual(city, second);
        await client.MobileLogin();
        Assert.Equal(second, client.PlayerId);
        // Signing in with the first address moves the guest's key back, so the bare login after it
        // opens the first city again.
        await client.MobileLogin("email", Mail, Password);
        await client.MobileLogin();
        Assert.Equal(city, client.PlayerId);
    }

    [Theory]
    [InlineData("email", Mail, "wrong", 1007, "ACCOUNT_WRONG")]
    [InlineData("email", "nobody@example.org", Password, 1007, "ACCOUNT_WRONG")]
    [InlineData("registration", Mail, "other", 1007, "ACCOUNT_TAKEN")]
    [InlineData("registration", "new@example.org", "", 1007, "ACCOUNT_EMPTY")]
    [InlineData("login_token", "unknown", "", 1016, "ACCOUNT_EXPIRED")]
    [InlineData("facebook", "token", "", 102, "ACCOUNT_NOT_HERE")]
    public async Task LoginIsRefused(string type, string identity, string credentials, int error, string text)
    {
        var client = _server.NewClient();
        await client.MobileLogin("registration", Mail, Password);
        var answer = await client.MobileLogin(type, identity, credentials);
        // Code 1007 comes with three different texts, so both values are compared. A wrong
        // password and an unknown address get the same pair.
        Assert.Equal((error, text), ((int?)answer["error_code"], (string?)answer["desc"]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ConflictEndsInOneCityForAllKeys(bool keepActual)
    {
        // Two devices register a city each; otherwise the address and the token sent below would
        // belong to the same player, and there would be no conflict.
        var (known, client) = (_server.NewClient("another-device-of-this-test"), _server.NewClient());
        await known.MobileLogin("registration", Mail, Password);
        await client.MobileLogin("registration", "john@example.org", Password);
        Dictionary<string, string> mail = new()
        {
            ["connect_type"] = "connect-with-email",
            ["identity"] = Mail,
            ["credentials"] = Password,
            ["login_token"] = client.Token,
        };
        var answer = await client.Ask("mobile.connect", mail);
        Assert.Equal("conflict", (string?)answer["status"]);

        // The actual player is the one whose token came with the request; the connected one is the
        // owner of the address.
        var (actual, connected) = (answer["actual_player"]!, answer["connected_player"]!);
        Dictionary<string, string> choice = new()
        {
            ["actual_pid"] = actual["pid"]!.ToString(),
            ["actual_session_id"] = actual["session_id"]!.ToString(),
            ["actual_login_token"] = actual["login_token"]!.ToString(),
            ["connected_pid"] = connected["pid"]!.ToString(),
            ["connected_session_id"] = connected["session_id"]!.ToString(),
            ["connected_login_token"] = actual["login_token"]!.ToString(),
            ["actual_selected"] = keepActual ? "1" : "0",
        };
        // The choice first carries the actual player's token in place of the connected one's and
        // is refused. The conflict stays open, so the same choice succeeds once the token is
        // right.
        Assert.Equal(1008, (int?)(await client.Ask("mobile.choose", choice))["error_code"]);
        choice["connected_login_token"] = connected["login_token"]!.ToString();
        Assert.Equal("OK", (string?)(await client.Ask("mobile.choose", choice))["result"]);

        var expected = keepActual ? client.PlayerId : known.PlayerId;
        foreach (var (type, identity) in (IEnumerable<(string, string?)>)
            [("guest", null), ("email", Mail), ("login_token", connected["login_token"]!.ToString())])
        {
            await client.MobileLogin(type, identity, Password);
            // The type stands on both sides so that a failure shows which key opened the wrong
            // city.
            Assert.Equal((type, expected), (type, client.PlayerId));
        }
    }

    [Fact]
    public async Task DeletedAccountIsForgottenWhenItsTimeHasCome()
    {
        var (client, other) = (_server.NewClient(), _server.NewClient("another-device-of-this-test"));
        await other.MobileLogin("registration", "john@example.org", Password);
        await client.MobileLogin("registration", Mail, Password);
        await client.Ask("client.login");
        await client.Synchronize(1, """{"action":"delete_account","reason_id":0,"time":1}""");
        await client.Save(1);
        // The account lives for 30 days after the request. On day 29 it still opens, marked as
        // pending, and that login does not call the deletion off, since one more day ends it.
        _server.Clock.Time += TimeSpan.FromDays(29);
        _server.Restart();
        var again = _server.NewClient();
        Assert.NotNull((await again.Login())["pending_deletion"]);
        Assert.Equal(client.PlayerId, again.PlayerId);

        _server.Clock.Time += TimeSpan.FromDays(1);
        _server.Restart();
        again = _server.NewClient();
        // The address is now refused and the device's guest key begins a new city, while the other
        // player's account is untouched.
        Assert.Equal(1007, (int?)(await again.MobileLogin("email", Mail, Password))["error_code"]);
        Assert.Null((await again.Login())["pending_deletion"]);
        Assert.NotEqual(client.PlayerId, again.PlayerId);
        var kept = _server.NewClient("another-device-of-this-test");
        await kept.MobileLogin("email", "john@example.org", Password);
        Assert.Equal(other.PlayerId, kept.PlayerId);
    }

    [Fact]
    public async Task AddressIsAddedOnlyWithTheTokenOfTheCity()
    {
        var client = _server.NewClient();
        await client.Login();
        Dictionary<string, string> mail = new()
        {
            ["connect_type"] = "connect-with-registration",
            ["identity"] = Mail,
            ["credentials"] = Password,
            ["login_token"] = "stolen",
        };
        Assert.Equal(1008, (int?)(await client.Ask("mobile.connect", mail))["error_code"]);
        mail["login_token"] = client.Token;
        var answer = await client.Ask("mobile.connect", mail);
        Assert.Equal(("ok", client.PlayerId), ((string?)answer["status"], answer["actual_player"]!["pid"]!.ToString()));
        // A type that cannot be connected is answered with a status, not with an error code as for
        // the wrong token above.
        mail["connect_type"] = "connect-with-facebook";
        Assert.Equal("unable_to_resolve", (string?)(await client.Ask("mobile.connect", mail))["status"]);
    }
}
