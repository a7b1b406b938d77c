using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The game asks for a wreck every few hours, and at the levels that bring a new kind.</summary>
internal sealed class Wrecks : Rule
{
    private const string List = "wreck";
    private const string Next = "next_wreck";

    private static readonly Figures Tuned = Tuning.Section<Figures>("wreck");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != "generate_wreck")
            return;
        turn.Owned[Next] = turn.Now + Tuned.Hours * ServerClock.SecondsPerHour;
        turn.Ask(List);
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(List) == 0)
            return;
        turn.Push[Next] = turn.Owned.Int(Next);
        var kinds = turn.Definitions.GetAll<ShipwreckDefinition>(ObjectType.Shipwreck).Where(wreck => wreck.Enabled && wreck.PlayerLevel <= turn.Level);
        if (turn.Draw(kinds, 1) is [var kind] && turn.Document.Rows(List).Count(static wreck => wreck.Int("status") == 0) < Tuned.MostAtOnce)
            turn.Push.AddRow(List, Draw(turn, kind));
    }

    public override void Login(Turn turn) => turn.Push[Next] = turn.Owned.Int(Next);

    private static JsonObject Draw(Turn turn, ShipwreckDefinition kind)
    {
        var id = turn.NextId(List);
        JsonArray rewards = [Rewards.Purses(turn, Tuned.Purses), Rewards.Loads(turn, Tuned.Loads)];
        if (id % Tuned.GemsEvery == 0)
            rewards.Add(Rewards.OfMaterial(Material.Gem, Tuned.Gems));
        return new JsonObject { ["inst_id"] = id, ["def_id"] = kind.DefId, ["sailors"] = turn.Player.CrewOfAVoyage, ["status"] = 0, ["rewards"] = rewards };
    }

    private sealed record Figures(int MostAtOnce, int Hours, int Purses, int Loads, int Gems, int GemsEvery);
}
