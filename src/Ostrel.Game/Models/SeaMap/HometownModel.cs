namespace Ostrel.Game.Models;

/// <summary>The player's port as the sea map shows it.</summary>
public sealed class HometownModel(HometownDefinition definition) : LandmarkModel(definition)
{
    public override HometownDefinition Definition => (HometownDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Hometown;
}
