namespace Ostrel.Game.Models;

/// <summary>What became of the question whether advertisers may track the player.</summary>
public static class AppTrackingTransparencyState
{
    public const string Presented = "presented";
    public const string Denied = "denied";
    public const string Authorized = "authorized";
    public const string Restricted = "restricted";
    public const string AlreadyDetermined = "already_determined";
    public const string Error = "error";
}
