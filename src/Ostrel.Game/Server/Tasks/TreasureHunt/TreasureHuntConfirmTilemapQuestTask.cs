/*
 * Confirms a level of a tilemap quest to the server; map, quest and level are fixed by the
 * constructor and cannot change afterwards.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TreasureHuntConfirmTilemapQuestTask(int mapDefId, int questDefId, int confirmLevel) : BaseTask("confirm_tilemap_quest")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
    [JsonPropertyName("quest_def_id")] public int QuestDefId { get; } = questDefId;
    [JsonPropertyName("confirmed_quest_level")] public int ConfirmLevel { get; } = confirmLevel;
}
