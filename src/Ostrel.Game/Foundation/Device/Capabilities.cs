namespace Ostrel.Game.Foundation;

/// <summary>Facts about the machine, as the server and the remote log want them.</summary>
public static class Capabilities
{
    /// <summary>What desktops do not tell.</summary>
    private const string Unknown = "n/a";

    public static string Manufacturer => Unknown;

    public static string CpuArchitecture => Unknown;

    public static string DeviceModel => GDevice.Model;

    public static string OS => GDevice.OperatingSystemText;

    public static string Language => GDevice.SystemLanguage;

    /// <summary>The kind of client: this one counts as the desktop's, whatever the system.</summary>
    public static string Version => "WIN";

    public static double ScreenDPI => Engine.Instance.Context.Window.Dpi;

    public static int ScreenResolutionX => Engine.Instance.Context.Window.PixelSize.Width;

    public static int ScreenResolutionY => Engine.Instance.Context.Window.PixelSize.Height;

    /// <summary>In gigabytes.</summary>
    public static int SystemMemory => Gigabytes(GDevice.SystemMemory);

    /// <summary>In gigabytes, 0 when unknown.</summary>
    public static int GraphicsMemory => Gigabytes(GDevice.GraphicsMemory);

    public static double GetDiagonalDimensionInches() =>
        double.Hypot(ScreenResolutionX / ScreenDPI, ScreenResolutionY / ScreenDPI);

    /// <summary>All of it as the query of an address.</summary>
    public static string ServerString() => GetUrlUtil.CreateUrlParamString(
    [
        new("DEB", "false"),
        new("L", Language),
        new("LFD", "false"),
        new("OS", OS),
        new("PT", Unknown),
        new("DP", Utils.NumberText(ScreenDPI)),
        new("R", $"{ScreenResolutionX}x{ScreenResolutionY}"),
        new("DM", DeviceModel),
        new("V", Version),
        new("system_memory", Utils.NumberText(SystemMemory)),
        new("graphics_memory", Utils.NumberText(GraphicsMemory)),
    ]);

    private static int Gigabytes(int megabytes) => (int)Math.Floor(megabytes / 1024.0 + 0.5);
}
