/*
 * Holds the error numbers in one number space with the log levels, and turns a number into words
 * for the player. GetTitle, GetServerErrorText and GetErrorText each map a code to a text key and
 * look it up through LocalizeKey. Where a code has no key, or the key no text, they fall back to
 * something more general, down to fixed English words. So they can be called before LocalizeKey is
 * set or a GameContext exists.
 */
using System.Collections.Frozen;

namespace Ostrel.Game.Server;

/// <summary>The numbers under which client and server speak of errors, and what the player is told of them.</summary>
public static class ErrorCode
{
    // Levels of the log.
    public const int Error = 0;
    public const int Warning = 1;
    public const int Notice = 2;
    public const int Info = 3;
    public const int Debug = 4;
    public const int Critical = 5;
    public const int Alert = 6;
    public const int Emergency = 7;

    // Found by the client.
    public const int UserCancelledActionGp1 = 8;
    /// <summary>
    /// Used when an answer cannot be parsed as JSON, whatever the name says; the batch is then sent
    /// again.
    /// </summary>
    public const int TaskCorruptedXml = 101;
    public const int Login = 102;
    public const int Update = 103;
    public const int DevariInit = 104;
    public const int UIInit = 105;
    /// <summary>
    /// Reported when 32 seconds pass after a send without an answer.
    /// </summary>
    public const int WatchdogTimeout = 106;
    public const int TaskIOError = 107;
    public const int TaskSecurityError = 108;
    public const int Context3DNotAvailable = 109;
    /// <summary>
    /// The answer names another batch than the one under way.
    /// </summary>
    public const int TaskWrongCollectionId = 110;
    /// <summary>
    /// The answer has no "task_id" at all, so it cannot be matched to a batch.
    /// </summary>
    public const int MissingCollectionId = 111;

    // Said by the server.
    public const int WrongCollectionId = 1001;
    public const int WarningCd = 1003;
    public const int Maintenance = 1004;
    public const int PlayerMaintenance = 1005;
    public const int PlayerBanned = 1006;
    public const int PlayerNotFound = 1007;
    public const int InvalidSession = 1008;
    public const int WrongSession = 1009;
    public const int ExpiredSession = 1010;
    public const int InvalidBuildVersion = 1011;
    public const int IncompatibleContent = 1012;
    public const int ForbiddenContent = 1013;
    public const int LoginValidationError = 1016;
    public const int GoToStore = 1018;
    public const int UserCancelledAction = 1019;
    public const int FlashScriptLongExec = 1502;
    public const int MobileLoginTimeout = 1999;
    /// <summary>
    /// Unlike WorkingOnCollection, this is not tried again: CommunicationStack reports it as an
    /// error that ends the game.
    /// </summary>
    public const int CollectionInFuture = 2000;
    public const int CollectionInPast = 2001;
    public const int TaskInPast = 2002;
    public const int TaskInFuture = 2003;

    /// <summary>The server has not finished this very batch; it wants to be asked again.</summary>
    public const int WorkingOnCollection = 2005;

    // Said by the platform.
    public const int FlashNoNetwork = GameError.NetworkFailure;
    public const int OperationDisabledCancelledIos = 10999;
    public const int UserCancelledActionGp2 = 12501;

    /// <summary>For the time before there are any texts.</summary>
    public const string WentWrong = "Something has gone wrong, and it was not you. Please restart. Details:";

    /// <summary>
    /// Membership goes by this list, not by a range of numbers: 101, which the client finds itself,
    /// is in it, while 1001 and 2000 are not.
    /// </summary>
    private static readonly FrozenSet<int> ServerErrors = FrozenSet.Create(
        Error, Warning, Notice, Info, Debug, Critical, Alert, Emergency, TaskCorruptedXml, Login, Update, TaskIOError,
        TaskSecurityError, WarningCd, Maintenance, PlayerMaintenance, PlayerBanned, PlayerNotFound, InvalidSession,
        WrongSession, ExpiredSession, InvalidBuildVersion, IncompatibleContent, ForbiddenContent, GoToStore);

    /// <summary>Finds a text in the player's language; null when there is none. An error may come before there are any texts.</summary>
    public static Func<string, string?>? LocalizeKey { get; set; }

    public static bool IsServerError(int code) => ServerErrors.Contains(code);

    /// <summary>
    /// A null code matches none of the named cases and gets the general title, as any unlisted code
    /// does.
    /// </summary>
    public static string GetTitle(int? code = null) => Localize(code switch
    {
        Maintenance or PlayerMaintenance or PlayerBanned => "SPCLMA005",
        InvalidBuildVersion => "SPCLMA002",
        _ => "SPCLMA004",
    }) ?? "Error";

    public static string GetServerErrorText(int code, string info)
    {
        // Null means that the code has no text of its own, which leads to the general text with
        // details below.
        var key = code switch
        {
            Maintenance => "SPCLMA006",
            PlayerMaintenance or PlayerBanned => "SPCLMA007",
            WrongSession => "SPCLMA003",
            ExpiredSession => "SPCLMA008",
            InvalidBuildVersion => "SPCLMA001",
            IncompatibleContent or ForbiddenContent => "SPCLMA009",
            _ => null,
        };
        // A text found here replaces everything else: for 1004 with a text for its key, info is
        // not shown.
        if (key is not null && Localize(key) is { } text)
            return text;
        // An error may come before the context exists. The session is then null, and its three
        // values are left blank in the text while their labels stay.
        var session = GameContext.Exists ? GameContext.SessionData : null;
        return $"{Explain(info)}\nenvironment: {session?.Environment}\nplayer id: {session?.Pid}\nplatform: {session?.Platform}\nversion: {AppConfig.ReleaseVersion}";
    }

    public static string GetErrorText(int code, string info)
    {
        // Codes outside these three go straight to the general text, even those that
        // GetServerErrorText knows.
        var key = code switch
        {
            FlashNoNetwork => "SPCLMA016",
            Context3DNotAvailable => "SPCLMA018",
            WatchdogTimeout => "SPCLMA014",
            _ => null,
        };
        if (key is not null && Localize(key) is { } text)
            return text;
        // Shows info but, unlike GetServerErrorText, no session details.
        return Explain(info);
    }

    /// <summary>
    /// WentWrong steps in when the general text cannot be found either, so info always has a
    /// sentence before it.
    /// </summary>
    private static string Explain(string info) => $"{Localize("SPCLMA011") ?? WentWrong}\n{info}";

    /// <summary>
    /// Gives null both when no lookup is set and when the lookup finds nothing, so callers need
    /// only one fallback.
    /// </summary>
    private static string? Localize(string key) => LocalizeKey?.Invoke(key);
}
