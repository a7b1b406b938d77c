/*
 * Carries what GetNextBarrellMaterial drew: the definition, the amount already multiplied and
 * rounded, and the level used.
 */
namespace Ostrel.Game.Models;

/// <summary>What was drawn for one barrel.</summary>
public sealed class BarrelMaterial(BarrelMaterialDefinition definition, int amount, int playerLevel)
{
    public int DefId => definition.DefId;

    public ObjectType? ObjectType => definition.Type;

    public int Amount => amount;

    public int PlayerLevel => playerLevel;
}
