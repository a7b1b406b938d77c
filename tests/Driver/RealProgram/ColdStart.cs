using System.Diagnostics;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>How long the real program takes from Play to the city, in a process that has never shown one.</summary>
public static class ColdStart
{
    /// <returns>Milliseconds, the least of some starts.</returns>
    public static double Measure(City city, int starts)
    {
        using var folder = DataFolder.With(city);
        return Enumerable.Range(0, starts).Min(_ =>
        {
            using var program = new ProgramProcess(folder, nameof(ColdStart), draws: false);
            var said = program.ReadLine();
            program.CheckEnd();
            return double.Parse(said!);
        });
    }

    internal static void Play(GamePlayer player)
    {
        player.WaitFor(() => player.CanPress("btnPlay"));
        // He has to find the button first.
        player.Wait(seconds: 1);
        var pressed = Stopwatch.GetTimestamp();
        player.Press("btnPlay");
        while (BaseScreen.CurrentScreen is null)
            player.Frame(0);
        player.Frame(0);
        Console.WriteLine(Stopwatch.GetElapsedTime(pressed).TotalMilliseconds);
    }
}
