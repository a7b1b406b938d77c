/*
 * Pairs free boat docks with boat definitions, in definition order, to make the offers; a dock
 * given to one boat is gone for those after it.
 */
namespace Ostrel.Game.Models;

/// <content>The boats that the city has room for.</content>
public static partial class DTOUtil
{
    public static List<BoatDTO> GetBoatDTO()
    {
        var items = new List<BoatDTO>();
        var freeDocks = new Queue<BoatDock>(GameContext.VesselsModel.GetFreeBoatDocks());
        var owned = GameContext.VesselsModel.GetBoatCount();
        foreach (var boat in GameContext.Definitions.GetAll<BoatDefinition>(ObjectType.Boat))
        {
            // A requirement building at level 0 rules the boat out; otherwise its level picks the
            // entry that grants slots.
            if (boat.Hide
                || GameContext.BuildablesModel.GetBuildingDefIdMaxLevel(boat.RequirementDefId) is not (> 0 and var pierLevel)
                || boat.RequirementTypeId is not { } pierType
                || GetPriceFromRequirement(GameContext.Definitions.GetDefinition(pierType, boat.RequirementDefId), pierLevel) is not { } pier
                || boat.GetLevelDefinition(GameContext.GameValue.BoatLevel) is not { } level)
            {
                continue;
            }
            // With 2 owned, 4 slots and 3 free docks, slots 2 and 3 become offers. The slot test
            // comes first, so the third dock stays queued.
            for (var slot = owned; slot < pier.GetSlotCount(boat.ObjectType) && freeDocks.TryDequeue(out var dock); slot++)
                items.Add(new BoatDTO(boat, level, dock) { MaterialPrice = boat.Price.GetMaterialPrice(owned) });
        }
        return items;
    }
}
