using System.Globalization;
using System.Text;

namespace Ostrel.Game.Server;

/// <summary>How a batch of tasks is written and signed.</summary>
public static class TaskCollection
{
    private const int SignedCharacters = 224;

    public static string Write(ReadOnlySpan<ITask> tasks, int collectionId, int time)
    {
        var text = new StringBuilder("{\"task\": [\n", 256 * (tasks.Length + 1));
        for (var i = 0; i < tasks.Length; i++)
            text.Append(i == 0 ? "" : ",\n").Append(Write(tasks[i]));
        return text.Append(CultureInfo.InvariantCulture, $"\n],\n\"task_id\": {collectionId},\n\"time\": {time}\n}}\n").ToString();
    }

    public static string Write(ITask task)
    {
        var data = task.DataAsString();
        return $"{{\n\"action\": \"{task.Action}\",\n{data}{(data.Length > 0 ? "," : "")}\"time\": {(long)task.Timestamp}\n}}";
    }

    /// <summary>Covers the head of the text alone, so it finds a damaged batch, not a clever one.</summary>
    public static string Sign(string text, string? sessionId, string signature) =>
        Digest.Md5(string.Concat(text.AsSpan(0, Math.Min(text.Length, SignedCharacters)), sessionId, signature));
}
