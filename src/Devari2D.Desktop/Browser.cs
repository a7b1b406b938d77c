using System.ComponentModel;
using System.Diagnostics;

namespace Devari2D.Desktop;

/// <summary>The system's browser.</summary>
internal static class Browser
{
    /// <summary>Who has looked for a browser for so long has found one, and may now be that browser.</summary>
    private static readonly TimeSpan LongestSearch = TimeSpan.FromSeconds(10);

    private static readonly Logger Log = Logger.Of(typeof(Browser));

    /// <returns>False when none has taken the address.</returns>
    public static Task<bool> Open(Uri address) => Task.Run(async () =>
    {
        try
        {
            var start = new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true };
            // Shops for games put libraries of their own into what they start, and some browsers do not bear them.
            if (!OperatingSystem.IsWindows())
                start.Environment.Remove("LD_PRELOAD");
            using var opener = Process.Start(start);
            // Windows answers at once. Elsewhere a helper looks for a browser, and only its end tells whether there is one.
            if (opener is null || OperatingSystem.IsWindows())
                return true;
            using var patience = new CancellationTokenSource(LongestSearch);
            await opener.WaitForExitAsync(patience.Token);
            if (opener.ExitCode == 0)
                return true;
            Log.Warn("The browser did not open {0}: {1}", address, opener.ExitCode);
        }
        catch (OperationCanceledException)
        {
            return true;
        }
        catch (Exception problem) when (problem is Win32Exception or InvalidOperationException)
        {
            Log.Warn("The browser did not open {0}: {1}", address, problem.Message);
        }
        return false;
    });
}
