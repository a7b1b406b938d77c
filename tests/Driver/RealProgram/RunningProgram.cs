using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Ostrel.Tests;

/// <summary>The real program, seen from inside. Its own loop makes the frames; a player on a second thread takes turns with it.</summary>
internal sealed class RunningProgram : IDisposable
{
    private readonly SemaphoreSlim _playersTurn = new(0), _programsTurn = new(0);
    private long _pausedAt;
    private double _pause;

    /// <summary>The window is closed when the play is over. A fault ends the process.</summary>
    public static void Join(Action<GamePlayer> play)
    {
        var program = new RunningProgram();
        Engine.Instance.OnUpdate.Add(program.OnUpdate);
        new Thread(() => program.Run(play)) { IsBackground = true }.Start();
    }

    /// <summary>Into the queue that the system's own mouse writes to.</summary>
    public static unsafe void SendPointer(InputKind kind, GPoint pixel)
    {
        var density = Engine.Instance.Context.Window.StagePixelsPerPoint;
        var (x, y) = ((float)pixel.X / density, (float)pixel.Y / density);
        var input = default(SDL_Event);
        if (kind == InputKind.PointerMove)
            input.motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = x, y = y };
        else
            input.button = new() { type = kind == InputKind.PointerDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = SDL_BUTTON_LEFT, x = x, y = y };
        SDL_PushEvent(&input);
    }

    /// <summary>Leaves the program to itself for so many milliseconds, and for one frame at least.</summary>
    public void Pass(double time)
    {
        (_pausedAt, _pause) = (Stopwatch.GetTimestamp(), time);
        _programsTurn.Release();
        _playersTurn.Wait();
    }

    public void Dispose()
    {
        _playersTurn.Dispose();
        _programsTurn.Dispose();
    }

    private void Run(Action<GamePlayer> play)
    {
        _playersTurn.Wait();
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        try
        {
            play(new GamePlayer(this));
        }
        catch (StoryFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            Environment.Exit(1);
        }
        Engine.Instance.Context.Window.Close();
        Pass(double.PositiveInfinity);
    }

    private void OnUpdate(double delta)
    {
        if (Stopwatch.GetElapsedTime(_pausedAt).TotalMilliseconds < _pause)
            return;
        _playersTurn.Release();
        _programsTurn.Wait();
    }
}
