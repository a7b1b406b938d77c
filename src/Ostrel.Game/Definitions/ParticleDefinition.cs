/*
 * Holds the settings of one particle effect as the data give them. InitBy runs the base reading
 * and then stores five texts without checking them, so an unknown emitter kind or a missing
 * texture shows up only where the definition is used.
 */
namespace Ostrel.Game.Definitions;

public sealed class ParticleDefinition : Definition
{
    /// <summary>
    /// Type keeps the text as it was read, with no mapping in between, so these values must match
    /// the data letter for letter.
    /// </summary>
    public const string WindShipTrail = "ws_trail";
    public const string SteamShipTrail = "ss_trail";
    public const string SteamShipSmoke = "ss_smoke";
    public const string BarrelWave = "barrel_wave";
    public const string ChestWave = "chest_wave";
    public const string BoatTrail = "boat_trail";
    public const string WaterClick = "water_click";
    public const string BuildingSmoke = "building_smoke";
    public const string BuildingIdle = "building_idle";
    public const string TreasureHuntTrail = "treasure_hunt";
    public const string Firework = "firework";
    public const string Firework2 = "firework2";

    public string? Layer { get; private set; }

    /// <summary>One of the emitter kinds above.</summary>
    public string? Type { get; private set; }

    /// <summary>Where the pivot of every particle lies; without it the texture's own.</summary>
    public string? Align { get; private set; }

    public string? Texture { get; private set; }

    /// <summary>Names of further textures, separated by commas.</summary>
    public string? Data { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Layer = data.Text("layer");
        Type = data.Text("type");
        Align = data.Text("align");
        Texture = data.Text("texture");
        // Stays one string here; whoever needs the single names has to split it at the commas.
        Data = data.Text("data");
    }
}
