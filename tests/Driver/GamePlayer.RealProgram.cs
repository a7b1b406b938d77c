namespace Ostrel.Tests;

/// <content>Inside the real program, which has a window, a server and a clock of its own.</content>
public sealed partial class GamePlayer
{
    /// <summary>Null in a story.</summary>
    private readonly RunningProgram? _program;

    /// <summary>He looks, waits and uses the pointer there. What goes wrong stands in the program's own log.</summary>
    internal GamePlayer(RunningProgram program)
    {
        _program = program;
        _clock = new StoryClock(DateTimeOffset.UtcNow);
        _clock.Run();
        _display = Display.Headless(Display.UsualSize);
        _folder = "";
    }

    /// <summary>Ends the game in good order, and leaves its data folder at this place.</summary>
    internal void QuitTo(string folder)
    {
        Quit();
        DataFolder.Copy(_folder, folder);
    }
}
