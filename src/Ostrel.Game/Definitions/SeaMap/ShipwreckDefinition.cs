/*
 * Describes wrecks whose position and route depend on a spot index instead of on the record
 * itself. The spots live in the database, where the first record with a list sets them during
 * InitBy, and all wrecks then read that one list. Callers pick an index below TotalSpots and pass
 * it to the position, path and outpost methods.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A wreck lies at one of several spots, which all wrecks share.</summary>
public sealed class ShipwreckDefinition : MapLocationDefinition
{
    public bool Enabled { get; private set; }

    public int PlayerLevel => ReqPlayerLevel;

    public int TotalSpots => Spots.Count;

    /// <summary>The spots of the first record decide for all.</summary>
    private IReadOnlyList<ShipwreckSpotDefinition> Spots => Database.WreckSpots ?? [];

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Enabled = data.Flag("enabled");
        // Later records do not even read their spots, so load order decides which list counts.
        Database.WreckSpots ??= data.List("spots", "spot", static item => new ShipwreckSpotDefinition(item));
    }

    /// <summary>
    /// The index must run from 0 to TotalSpots - 1; anything else throws, and so does the default 0
    /// while there are no spots.
    /// </summary>
    public override int GetMapX(int index = 0) => Spots[index].MapX;

    public override int GetMapY(int index = 0) => Spots[index].MapY;

    public override MapLocationPath? GetPath(int index = 0) => Spots[index].Path;

    public int GetSpotOutpostId(int index) => Spots[index].OutpostId;
}

public sealed class ShipwreckSpotDefinition(JsonView data)
{
    public int MapX { get; } = data.Int("map_x");

    public int MapY { get; } = data.Int("map_y");

    public int OutpostId { get; } = data.Int("outpost_id");

    /// <summary>
    /// Parsed once with the spot, so all wrecks share the same path object.
    /// </summary>
    public MapLocationPath? Path { get; } = MapLocationPath.Create(data.Text("points"), data.Text("controls"));
}
