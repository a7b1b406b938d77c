/*
 * Records what HttpRequest tells on its static signal and turns it into lines of text. The
 * constructor subscribes, OnHttpSignal queues each message with the device's time, and GetEntries
 * groups the queue by request number when asked. Dispose must be called, or the static signal
 * keeps the console alive and recording.
 */
using System.Text;

namespace Ostrel.Game.Server;

/// <summary>Keeps the latest traffic with the servers for the testers' window.</summary>
public sealed class TestersConsole : IDisposable
{
    private const int MostEntries = 500;

    private readonly Queue<Entry> _entries = [];

    public TestersConsole() => HttpRequest.HttpSignal.Add(OnHttpSignal);

    /// <summary>One line for each request and each answer, oldest first.</summary>
    public IReadOnlyList<string> GetEntries() =>
        [.. _entries.GroupBy(entry => entry.Id).OrderBy(group => group.Key).Select(group => Line([.. group]))];

    public string GetStringEntries() => string.Concat(GetEntries().Select(line => line + "\n"));

    public void CleanEntries() => _entries.Clear();

    public void Dispose() => HttpRequest.HttpSignal.Remove(OnHttpSignal);

    private static string Line(List<Entry> entries)
    {
        var line = new StringBuilder();
        // Without a head, because the queue dropped it or the request has not gone out yet, the
        // line holds just the rest.
        if (entries.FindLast(entry => entry.Type is "REQUEST" or "RESPONSE") is { } head)
            line.Append($"{head.Time:yyyy-MM-dd HH:mm:ss} - {head.Type} - {head.Data}");
        foreach (var entry in entries.Where(entry => entry.Type == "STATUS"))
            line.Append($" -> {entry.Data} <- ");
        foreach (var entry in entries.Where(entry => entry.Type is not ("REQUEST" or "RESPONSE" or "STATUS")))
            line.Append($" - {entry.Data}");
        return line.ToString();
    }

    private void OnHttpSignal(int id, string type, string data)
    {
        // The limit counts messages, not requests: one request with ten parameters takes at least
        // eleven of the 500 places.
        if (_entries.Count == MostEntries)
            _entries.Dequeue();
        _entries.Enqueue(new Entry(id, SynchronizedTime.Device.GetLocalNow(), type, data));
    }

    private sealed record Entry(int Id, DateTimeOffset Time, string Type, string Data);
}
