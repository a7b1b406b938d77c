namespace Ostrel.Game.Server;

/// <summary>A request to the game server beside the batches of tasks. It carries the session and is sent at once.</summary>
public sealed class SingleRequest : RepeatLoader
{
    private const int MaxFails = 3;

    public SingleRequest(string url, Action<string> onSuccess, Action<GameError> onFail)
        : base(url)
    {
        Fails = MaxFails;
        OnSuccess = onSuccess;
        OnFail = onFail;
        var session = GameContext.SessionData;
        UrlVariables["pid"] = Utils.NumberText(session.Pid);
        UrlVariables["session_id"] = session.SessionId;
        UrlVariables["json"] = "true";
        if (session.IsDebug)
            UrlVariables["local"] = "1";
        Start();
    }
}
