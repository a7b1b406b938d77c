/*
 * Answers where a material can be had, from the definitions that link materials to places and the
 * model of the player's map. Places that are present on the map are returned directly. For others
 * the search follows their requirements backwards until it meets a place that is present, and
 * gives null if there is none. The class holds no state of its own.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Finds the places of the sea map that give a material.</summary>
public static class BoardContractsLocationsUtil
{
    /// <summary>Those on the player's map.</summary>
    public static IEnumerable<MapLocationModel> GetLocationsByOutputMaterial(int materialId) => SourcesOf(materialId)
        .Select(static source => Find(source.Type, source.LocationDefId))
        .OfType<MapLocationModel>()
        .Where(LocationKind.IsPresent);

    /// <summary>The place on the player's map that leads to the first source.</summary>
    public static MapLocationModel? GetRequiredLocationToUnlockLocationByOutputMaterial(int materialId) =>
        GetWayTo(SourcesOf(materialId).Select(static source => DefinitionOf(source.Type, source.LocationDefId)).FirstOrDefault(static place => place is not null));

    /// <summary>The place itself, or the one on the player's map that leads to it.</summary>
    public static MapLocationModel? GetLocationOrWayTo(ObjectType kind, int defId) =>
        Find($"{kind}", defId) is { } place && LocationKind.IsPresent(place) ? place : GetWayTo(DefinitionOf($"{kind}", defId));

    /// <summary>
    /// Null in, null out: a material without a defined source ends here.
    /// </summary>
    private static MapLocationModel? GetWayTo(MapLocationDefinition? place) => place is null ? null : GetFirstUnlockedLocationFor(GetRequiredLocations(place));

    private static MapLocationModel? Find(string? type, int defId) =>
        GameContext.MapModel.GetLocation(defId, ObjectType.From(type)) ?? GameContext.MapModel.GetMapLocation(type, defId);

    private static IEnumerable<RequiredLocationDefinition> GetRequiredLocations(MapLocationDefinition place)
    {
        RequiredLocationDefinition[] single =
        [
            new(place.OutpostId, ObjectType.Outpost.ToString()),
            new(place.ContractorId, ObjectType.Contractor.ToString()),
            new(place.GlobalContractorId, ObjectType.GlobalContractor.ToString()),
        ];
        // An id of 0 means no requirement. The different kinds go into one list, whose order
        // decides between equally near places.
        return [.. place.RequiredLocations ?? [], .. place.RequiredOne ?? [], .. single.Where(static required => required.UniqueId != 0)];
    }

    /// <summary>The nearest in the chain of what requires what.</summary>
    private static MapLocationModel? GetFirstUnlockedLocationFor(IEnumerable<RequiredLocationDefinition> requiredLocations)
    {
        // Breadth first, so fewer steps win: if A needs B and B needs C, and only C is present, B
        // is replaced by its own requirement and C is returned.
        var open = new Queue<RequiredLocationDefinition>(requiredLocations);
        var visited = new HashSet<RequiredLocationDefinition>();
        while (open.TryDequeue(out var required))
        {
            var place = GameContext.MapModel.GetMapLocation(required.ObjectType, required.UniqueId);
            if (place is not null && LocationKind.IsPresent(place))
                return place;
            // Not followed further: a place already done, a requirement seen before, or one
            // without a definition. Recognising the seen ones in a circle takes equality by value,
            // as GetRequiredLocations makes new objects for the single ids.
            if (place is { Done: true } || !visited.Add(required) || DefinitionOf(required.ObjectType, required.UniqueId) is not { } hidden)
                continue;
            foreach (var earlier in GetRequiredLocations(hidden))
                open.Enqueue(earlier);
        }
        return null;
    }

    private static IEnumerable<MaterialLocationDefinition> SourcesOf(int materialId) =>
        GameContext.Definitions.GetAll<MaterialLocationDefinition>(ObjectType.MaterialLocation).Where(source => source.MaterialDefId == materialId);

    /// <summary>
    /// An unknown type or a missing definition gives null, and the latter is not logged.
    /// </summary>
    private static MapLocationDefinition? DefinitionOf(string? type, int defId) =>
        ObjectType.From(type) is { } kind ? GameContext.Definitions.GetDefinition<MapLocationDefinition>(kind, defId, logMissingDefinition: false) : null;
}
