namespace Ostrel.Game.PreGame;

/// <summary>One request to the account server. Set the callbacks before it starts.</summary>
public abstract class VelmoraURLLoader : RepeatLoader
{
    private const int MaxFails = 3;

    protected VelmoraURLLoader(VelmoraAIRLogin login, string? loginPlatform = null)
        : base("")
    {
        Account = login;
        LoginPlatform = loginPlatform;
        Fails = MaxFails;
    }

    /// <summary>The platform that a successful login belongs to.</summary>
    public string? LoginPlatform { get; }

    protected VelmoraAIRLogin Account { get; }

    /// <summary>Every attempt carries the present answers of the player.</summary>
    public override void Start()
    {
        UrlVariables["device_id"] = DeviceIDToken.GetDeviceId();
        UrlVariables["platform"] = AppConfig.GetPlatformForVelmoraUrlLoader();
        UrlVariables["game_lang"] = Account.Language;
        UrlVariables["json"] = "1";
        if (VelmoraAIRLogin.ClientVersion is { } version)
            UrlVariables["version"] = version;
        if (DataConsent.AnswerToSend is { } consent)
            UrlVariables["gdpr"] = consent;
        base.Start();
    }

    /// <summary>Answers about an account hold its keys.</summary>
    protected override string Quote(string answer) => "";

    protected void SendLogin(string type, string? identity, string? credentials = null)
    {
        Url = AppConfig.GetMobileLoginURL();
        UrlVariables["login_type"] = type;
        UrlVariables["device_model_identifier"] = GDevice.Model;
        Identify(identity, credentials);
        Start();
    }

    /// <summary>Links another way to sign in to the account that is open now.</summary>
    protected void SendConnect(string type, string? identity, string? credentials = null)
    {
        Url = AppConfig.GetMobileConnectURL();
        UrlVariables["connect_type"] = type;
        UrlVariables["pid"] = Utils.NumberText(Account.Pid);
        UrlVariables["session_id"] = Account.SessionId;
        UrlVariables["login_token"] = Account.Token;
        UrlVariables["fix"] = "1";
        Identify(identity, credentials);
        Start();
    }

    private void Identify(string? identity, string? credentials)
    {
        UrlVariables["identity"] = identity;
        if (credentials is not null)
            UrlVariables["credentials"] = credentials;
    }
}
