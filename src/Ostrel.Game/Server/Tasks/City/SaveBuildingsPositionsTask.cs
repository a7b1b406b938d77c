/*
 * Gathers positions one call at a time and sends them as a single task, with ruins named by def_id
 * and buildings by inst_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>Where the game has placed the ruins of the city, and which buildings had to make room for them.</summary>
public sealed class SaveBuildingsPositionsTask() : BaseTask("save_building_positions")
{
    [JsonPropertyName("ruin_positions")] public List<RuinPosition> RuinPositions { get; } = [];
    /// <summary>
    /// Stays null until AddMoveBuilding is first called, so the key is left out when no building
    /// had to move.
    /// </summary>
    [JsonPropertyName("move_buildings")] public List<BuildingPosition>? MoveBuildings { get; private set; }

    /// <summary>
    /// The id comes first here but last in the record: (7, 3, 4) becomes x 3, y 4, def_id 7.
    /// </summary>
    public void AddRuinPosition(int defId, int tileX, int tileY) => RuinPositions.Add(new RuinPosition(tileX, tileY, defId));

    public void AddMoveBuilding(int objectId, int tileX, int tileY) =>
        (MoveBuildings ??= []).Add(new BuildingPosition(tileX, tileY, objectId));

    public sealed record RuinPosition(
        [property: JsonPropertyName("x")] int X,
        [property: JsonPropertyName("y")] int Y,
        [property: JsonPropertyName("def_id")] int DefId);

    public sealed record BuildingPosition(
        [property: JsonPropertyName("x")] int X,
        [property: JsonPropertyName("y")] int Y,
        [property: JsonPropertyName("inst_id")] int ObjectId);
}
