/*
 * Plays the game's part in the tests by posting form fields and reading JSON answers. MobileLogin
 * comes first, because it stores the player id, session id and token, and each later request and
 * signature uses that session. Synchronize builds a signed batch and goes through Ask, which goes
 * through Send. Save does not use HTTP but hands the document straight to the server's sink.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Ostrel.Game.Server;

namespace Ostrel.Server.Tests;

/// <summary>Speaks to the server as the game does, one bare request at a time.</summary>
/// <param name="documents">Where it saves, unless the server runs in another process.</param>
public sealed class GameClient(string address, string deviceId, IPlayerDocumentSink? documents = null)
{
    private static readonly HttpClient Http = new();

    public string PlayerId { get; set; } = "";
    public string SessionId { get; set; } = "";
    public string Token { get; set; } = "";

    public async Task<JsonObject> MobileLogin(string type = "guest", string? identity = null, string credentials = "")
    {
        var answer = await Ask("mobile.login", new()
        {
            ["login_type"] = type,
            ["identity"] = identity ?? deviceId,
            ["credentials"] = credentials,
            ["device_id"] = deviceId,
            ["game_lang"] = "EN",
        });
        // A refused login has no player id, so the earlier session stays in place and the caller
        // can inspect the answer.
        if (answer["pid"] is { } playerId)
            (PlayerId, SessionId, Token) = (playerId.ToString(), answer["session_id"]!.ToString(), answer["login_token"]!.ToString());
        return answer;
    }

    public async Task<JsonObject> Login()
    {
        await MobileLogin();
        return await Ask("client.login");
    }

    /// <summary>Saves the keys of a document that was written after so many answers.</summary>
    public Task<bool> Save(int answered, string document = "{}") => documents!.SaveDocument(SessionId, answered, Encoding.UTF8.GetBytes(document));

    public Task<JsonObject> Synchronize(int taskId, params string[] tasks) => Ask("client.synchronize", Batch(taskId, tasks));

    public Dictionary<string, string> Batch(int taskId, params string[] tasks)
    {
        // The signature covers this exact text, so the same string must be signed and sent. The
        // session must exist by then.
        var data = $$"""{"task": [{{string.Join(',', tasks)}}], "task_id": {{taskId}}, "time": 1}""";
        return new() { ["data"] = data, ["sig"] = Sign(data) };
    }

    /// <summary>
    /// Covers at most the first 224 characters, then the session id and the shared signature: a
    /// batch of 100 characters goes in whole, one of 300 only up to its 224th.
    /// </summary>
    public string Sign(string data) => Convert.ToHexStringLower(
        MD5.HashData(Encoding.UTF8.GetBytes(data[..Math.Min(224, data.Length)] + SessionId + TestServer.Signature)));

    /// <summary>
    /// For calls that must succeed: any status but 200 fails the test here. Tests that expect a
    /// refusal use Send.
    /// </summary>
    public async Task<JsonObject> Ask(string endpoint, Dictionary<string, string>? fields = null)
    {
        var (status, text) = await Send(endpoint, fields);
        Assert.Equal(HttpStatusCode.OK, status);
        return JsonNode.Parse(text)!.AsObject();
    }

    public async Task<(HttpStatusCode Status, string Text)> Send(
        string endpoint, Dictionary<string, string>? fields = null, Action<HttpRequestMessage>? change = null)
    {
        var form = new Dictionary<string, string> { ["pid"] = PlayerId, ["session_id"] = SessionId, ["json"] = "true" };
        // Given fields overwrite the defaults, so a test can send a wrong player or session id.
        foreach (var (name, value) in fields ?? [])
            form[name] = value;
        using var request = new HttpRequestMessage(HttpMethod.Post, address + endpoint) { Content = new FormUrlEncodedContent(form) };
        request.Headers.Add("VLM-PLATFORM", "mobile");
        // Runs last, so it can still alter or remove the header set above.
        change?.Invoke(request);
        using var answer = await Http.SendAsync(request);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }
}
