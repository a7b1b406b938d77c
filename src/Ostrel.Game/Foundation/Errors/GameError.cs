namespace Ostrel.Game.Foundation;

/// <summary>A failure as it travels through the callbacks of requests and start-up steps.</summary>
public class GameError(string message, int id = 0, string cfRay = GameError.NoTrace, string stackTrace = "") : Exception(message)
{
    /// <summary>There was no connection.</summary>
    public const int NetworkFailure = 2032;

    public const string NoTrace = "n/a";

    /// <summary>The code that client and server share, 0 without one.</summary>
    public int Id { get; } = id;

    /// <summary>The header "cf-ray" of the failed answer, by which it is found in the server's logs.</summary>
    public string CfRay { get; } = cfRay;

    /// <summary>A file of the content, without which there is no game, did not come or could not be read.</summary>
    public bool LacksContent { get; init; }

    public override string StackTrace { get; } = stackTrace;

    public override string ToString() => $"{GetType().FullName}: id: {Id} message: {Message} stackTrace: {StackTrace}";
}
