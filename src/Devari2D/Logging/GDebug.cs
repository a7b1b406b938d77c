/*
 * Keeps the latest lines in memory and passes accepted ones to the console, if wanted, and to the
 * listener. Larger priorities weigh more, the reverse of LogLevel.
 */
namespace Devari2D;

/// <summary>The engine's console. Any thread may write to it.</summary>
public static class GDebug
{
    public const int Debug = 2;
    public const int Info = 3;
    public const int Warning = 4;
    public const int Error = 5;

    private const int KeptLines = 100;

    private static readonly Queue<string> Lines = [];

    /// <summary>Lines below this priority are dropped.</summary>
    public static int ShowPriority { get; set; }

    public static bool UseConsole { get; set; } = true;

    public static Action<int, string>? Listener { get; set; }

    /// <summary>The oldest first.</summary>
    public static string[] RecentLines
    {
        get
        {
            lock (Lines)
                return [.. Lines];
        }
    }

    public static void Write(int priority, string line)
    {
        if (priority < ShowPriority)
            return;
        // Guards only the queue. Console and listener run outside the lock on the writing thread,
        // so they may see lines of several threads in another order.
        lock (Lines)
        {
            if (Lines.Count == KeptLines)
                Lines.Dequeue();
            Lines.Enqueue(line);
        }
        if (UseConsole)
            Console.Out.WriteLine(line);
        Listener?.Invoke(priority, line);
    }
}
