namespace Ostrel.Game.Foundation;

/// <summary>The latest actions on wrecks, to tell what became of one.</summary>
public static class ShipwreckDebugLog
{
    private const int MostEntries = 500;

    private static readonly Queue<string> Data = [];

    public static void AddLog(int timestamp, string action, string data)
    {
        if (Data.Count == MostEntries)
            Data.Dequeue();
        Data.Enqueue($"{timestamp} {action} {data}\n");
    }

    public static string GetAllDataAsStr() => string.Concat(Data);
}
