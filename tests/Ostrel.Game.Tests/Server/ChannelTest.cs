using System.Net;
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>For tests of the task channel: a session, and what the channel sent to the server behind it.</summary>
public abstract class ChannelTest : GameTest
{
    /// <summary>Builds what a start would have built once the player is logged in.</summary>
    public static CommunicationStack Register(string session = """{"pid":7,"session_id":"abc","login_token":""}""")
    {
        GameContext.SetValue(new SessionData(new JsonView(JsonElement.Parse(session))));
        GameContext.SetValue(new GameSettingsModel(new JsonView(JsonElement.Parse("""{"fx":1,"music":1,"fxVolume":50,"musicVolume":50,"scale":1000,"mapScale":1000}"""))));
        GameContext.SetValue(new SharedDispatcher());
        var stack = new CommunicationStack(6);
        GameContext.SetValue(stack);
        return stack;
    }

    protected static ITask Guide(int taskId) => new FinishPersonalGuideTask { TaskId = taskId, IsTaskFinished = 1 };

    /// <summary>The form fields of a request as it came over the line.</summary>
    protected static Dictionary<string, string> Fields(string request) =>
        request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..].Split('&').Select(pair => pair.Split('='))
            .ToDictionary(pair => pair[0], pair => WebUtility.UrlDecode(pair[1]));

    protected static JsonElement Batch(string request) => JsonElement.Parse(Fields(request)["data"]);
}
