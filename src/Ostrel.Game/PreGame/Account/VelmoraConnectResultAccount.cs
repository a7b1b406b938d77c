namespace Ostrel.Game.PreGame;

/// <summary>One of the accounts between which a player may have to choose.</summary>
public sealed record VelmoraConnectResultAccount(int Pid, int VelmoraId, string? SessionId, string? LoginToken, string? Name, int Level)
{
    public VelmoraConnectResultAccount(JsonView data)
        : this(
            data.Int("pid"), data.Int("velmora_id"), data.Text("session_id"), data.Text("login_token"), data.Text("name"), data.Int("level"))
    {
    }
}
