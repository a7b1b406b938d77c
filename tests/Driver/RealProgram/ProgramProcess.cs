using System.Collections.Concurrent;
using System.Diagnostics;

namespace Ostrel.Tests;

/// <summary>The real program in a process and a window of its own, with a player inside who says on its output what he sees.</summary>
internal sealed class ProgramProcess : IDisposable
{
    public const string PlayVariable = "OSTREL_PLAY";

    /// <summary>Only so that a program that hangs does not hang its test.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private readonly Process _process;
    private readonly DataFolder _folder;
    private readonly BlockingCollection<string> _lines = [];
    private readonly Task<string> _errors;

    /// <param name="play">The name of the class that plays.</param>
    /// <param name="draws">Otherwise a software driver takes the calls and draws nothing, which stands for a graphics card.</param>
    public ProgramProcess(DataFolder folder, string play, bool draws = true)
    {
        _folder = folder;
        _process = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Ostrel.dll"), "--data", folder.Path])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["DOTNET_STARTUP_HOOKS"] = typeof(StartupHook).Assembly.Location,
                [PlayVariable] = play,
                ["SDL_AUDIO_DRIVER"] = "dummy",
                ["GALLIUM_NOOP"] = draws ? "0" : "1",
            },
        })!;
        _errors = _process.StandardError.ReadToEndAsync();
        _process.OutputDataReceived += (_, line) =>
        {
            if (line.Data is null)
                _lines.CompleteAdding();
            else
                _lines.Add(line.Data);
        };
        _process.BeginOutputReadLine();
    }

    /// <summary>The next line that is said; null once the process has ended.</summary>
    public string? ReadLine() =>
        _lines.TryTake(out var line, Patience) || _lines.IsCompleted ? line : throw Failure("The program hangs.");

    /// <summary>Without any warning, unless it ends by itself before.</summary>
    /// <returns>Whether it was killed.</returns>
    public bool KillAfter(TimeSpan time)
    {
        if (_process.WaitForExit(time))
            return false;
        _process.Kill();
        return true;
    }

    /// <summary>Waits for the end, and fails when the program has complained or has ended by an error.</summary>
    public void CheckEnd(bool wasKilled = false)
    {
        if (!_process.WaitForExit(Patience))
            throw Failure("The program does not end.");
        if (!wasKilled && _process.ExitCode != 0)
            throw Failure($"The program ended with code {_process.ExitCode}:\n{_errors.Result}");
        if (_folder.Log is { Length: > 0 } log)
            throw Failure($"The program's log says:\n{log}");
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
        _lines.Dispose();
    }

    public static StoryFailure Failure(string fault) => new(fault, [], null);
}
