namespace Ostrel.Game.Definitions;

/// <summary>The keys that several kinds of places have, but not all.</summary>
[Flags]
internal enum PlaceKeys
{
    None = 0,
    Sailors = 1,
    TravelTime = 2,
    Contractor = 4,
    GlobalContractor = 8,
    Outpost = 16,
    Voyage = Sailors | TravelTime,
}
