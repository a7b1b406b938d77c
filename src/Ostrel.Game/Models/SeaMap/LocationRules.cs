namespace Ostrel.Game.Models;

/// <summary>What all collections of places ask alike: whether a place may exist, whether it is its time, whose path is drawn.</summary>
internal static class LocationRules
{
    /// <summary>A copy of the places of all collections. Neighbours are no places: they come and go with their wishes.</summary>
    public static IReadOnlyList<MapLocationModel> AllPlaces =>
    [
        .. GameContext.MapModel.GetLocations(),
        .. GameContext.ContractorsModel.GetContractors(),
        .. GameContext.GlobalContractorsModel.GetContractors(),
        .. GameContext.OutpostsModel.GetOutposts(),
        .. GameContext.OutpostsModel.GetShiptreasures(),
    ];

    /// <summary>Whether one of the places is not done. Kinds that cannot be done are passed over.</summary>
    /// <param name="candidateId">The place that asks: a crossroad counts only when this was chosen there.</param>
    public static bool MissingRequiredLocations(int candidateId, IEnumerable<RequiredLocationDefinition>? required) =>
        required?.Any(entry => IsMet(candidateId, entry) == false) == true;

    /// <summary>Whether none of the places is done; an empty list is never met.</summary>
    /// <inheritdoc cref="MissingRequiredLocations"/>
    public static bool MissingRequiredOne(int candidateId, IEnumerable<RequiredLocationDefinition>? required) =>
        required?.Any(entry => IsMet(candidateId, entry) == true) == false;

    public static MapLocationModel? Find(ObjectType type, int id) =>
        type == ObjectType.Contractor ? GameContext.ContractorsModel.GetContractor(id)
        : type == ObjectType.GlobalContractor ? GameContext.GlobalContractorsModel.GetContractor(id)
        : type == ObjectType.Outpost ? GameContext.OutpostsModel.GetOutpost(id)
        : type == ObjectType.Shiptreasure ? GameContext.OutpostsModel.GetShiptreasure(id)
        : type == ObjectType.SocialContractor ? GameContext.SocialContracts.GetContractor(id)
        : GameContext.MapModel.GetLocation(id, type);

    public static bool WaitsForEvent(this MapLocationModel location) =>
        location.EventId != 0 && !GameContext.EventsModel.IsActive(location.EventId);

    public static bool HasEnded(this MapLocationModel location, int now) => location.EndTime > 0 && now >= location.EndTime;

    public static bool IsOutOfTime(this MapLocationModel location, int now) => now < location.UnhideTime || location.HasEnded(now);

    /// <summary>Hides and locks it as its event and its times say.</summary>
    public static void ApplyCalendar(this MapLocationModel location, int now)
    {
        location.IsHidden = location.WaitsForEvent() || location.IsOutOfTime(now);
        location.IsLocked = now < location.UnlockTime;
    }

    /// <summary>The records of a kind in the order of the data: the listed ones, or all without a list.</summary>
    public static IEnumerable<T> Definitions<T>(ObjectType type, IReadOnlyCollection<int>? defIds)
        where T : Definition => GameContext.Definitions.GetAll<T>(type).Where(definition => defIds?.Contains(definition.DefId) != false);

    /// <summary>The places of those ids that exist, in the order of the ids.</summary>
    public static IEnumerable<T> Pick<T>(this Dictionary<int, T> locations, IEnumerable<int> ids)
        where T : MapLocationModel => ids.Select(id => locations.GetValueOrDefault(id)).OfType<T>();

    public static void ShowPathsForSailorsCount(this IEnumerable<MapLocationModel> locations, int sailorsCount)
    {
        foreach (var location in locations)
            location.DrawPath = sailorsCount >= location.Sailors;
    }

    /// <param name="uniqueId">0 shows all paths.</param>
    public static void ShowPathForLocation(this IEnumerable<MapLocationModel> locations, int uniqueId, ObjectType? type)
    {
        foreach (var location in locations)
            location.DrawPath = uniqueId == 0 || (location.UniqueId == uniqueId && location.ObjectType == type);
    }

    public static void DisposeAll(this IEnumerable<MapLocationModel> locations)
    {
        foreach (var location in locations)
            location.Dispose();
    }

    /// <summary>Null for a kind that is never required.</summary>
    private static bool? IsMet(int candidateId, RequiredLocationDefinition entry)
    {
        var type = ObjectType.From(entry.ObjectType);
        if (type != ObjectType.Contractor && type != ObjectType.GlobalContractor && type != ObjectType.Outpost && type != ObjectType.Crossroad)
            return null;
        return GameContext.MapModel.GetMapLocation(entry.ObjectType, entry.UniqueId) is { Done: true } place
            && (place is not CrossroadModel crossroad || crossroad.SelectedOption == candidateId);
    }
}
