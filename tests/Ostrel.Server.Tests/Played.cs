using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server.Tests;

/// <summary>A player on a server with the game's real definitions, who saves before every batch as the game does.</summary>
public sealed class Played : IDisposable
{
    private int _answered;

    public Played() => Server.RestartWithContent();

    public TestServer Server { get; } = new();

    public GameClient Client { get; private set; } = null!;

    public DefinitionsDatabase Definitions => field ??= DefinitionsDatabase.LoadArchive(File.ReadAllBytes(Path.Combine(Server.ContentFolder, "0123.zip")));

    public long Now => Server.Clock.Time.ToUnixTimeSeconds();

    /// <summary>Ends the server without a further save, and logs in on a new one.</summary>
    public async Task<JsonObject> Start()
    {
        Server.Restart();
        (Client, _answered) = (Server.NewClient(), 0);
        return await Client.Login();
    }

    /// <summary>A task at the present time.</summary>
    public JsonObject Task(string action, string data = "{}", string? deed = null)
    {
        var task = JsonNode.Parse(data)!.AsObject();
        (task["action"], task["time"]) = (action, Now);
        return new JsonObject { ["task"] = task, ["deed"] = deed is null ? null : JsonNode.Parse(deed) };
    }

    /// <summary>Saves some keys of the document, with the tasks that are queued.</summary>
    public async Task Save(string changes, params JsonObject[] open)
    {
        var document = JsonNode.Parse(changes)!.AsObject();
        var standIn = document.Part("stand_in");
        (standIn["answered"], standIn["open"]) = (_answered, open.Select(static task => task.DeepClone()).ToJsonArray());
        Assert.True(await Client.Save(_answered, document.ToJsonString()));
    }

    /// <summary>Saves, sends the tasks or a heartbeat, and answers what was pushed.</summary>
    public async Task<JsonObject> Send(string changes = "{}", params JsonObject[] tasks)
    {
        tasks = tasks.Length > 0 ? tasks : [Task("heartbeat")];
        await Save(changes, tasks);
        var answer = await Client.Synchronize(++_answered, [.. tasks.Select(static task => task["task"]!.ToJsonString())]);
        Assert.DoesNotContain("skipped", Server.LogText, StringComparison.Ordinal);
        return answer.Part("push");
    }

    public void Dispose() => Server.Dispose();
}
