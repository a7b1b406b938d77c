using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>One action of the player.</summary>
/// <param name="Data">The task as it was sent.</param>
/// <param name="Deed">What the game has saved beside it; null in a session that never saved.</param>
internal sealed record PlayerTask(JsonView Data, Deed? Deed = null)
{
    public string Action { get; } = Data.Text("action") ?? "";

    public int Time => Data.Int("time");

    /// <summary>A ship leaves for a place of the sea map.</summary>
    public bool IsSend => Action.StartsWith("send_ship_", StringComparison.Ordinal);

    /// <summary>The tasks that were still queued when a document was written, in their order.</summary>
    public static List<PlayerTask> OpenIn(JsonView document) =>
    [
        .. (document.Object(SaveKeys.StandIn)?.Array(SaveKeys.Open) ?? [])
            .Where(static row => row.Has("task"))
            .Select(static row => new PlayerTask(row.Object("task") ?? default, row.Object("deed") is { } deed ? Deed.Read(deed) : null)),
    ];
}
