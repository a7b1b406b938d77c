/*
 * Builds a set of fields for each report, adds the session's pid and id, and starts a RepeatLoader
 * with them. The public reports differ only in address and fields and share Send. It takes both as
 * functions, so that an exception while they are worked out is caught and logged instead of
 * reaching the caller. StartLoading has to run before FinishedLoading, which sends the difference
 * between two clock readings.
 */
namespace Ostrel.Game.Platform;

/// <summary>Tells the server what machine the game runs on and how long it took to start. Nobody waits for an answer.</summary>
public sealed class HostTrackingService
{
    private const int Tries = 2;

    private static readonly Logger Log = Logger.Of<HostTrackingService>();

    /// <summary>
    /// Is 0 until StartLoading runs; the loading time sent would then be the whole clock reading.
    /// </summary>
    private double _startLoading;

    public void StartLoading() => _startLoading = SynchronizedTime.LocalTime;

    public void LoginFinished() => Send(AppConfig.GetTrackingDeviceInfoURL, () => new()
    {
        ["capabilities"] =
            $"{Capabilities.ServerString()}&_DI=null&_DDI={Utils.NumberText(Capabilities.GetDiagonalDimensionInches())}",
        ["app_version_client"] = AppConfig.ReleaseVersion,
        ["language"] = Capabilities.Language,
        ["os"] = AppConfig.Platform.TrackingID,
        ["resolution_x"] = Utils.NumberText(Capabilities.ScreenResolutionX),
        ["resolution_y"] = Utils.NumberText(Capabilities.ScreenResolutionY),
    });

    /// <param name="times">Milliseconds by the names of the steps.</param>
    public void FinishedLoading(IReadOnlyDictionary<string, int> times) => Send(AppConfig.GetTrackingFinishedLoadingURL, () => new()
    {
        ["loading_time"] = Utils.NumberText(SynchronizedTime.LocalTime - _startLoading),
        ["step_times"] = ToJson(times),
    });

    /// <summary>What the player did with the window that says how many gems are missing.</summary>
    public void IntermediaryScreenHandle(string action, int? amount = null, string? origin = null, int? popUpId = null) =>
        Send(AppConfig.GetTrackingGemPopupURL, () => new()
        {
            ["action"] = action,
            ["amount"] = Utils.NumberText(amount ?? 0),
            ["origin"] = origin ?? "",
            ["pop_up_id"] = Utils.NumberText(popUpId ?? 0),
        });

    /// <summary>
    /// A step "a" of 5 ms becomes {"times": {"a": "5"}}, with a line break after the inner brace.
    /// Names go in unescaped, so they must hold no quotes or backslashes.
    /// </summary>
    private static string ToJson(IReadOnlyDictionary<string, int> times) =>
        "{\"times\": {\n" + string.Join(",\n", times.Select(static step => $"\"{step.Key}\": \"{step.Value}\"")) + "}}";

    /// <summary>Statistics never stop the game.</summary>
    private static void Send(Func<string> url, Func<Dictionary<string, string?>> fields)
    {
        try
        {
            // When this is null, reading Pid below throws and the report is dropped with a
            // warning, not kept for later.
            var session = GameContext.SessionData;
            var loader = new RepeatLoader(url()) { Fails = Tries };
            foreach (var (name, value) in fields())
                loader.UrlVariables[name] = value;
            loader.UrlVariables["pid"] = Utils.NumberText(session.Pid);
            loader.UrlVariables["session_id"] = session.SessionId;
            loader.Start();
        }
        catch (Exception error)
        {
            Log.Warn("Tracking failed. {0}", error.Message);
        }
    }
}
