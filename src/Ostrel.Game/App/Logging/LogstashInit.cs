namespace Ostrel.Game.App;

public static class LogstashInit
{
    /// <summary>Where errors are reported before the account server names its own address; without one they are not.</summary>
    public static string? DefaultURL { get; set; }

    /// <summary>Who else reads the log: the console of a developer, or a test.</summary>
#if DEBUG
    internal static ILogTarget? Trace { get; set; } = new CustomTraceTarget();
#else
    internal static ILogTarget? Trace { get; set; }
#endif

    /// <summary>Begins the log of a new session.</summary>
    /// <inheritdoc cref="LogstashLogTarget"/>
    public static void Init(string deviceId, Action<GameError, string?> showError)
    {
        var target = new LogstashLogTarget(new LogEndpoint(DefaultURL, SendAsRawPost: true), AppConfig.ReleaseVersion, showError);
        target.Record.DeviceId = deviceId;
        target.Record.PlayerId = "0";
        target.Record.UserAgent = string.Join(
            ' ', "android", Capabilities.Manufacturer, Capabilities.Version, Capabilities.CpuArchitecture, Capabilities.OS);
        target.Record.Metrics =
            $"{Capabilities.ScreenResolutionX}x{Capabilities.ScreenResolutionY} DPI: {Utils.NumberText(Capabilities.ScreenDPI)}";
        Logger.Install(Trace is null ? [new LogFile(), target] : [Trace, new LogFile(), target]);
        GameContext.SetValue(target);
    }
}
