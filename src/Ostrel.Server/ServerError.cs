namespace Ostrel.Server;

/// <summary>The error codes of the protocol that this server uses.</summary>
internal enum ServerError
{
    LoginFailed = 102,
    WrongCollection = 1001,
    PlayerNotFound = 1007,
    InvalidSession = 1008,
    ReplacedSession = 1009,
    LoginRefused = 1016,
}
