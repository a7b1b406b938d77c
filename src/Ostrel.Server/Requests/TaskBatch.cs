/*
 * Turns the text of one send into a list of tasks that later code can read without checking again.
 * The caller first compares the signature with IsSigned, then calls Read, which parses the text
 * and lets the constructor check it. A failed check throws inside and comes out of Read as null.
 * The batch owns the parsed document and must be disposed after its tasks have been used.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Devari2D;

namespace Ostrel.Server;

/// <summary>The tasks of one send, checked: whoever reads them need not fear their size, depth or numbers.</summary>
internal sealed class TaskBatch : IDisposable
{
    private const int MaxTasks = 50;
    private const int MaxDepth = 16;
    private const int SignedCharacters = 224;

    private readonly JsonDocument _json;

    /// <summary>
    /// Missing properties, wrong kinds and numbers that do not fit throw here by themselves; Read
    /// catches those exceptions along with the two thrown by hand.
    /// </summary>
    private TaskBatch(JsonDocument json)
    {
        _json = json;
        Id = json.RootElement.GetProperty("task_id").GetInt32();
        Tasks = [.. json.RootElement.GetProperty("task").EnumerateArray()];
        if (Tasks.Count is 0 or > MaxTasks)
            throw new FormatException("Wrong number of tasks.");
        foreach (var task in Tasks)
        {
            if (task.GetProperty("action").GetString() is not { Length: > 0 })
                throw new FormatException("A task without an action.");
            CheckValues(task, "");
        }
    }

    public int Id { get; }
    /// <summary>
    /// These elements point into the parsed document and cannot be read after Dispose.
    /// </summary>
    public IReadOnlyList<JsonElement> Tasks { get; }

    /// <summary>Null for a text that the game would never send: it was damaged on its way, and is sent again.</summary>
    public static TaskBatch? Read(string data)
    {
        // Declared outside the try, so that the document is released when parsing worked but a
        // check failed.
        JsonDocument? json = null;
        try
        {
            json = JsonDocument.Parse(data, new JsonDocumentOptions { MaxDepth = MaxDepth });
            return new TaskBatch(json);
        }
        catch (Exception error) when (error is JsonException or FormatException or KeyNotFoundException or InvalidOperationException)
        {
            json?.Dispose();
            return null;
        }
    }

    public static bool IsSigned(string data, string sessionId, string secret, string signature)
    {
        // Min keeps the slice inside a short text: 100 characters are taken whole, of 1000 only
        // the first 224.
        var signed = data[..Math.Min(data.Length, SignedCharacters)] + sessionId + secret;
        var expected = Digest.Md5(signed);
        // Signatures of another length, an empty one too, compare as unequal and do not throw.
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.UTF8.GetBytes(signature));
    }

    public void Dispose() => _json.Dispose();

    /// <summary>
    /// Calls itself for nested values; the depth limit given to the parser bounds how far it goes.
    /// </summary>
    private static void CheckValues(JsonElement value, string name)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                foreach (var property in value.EnumerateObject())
                    CheckValues(property.Value, property.Name);
                break;
            case JsonValueKind.Array:
                // Items take the name of their array, so numbers in a list called "friend_id" are
                // checked as ids.
                foreach (var item in value.EnumerateArray())
                    CheckValues(item, name);
                break;
            case JsonValueKind.String:
                // Throws for half a character.
                value.GetString();
                break;
            case JsonValueKind.Number:
                var isId = name.EndsWith("id", StringComparison.OrdinalIgnoreCase);
                // Under "task_id" 3000000000 is refused because it does not fit an int; under
                // "amount" it passes. A number such as 1e999 reads as infinity and is refused too.
                if (isId ? !value.TryGetInt32(out _) : !double.IsFinite(value.GetDouble()))
                    throw new FormatException($"{name} is out of range.");
                break;
        }
    }
}
