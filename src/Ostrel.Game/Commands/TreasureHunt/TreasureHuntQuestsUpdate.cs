/*
 * Brings the quests in step with the rows sent for them, then tells the listeners once at the end.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntQuestsUpdate(JsonView data) : TreasureHuntCommand
{
    protected override void Act()
    {
        foreach (var row in data.Array("tilemap").SelectMany(static map => map.Array("quest")))
        {
            foreach (var quest in Quests.Quests.Where(quest => quest.DefId == row.Int("def_id")))
            {
                // A field the row leaves out keeps its present value, so a row with only progress
                // does not touch the confirmed level.
                quest.Init(
                    row.Has("progress") ? row.Int("progress") : quest.Progress,
                    row.Has("confirmed_level") ? row.Int("confirmed_level") : quest.ConfirmedLevel);
            }
        }
        Quests.DispatchUpdated();
    }
}
