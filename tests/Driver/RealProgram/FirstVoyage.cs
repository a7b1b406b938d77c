namespace Ostrel.Tests;

/// <summary>A new player presses Play in the real program, and follows the guide until his first ship is back and its contract paid.</summary>
public static class FirstVoyage
{
    private const int LastLesson = 4;

    public static void Run(TextWriter report)
    {
        using var folder = new DataFolder();
        using var program = new ProgramProcess(folder, nameof(FirstVoyage));
        while (program.ReadLine() is { } line)
            report.WriteLine(line);
        program.CheckEnd();
    }

    internal static void Play(GamePlayer player)
    {
        player.PressPlay();
        for (var lesson = 1; lesson <= LastLesson; lesson++)
        {
            player.Learn(lesson);
            Console.WriteLine($"{player.Now:HH:mm:ss} lesson {lesson} is learnt");
        }
        player.WaitForServer();
        if (player.Amount(Material.Coin) == 0)
            throw player.Failure("The first voyage has brought no coins.");
        Console.WriteLine($"The first voyage has brought {player.Amount(Material.Coin)} coins; the process takes {Environment.WorkingSet >> 20} MB.");
    }
}
