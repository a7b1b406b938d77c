/*
 * Holds constant tags that callers attach to a log entry, as GameContext does with AppInit for a
 * value that no slot takes. The colon at the end belongs to the tag.
 */
namespace Ostrel.Game.Foundation;

/// <summary>Tags by which the remote log is searched.</summary>
public static class LogTag
{
    public const string Uncaught = "UNCAUGHT:";
    public const string AppInit = "APP_INIT:";
    public const string Material = "MATERIAL:";
    public const string Friend = "FRIEND:";
    public const string Client = "CLIENT:";
    public const string Communication = "COMMUNICATION:";
    public const string UI = "UI:";
    public const string Diff = "DIFF:";
    public const string NeedCheck = "NEED_CHECK:";
}
