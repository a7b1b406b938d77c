using System.Globalization;

namespace Ostrel.Game.Commands;

/// <param name="data">The records of all maps; without them the quests begin at nothing.</param>
public sealed class TreasureHuntQuestsCreate(TreasureHuntStageData? stage, JsonView? data) : TreasureHuntCommand
{
    protected override void Act()
    {
        if (stage is null || GameContext.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, stage.DefId) is not { } map)
        {
            Quests.SetQuests(0, Quests.Quests);
            return;
        }
        List<TreasureHuntQuest> quests = [.. map.Quests.Where(static quest => quest.TotalLevels > 0).Select(static quest => new TreasureHuntQuest(quest))];
        var record = data?.Object(TreasureHuntStagesModel.LoginKey)?.Object(map.DefId.ToString(CultureInfo.InvariantCulture));
        // Of two rows of one quest the later holds.
        foreach (var row in record?.Object("quests")?.Array("item").Reverse().DistinctBy(static row => row.Int("def_id")) ?? [])
            quests.Find(quest => quest.DefId == row.Int("def_id"))?.Init(row.Int("progress"), row.Int("confirmed_level"));
        Quests.SetQuests(map.DefId, quests);
    }
}
