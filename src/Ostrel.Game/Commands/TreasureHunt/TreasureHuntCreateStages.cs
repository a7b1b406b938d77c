/*
 * Builds the chain of stages from the active map and the maps that follow it, and then tells the
 * listeners. The player's records must be read before the chain is built, because each stage looks
 * up its own record.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntCreateStages(JsonView? serverData) : TreasureHuntCommand
{
    protected override void Act()
    {
        var stages = GameContext.TreasureHuntStages;
        stages.ReadRecords(serverData);
        stages.First = Chain(TileMapDefinitionTools.FindActiveTileMap(Now, GameContext.Definitions, GameContext.PlayerFigures), orderId: 1);
        stages.DispatchEvent(new TreasureHuntStagesModelEvent(TreasureHuntStagesModelEvent.Initialized));
        stages.DispatchEvent(new TreasureHuntStagesModelEvent(TreasureHuntStagesModelEvent.Changed));
    }

    private static TreasureHuntStageData? Chain(TileMapDefinition? map, int orderId)
    {
        if (map is null)
            return null;
        // An odd size ends the chain here: neither this map nor those after it become stages.
        if (map.Size % 2 != 0)
        {
            Log.Warn("Tilemap {0} cannot be played: its size {1} is odd", map.DefId, map.Size);
            return null;
        }
        if (Materials.GetPlayerMaterial(map.MovementMaterialId) is null)
            Log.Warn("Tilemap {0} has the unknown fuel {1}", map.DefId, map.MovementMaterialId);
        var record = GameContext.TreasureHuntStages.RecordOf(map.DefId);
        var finished = record?.Int("is_finished") == 1;
        // A finished map with a successor gets no data, so TreasureHuntModelCreate will not open
        // it. A finished last map keeps its data and can still be entered.
        var initData = finished && map.NextDefinition is not null ? null : TreasureHuntCreateModelInitData.Create(map, record);
        // Start materials go only to a map without a record, so a later login does not grant them
        // again.
        var stage = new TreasureHuntStageData(map.DefId, orderId, initData) { IsFinished = finished, InitMaterials = record is null ? map.InitMaterials : [] };
        if (Chain(map.NextDefinition, orderId + 1) is { } next)
            stage.LinkWith(next);
        return stage;
    }
}
