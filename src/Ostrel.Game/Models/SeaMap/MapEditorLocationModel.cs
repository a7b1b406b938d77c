namespace Ostrel.Game.Models;

/// <summary>What a tester drags across the map to find the position of a new place.</summary>
public sealed class MapEditorLocationModel(MapEditorLocationDefinition definition) : LandmarkModel(definition)
{
    private static int _id = 1;

    public override ObjectType ObjectType => ObjectType.MapEditorLocation;

    public override int UniqueId { get; } = _id++;
}
