using System.Diagnostics;
using Ostrel.Tests;

/// <summary>
/// The runtime calls this before the real program's own first line, when <see cref="ProgramProcess"/> has started it. So the
/// program is played as it is sold, without a door for tests. The runtime wants this name, outside any namespace.
/// </summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        new Thread(EndWithTheTest) { IsBackground = true }.Start();
        RunningProgram.Join(Environment.GetEnvironmentVariable(ProgramProcess.PlayVariable) switch
        {
            nameof(FirstVoyage) => FirstVoyage.Play,
            nameof(ColdStart) => ColdStart.Play,
            nameof(Harbourmaster) => Harbourmaster.Play,
            nameof(Tour) => Tour.Play,
            _ => Claimant.Play,
        });
    }

    /// <summary>The test writes nothing to the program's input, and the system closes it however the test ends.</summary>
    private static void EndWithTheTest()
    {
        Console.OpenStandardInput().CopyTo(Stream.Null);
        Process.GetCurrentProcess().Kill();
    }
}
