using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>
/// The system's clock, with time stamps that go on while the machine sleeps and that nobody can set. Those of a stopwatch
/// stand still during a sleep, except on Windows.
/// </summary>
public sealed partial class DeviceClock : TimeProvider
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonic = 6;

    private DeviceClock()
    {
    }

    public static DeviceClock Instance { get; } = new();

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() =>
        !OperatingSystem.IsWindows() && GetClockTime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var time) == 0
            ? time.Seconds * 1000L + time.Nanoseconds / 1_000_000
            : Environment.TickCount64;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetClockTime(int clock, out ClockTime time);

    private readonly record struct ClockTime(nint Seconds, nint Nanoseconds);
}
