/*
 * Reads the account server's answer once, in the constructor, and gives it to the game as typed
 * properties. Most values are fixed from then on; SessionId and IsTester can be set from outside.
 * The content address and three file lists begin with the first server, and SwitchToSecondaryCDN
 * moves them to the second. The addresses as they were received stay in private fields, against
 * which UsingPrimaryCDN and UsingSecondaryCDN compare the present one. A caller asks
 * CanSwitchToSecondaryCDN before it switches, because the switch itself does not check.
 */
using System.Text;

namespace Ostrel.Game.Foundation;

/// <summary>What the account server says about the present login.</summary>
public sealed class SessionData
{
    public const string Facebook = "facebook";
    public const string Portal = "portal";

    private const int ShortestDeviceId = 15;

    private static readonly Devari2D.Logger Log = Devari2D.Logger.Of<SessionData>();

    /// <summary>
    /// The addresses as the server gave them. They never change, so the present ContentURL can be
    /// compared with them after a switch.
    /// </summary>
    private readonly string? _contentURL1;
    private readonly string? _contentURL2;
    private readonly string? _filelistURL1;
    private readonly string? _filelistURL2;
    private readonly string? _locaFilelistURL2;
    private readonly string? _definitionFilelistURL2;
    /// <summary>
    /// Must be on, and AvatarBaseURL set, before GetAvatarURL returns an address.
    /// </summary>
    private readonly bool _getAvatar;

    public SessionData(JsonView data)
    {
        // An id shorter than ShortestDeviceId counts as none: 14 characters give null, 15 are
        // kept. The log line below depends on the key alone, so an id that is too short is dropped
        // without a message.
        DeviceId = data.Text("device_id") is { Length: >= ShortestDeviceId } deviceId ? deviceId : null;
        if (!data.Has("device_id"))
            Log.Info("parseFrom() - missing device_id");
        LoginToken = data.Text("login_token");
        if (!data.Has("login_token"))
            Log.Warn("parseFrom() - missing login_token!");
        Pid = data.Int("pid");
        SessionId = data.Text("session_id");
        ServerURL = data.Text("server_url");
        IsDebug = data.Flag("debug");
        PortalAvatarURL = data.Text("portal_avatar_url");
        UserAgent = data.Text("http_user_agent");
        // The first server is the starting point, so UsingPrimaryCDN is true from here until a
        // switch to a different address.
        ContentURL = _contentURL1 = data.Text("content_url1");
        _contentURL2 = data.Text("content_url2");
        FilelistURL = _filelistURL1 = data.Text("filelist_json_url1");
        _filelistURL2 = data.Text("filelist_json_url2");
        LocaFilelistURL = data.Text("loca_filelist_json_url1");
        _locaFilelistURL2 = data.Text("loca_filelist_json_url2");
        DefinitionFilelistURL = data.Text("definition_filelist_json_url1");
        _definitionFilelistURL2 = data.Text("definition_filelist_json_url2");
        MobileUIURL = data.Text("mobile_ui");
        // The value is looked at as text first, so that a missing or empty checksum becomes 0 and
        // is never read as a number.
        MobileUIURLCrc = data.Text("mobile_ui_crc") is null or "" ? 0 : data.Number("mobile_ui_crc");
        LocalizationCode = data.Text("lang");
        TextureFilelistURL = data.Text("texture_filelist_json_url");
        VersionsEnabled = data.Flag("versions_enabled");
        Domain = data.Text("domain");
        IsTester = data.Flag("tester");
        // The presence of "logger_v2" decides both the address and the way of sending. When it is
        // there, "logger" is not read at all.
        Logger = data.Has("logger_v2")
            ? new LogEndpoint(data.Text("logger_v2"), SendAsRawPost: true)
            : new LogEndpoint(data.Text("logger"), SendAsRawPost: false);
        Platform = data.Text("platform");
        PortalURL = data.Text("portal_url");
        DisablePayments = data.Flag("disable_payments");
        ShowStoreButtons = data.Flag("show_store_buttons");
        EnabledCRCChecks = data.Flag("crc_enabled");
        _getAvatar = data.Flag("get_avatar");
        Environment = data.Text("environment");
    }

    /// <summary>Where the social network keeps its players' pictures; without it there are none.</summary>
    public static string? AvatarBaseURL { get; set; }

    public string? DeviceId { get; }

    public string? LoginToken { get; }

    public int Pid { get; }

