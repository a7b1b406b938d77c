using System.Text.Json.Nodes;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Fills the chests of the hunt. The game tells them apart only by their order, so each gets an answer of its own.</summary>
internal sealed class HuntChests : Rule
{
    private const string Waiting = "hunt_chests";

    /// <summary>By chest set.</summary>
    private static readonly Dictionary<int, HuntGoods[]> Contents = Tuning.Section<Dictionary<int, HuntGoods[]>>("huntChests");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (Hunts.OpenedBy(turn, task) is { } chestset)
            turn.Owned.List(Waiting).Add(Contents.GetValueOrDefault(chestset, []).Select(goods => goods.RowFor(turn)).ToJsonArray());
    }

    public override void Close(Turn turn)
    {
        if (turn.Owned[Waiting] is not JsonArray { Count: > 0 } chests)
            return;
        turn.Push.Part(TagName.OpenedTilemapChestset).Part("rewards")["item"] = chests[0]!.DeepClone();
        chests.RemoveAt(0);
    }

    /// <summary>No window waits for them any more.</summary>
    public override void Settle(Turn turn)
    {
        if (!turn.Owned.Remove(Waiting, out var chests))
            return;
        foreach (var reward in chests!.AsArray().SelectMany(static chest => chest!.AsArray()))
            Hunts.Owe(turn, reward!.DeepClone().AsObject());
    }
}
