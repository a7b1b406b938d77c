namespace Ostrel.Game.PreGame;

/// <summary>Tells the server which of two accounts the player keeps.</summary>
public sealed class ChooseAccountLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login)
{
    /// <summary>The token that signs in from now on.</summary>
    public string? Token { get; private set; }

    /// <param name="actual">The account that is open now.</param>
    /// <param name="connected">The one that the other way to sign in leads to.</param>
    public void Choose(VelmoraConnectResultAccount actual, VelmoraConnectResultAccount connected, bool keepActual)
    {
        Token = connected.LoginToken;
        Url = AppConfig.GetMobileChooseURL();
        Name("actual", actual);
        Name("connected", connected);
        UrlVariables["actual_selected"] = keepActual ? "1" : "0";
        Start();
    }

    private void Name(string role, VelmoraConnectResultAccount account)
    {
        UrlVariables[role + "_pid"] = Utils.NumberText(account.Pid);
        UrlVariables[role + "_session_id"] = account.SessionId;
        UrlVariables[role + "_login_token"] = account.LoginToken;
    }
}
