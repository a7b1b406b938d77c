/*
 * Sends the server requests it must turn away and checks both the refusal and that ordinary use
 * still works afterwards. The tests cover the address and headers of a request, the session that
 * goes with a player, the form and signature of a task batch, the files handed out, and what ends
 * up in the data folder and the log. Most go through GameClient. Where an HTTP client would tidy
 * the request or complete it, the bytes are written to a socket by hand.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ostrel.Server.Tests;

public sealed class SecurityTests : IDisposable
{
    private const string Heartbeat = """{"action":"heartbeat","time":1}""";

    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Each entry changes one thing in a request that is otherwise in order. A path with a leading
    /// slash replaces the whole path and so loses the secret, while the bare "admin" replaces the
    /// last segment and keeps it. The large body is one byte over 1 MiB.
    /// </summary>
    public static TheoryData<string, HttpStatusCode, Action<HttpRequestMessage>> Strangers => new()
    {
        { "without the secret", HttpStatusCode.NotFound, request => request.RequestUri = new Uri(request.RequestUri!, "/client.login") },
        { "with a wrong secret", HttpStatusCode.NotFound, request => request.RequestUri = new Uri(request.RequestUri!, $"/{new string('0', 32)}/client.login") },
        { "under another host name", HttpStatusCode.Forbidden, request => request.Headers.Host = "ostrel.example" },
        { "from a web page", HttpStatusCode.Forbidden, request => request.Headers.Add("Origin", "null") },
        { "from a web form", HttpStatusCode.Forbidden, request => request.Headers.Remove("VLM-PLATFORM") },
        { "to an unknown endpoint", HttpStatusCode.NotFound, request => request.RequestUri = new Uri(request.RequestUri!, "admin") },
        { "too large", HttpStatusCode.RequestEntityTooLarge, request => request.Content = new ByteArrayContent(new byte[1024 * 1024 + 1]) },
        { "in pieces of unknown length", HttpStatusCode.LengthRequired, request => request.Headers.TransferEncodingChunked = true },
    };

    [Theory]
    [MemberData(nameof(Strangers))]
    public async Task StrangerIsRefused(string request, HttpStatusCode expected, Action<HttpRequestMessage> change)
    {
        var client = _server.NewClient();
        await client.Login();
        // The description is compared along with the status so that a failure names its case.
        Assert.Equal((request, expected), (request, (await client.Send("client.login", null, change)).Status));
        // The same request without the change is accepted, which shows that the refusal came from
        // the change and did not end the session.
        Assert.Equal(HttpStatusCode.OK, (await client.Send("client.login")).Status);
    }

    [Fact]
    public async Task StrangerIsRefusedBeforeHisBodyIsRead()
    {
        var address = new Uri(_server.Running.Address);
        using var client = new TcpClient();
        var cancel = TestContext.Current.CancellationToken;
        await client.ConnectAsync(address.Host, address.Port, cancel);
        var stream = client.GetStream();

        // Announces 1048576 bytes and sends 10. A server that waited for the whole body would not
        // answer, so the 404 must come from the path alone.
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"POST /x HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: 1048576\r\n\r\nunfinished"), cancel);

        Assert.StartsWith("HTTP/1.1 404", await new StreamReader(stream).ReadLineAsync(cancel), StringComparison.Ordinal);
    }

    [Fact]
    public async Task SessionProvesThePlayer()
    {
        // Two players from two devices, so that a session that is valid for one can be tried with
        // the other's id.
        var (client, other) = (_server.NewClient(), _server.NewClient("another-device-of-this-test"));
        await client.MobileLogin("registration", "mary@example.org", "a long password");
        await client.Ask("client.login");
        await other.MobileLogin("registration", "john@example.org", "a long password");
        (string PlayerId, string SessionId, int Error)[] cases =
        [
            (client.PlayerId, "unknown", 1008),
            (other.PlayerId, client.SessionId, 1008),
            ("1", client.SessionId, 1007),
            ("' OR 1=1 --", client.SessionId, 1007),
            (client.PlayerId, "' OR 1=1 --", 1008),
        ];
        // A player id that is not known gives 1007. A known one with a session that is not its own
        // gives 1008, even if the session belongs to somebody else. The texts with quotes must be
        // treated like other unknown values. The check has to hold at each of the endpoints, not
        // just at login.
        foreach (var (playerId, sessionId, error) in cases)
        {
            foreach (var endpoint in (string[])["client.login", "client.update", "client.synchronize", "client.friend_list"])
            {
                var answer = await client.Ask(endpoint, new() { ["pid"] = playerId, ["session_id"] = sessionId });
                Assert.Equal((playerId, endpoint, error), (playerId, endpoint, (int?)answer["error_code"]));
            }
        }
    }

    [Fact]
    public async Task UnreadableBatchIsAskedForAgain()
    {
        var client = _server.NewClient();
        await client.Login();
        // Covers text that is not a JSON object, missing or wrongly typed fields, an empty list,
        // 51 tasks, a number too large for a double, half of a surrogate pair, an inst_id beyond
        // the 32-bit range, and arrays nested 20 deep.
        string[] batches =
        [
            "", "null", "[]", "{", """{"task_id":1}""", """{"task":[],"task_id":1}""", """{"task":[7],"task_id":1}""",
            $$"""{"task":[{{Heartbeat}}],"task_id":"1"}""",
            $$"""{"task":[{{string.Join(',', Enumerable.Repeat(Heartbeat, 51))}}],"task_id":1}""",
            $$"""{"task":[{"action":"x","amount":1e999}],"task_id":1}""",
            """{"task":[{"action":"save_settings","settings":{"name":"\ud800"}}],"task_id":1}""",
            $$"""{"task":[{"action":"x","inst_id":99999999999}],"task_id":1}""",
            $$"""{"task":[{"action":"x","deep":{{new string('[', 20)}}{{new string(']', 20)}}}],"task_id":1}""",
        ];
        foreach (var data in batches)
        {
            // The signature fits the text, so the refusal is due to the content.
            var (status, _) = await client.Send("client.synchronize", new() { ["data"] = data, ["sig"] = client.Sign(data) });
            Assert.Equal((data, HttpStatusCode.BadRequest), (data, status));
        }
        // The other way round: a batch that is in order, with the signature of a different text.
        var batch = client.Batch(1, Heartbeat);
        batch["sig"] = client.Sign("another text");
        Assert.Equal(HttpStatusCode.BadRequest, (await client.Send("client.synchronize", batch)).Status);

        // A task that lacks what its action needs is no reason to end the session, and spoils nothing.
        Assert.Equal("OK", (string?)(await client.Synchronize(1, """{"action":"save_settings"}""", """{"action":"save_settings","settings":null}"""))["result"]);
        await client.Save(1);
        // The test sent no volume, so 80 is what the account had before, and the settings given as
        // null have not replaced it.
        Assert.Equal(80, (int?)(await client.Login())["settings"]!["musicVolume"]);
    }

    [Fact]
    public async Task OnlyListedFilesAreHandedOut()
    {
        // The list maps the name json/a.json to the stored name 0123.json. Files are asked for by
        // the stored name, and the list must be in place before the restart below.
        File.WriteAllText(Path.Combine(_server.ContentFolder, "filelist.json"), """{"files":[{"file":"json/a.json","hash":"0123.json","crc":1}]}""");
        File.WriteAllText(Path.Combine(_server.ContentFolder, "0123.json"), "content");
        File.WriteAllText(Path.Combine(_server.ContentFolder, "unlisted"), "private");
        _server.Restart();
        // The query after the name does not take part in the lookup.
        Assert.EndsWith("\r\n\r\ncontent", await RawGet("content/0123.json?0.5"), StringComparison.Ordinal);
        Assert.Contains("json/a.json", await RawGet("filelist.json"), StringComparison.Ordinal);
        // Refused are a file that is there but not listed, paths that climb out of the folder,
        // plain or encoded, the list itself, the listed name in place of the stored one, and an
        // empty name.
        foreach (var path in (string[])["unlisted", "../data/players.db", "..%2Fdata%2Fplayers.db", "filelist.json", "json/a.json", ""])
            Assert.StartsWith("HTTP/1.1 404", await RawGet("content/" + path), StringComparison.Ordinal);
        // The list lacks this archive, and the log has to say so.
        Assert.Contains("definitions_json.zip", _server.LogText, StringComparison.Ordinal);
    }

    [Fact]
    public async Task SecretsAreNeitherStoredNorLogged()
    {
        var client = _server.NewClient();
        await client.MobileLogin("registration", "mary@example.org", "a long password");
        await client.Ask("client.login");
        await client.Synchronize(1, """{"action":"save_token","token":"push-secret","type":"push_notification"}""");
        // The game may write its session id into the document, and the server has to leave it out
        // of what it stores.
        await client.Save(1, $$"""{"session_id":"{{client.SessionId}}"}""");
        // Ends the server before its files are read, so that they are complete and no longer in
        // use.
        _server.Running.Dispose();

        // Latin-1 turns each byte into one character, so binary database files can be searched as
        // text without losing any.
        var stored = string.Concat(Directory.GetFiles(_server.DataFolder).Select(path => Encoding.Latin1.GetString(File.ReadAllBytes(path))));
        // Shows that the search does find stored text. Without it the checks below could pass on
        // empty files.
        Assert.Contains("mary@example.org", stored, StringComparison.Ordinal);
        foreach (var secret in (string[])[client.SessionId, client.Token, "a long password", "push-secret", "a-device-of-this-test"])
            Assert.DoesNotContain(secret, stored + _server.LogText, StringComparison.Ordinal);
        // On Unix the folder must be open to its owner and nobody else; Windows has no such mode
        // to read.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(_server.DataFolder));
        _server.Restart();
    }

    /// <summary>The answer to a GET whose path goes out as it stands; an HTTP client would resolve the dots first.</summary>
    private async Task<string> RawGet(string path)
    {
        var address = new Uri(_server.Running.Address);
        using var client = new TcpClient();
        await client.ConnectAsync(address.Host, address.Port);
        var stream = client.GetStream();
        // Asks the server to close the connection after the answer, for reading to the end would
        // otherwise wait on an open one.
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"GET {address.AbsolutePath}{path} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\n\r\n"));
        return await new StreamReader(stream).ReadToEndAsync();
    }
}