    public string? SessionId { get; set; }

    public string? ServerURL { get; }

    public bool IsDebug { get; }

    public string? PortalAvatarURL { get; }

    public string? UserAgent { get; }

    public string? ContentURL { get; private set; }

    public string? FilelistURL { get; private set; }

    public string? LocaFilelistURL { get; private set; }

    public string? DefinitionFilelistURL { get; private set; }

    public string? TextureFilelistURL { get; }

    public string? MobileUIURL { get; }

    /// <summary>
    /// A double holds whole numbers exactly up to 2^53, whereas an int ends at 2147483647.
    /// </summary>
    public double MobileUIURLCrc { get; }

    public string? LocalizationCode { get; }

    public bool VersionsEnabled { get; }

    public string? Domain { get; }

    public bool IsTester { get; set; }

    public LogEndpoint Logger { get; }

    public string? Platform { get; }

    public string? PortalURL { get; }

    public bool DisablePayments { get; }

    public bool ShowStoreButtons { get; }

    public bool EnabledCRCChecks { get; }

    public string? Environment { get; }

    /// <summary>
    /// Compares the addresses, not a flag: when the server sends the same address twice, this and
    /// UsingSecondaryCDN are both true.
    /// </summary>
    public bool UsingPrimaryCDN => ContentURL == _contentURL1;

    public bool UsingSecondaryCDN => ContentURL == _contentURL2;

    /// <summary>
    /// With "a" and "b" as addresses this is true before the switch and false after it, since
    /// ContentURL is then "b". With "a" twice it is false from the start, as a switch would change
    /// nothing.
    /// </summary>
    public bool CanSwitchToSecondaryCDN => _contentURL2 is not (null or "") && UsingPrimaryCDN && !UsingSecondaryCDN;

    /// <summary>Everything comes from the second content server from now on. A list that it does not have stays with the first.</summary>
    public void SwitchToSecondaryCDN()
    {
        // Each address falls back by itself when its second one is null. A repeated call assigns
        // the same values again. TextureFilelistURL and MobileUIURL have no second address and
        // stay as they are.
        ContentURL = _contentURL2 ?? ContentURL;
        FilelistURL = _filelistURL2 ?? FilelistURL;
        LocaFilelistURL = _locaFilelistURL2 ?? LocaFilelistURL;
        DefinitionFilelistURL = _definitionFilelistURL2 ?? DefinitionFilelistURL;
        Log.Info("Switch to secondary CDN.");
    }

    /// <summary>The picture of a player of the social network, if pictures are on.</summary>
    public string? GetAvatarURL(string? fbGameId) =>
        _getAvatar && AvatarBaseURL is { } baseURL && !string.IsNullOrEmpty(fbGameId)
            ? $"{baseURL}{Uri.EscapeDataString(fbGameId)}/picture?width=120&height=120"
            : null;

    /// <summary>
    /// With the code "de" and the file name "ships" the result is "CSV/de/ships.csv", a relative
    /// path without a server.
    /// </summary>
    public string CreateLocalizationUrlForFile(string fileName) => $"CSV/{LocalizationCode}/{fileName}.csv";

    /// <summary>For the log: without session id, login token and device id.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        Add("isDebug", IsDebug);
        Add("pid", Pid);
        Add("portalAvatarURL", PortalAvatarURL);
        Add("versionsEnabled", VersionsEnabled);
        Add("portalURL", PortalURL);
        Add("domain", Domain);
        Add("isTester", IsTester);
        Add("logger ", (Logger.SendAsRawPost ? "(raw) " : " ") + Logger.Url);
        Add("userAgent", UserAgent);
        Add("contentURL", ContentURL);
        Add("contentURL1", _contentURL1);
        Add("contentURL2", _contentURL2);
        Add("filelistURL", FilelistURL);
        Add("filelistURL1", _filelistURL1);
        Add("filelistURL2", _filelistURL2);
        Add("localizationCode", LocalizationCode);
        Add("platform", Platform);
        Add("mobileUIURL", MobileUIURL);
        Add("mobileUIURLCrc", MobileUIURLCrc);
        Add("showStoreButtons", ShowStoreButtons);
        return text.ToString();

        // Writes flags in lower case, where .NET would print "True" and "False". A null value
        // leaves only the label and the separator.
        void Add(string label, object? value) =>
            text.Append(label).Append(value is bool flag ? (flag ? "true" : "false") : value).Append("; ");
    }
}
