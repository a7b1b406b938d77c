/*
 * Gives names to material ids and answers questions about a material by its id, for display and
 * for the storage rule. The public methods go through Find, which looks the id up in the
 * definitions of the running GameContext and takes the coin's record when there is none.
 * GameContext.Definitions must therefore be in place before such a call, while the constants need
 * nothing.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Ids of the materials that the game's rules name, and how each is shown in the running game.</summary>
public static class Material
{
    /// <summary>
    /// Also the record that Find falls back on, so the data must hold it for unknown ids to get an
    /// icon and a name.
    /// </summary>
    public const int Coin = 1;
    public const int Gem = 2;
    public const int Fish = 3;
    public const int Wood = 4;
    public const int Stone = 5;
    public const int Iron = 6;
    public const int Cocoa = 7;
    public const int Cloth = 8;
    public const int Tea = 9;
    public const int PirateHat = 10;
    public const int CannonBalls = 11;
    public const int SilverSkulls = 12;
    public const int GoldenSkulls = 13;
    public const int GrapeVine = 14;
    public const int Shield = 15;
    public const int SilverChest = 16;
    public const int GoldenChest = 17;
    public const int Candle = 18;
    public const int Sextant = 19;
    public const int Compass = 20;
    public const int Coffee = 21;
    public const int Lemon = 22;
    public const int Bottle = 23;
    public const int SugarCane = 24;
    public const int Coconut = 25;
    public const int RumBarrel = 26;
    public const int RumBarrel2 = 27;
    public const int Pumpkin = 28;
    public const int LostSouls = 29;
    public const int Candies = 30;
    public const int HeartOfSea = 31;
    public const int SouldOfSea = 32;
    public const int MechanicalParts = 33;
    public const int Chevron = 418;

    public const string StorageNone = "none";
    public const string StorageWarehouse = "warehouse";
    public const string StorageInventory = "inventory";

    private static readonly Logger Log = Logger.Of(typeof(Material));

    /// <summary>The texture of the material's icon.</summary>
    public static string? IconFor(int id) => Find(id, "iconFor")?.Texture;

    /// <summary>
    /// Null when the coin's record is missing too, or when the record found has no such text.
    /// </summary>
    public static string? NameLoc(int id) => Find(id, "nameLoc")?.NameLoc;

    public static string? DescLoc(int id) => Find(id, "descLoc")?.DescLoc;

    /// <summary>Whether it counts against the room of the store.</summary>
    public static bool IsCommodity(int id) => Find(id, "isCommodity")?.Limited ?? false;

    /// <summary>An unknown material looks like coins.</summary>
    private static MaterialDefinition? Find(int id, string asked)
    {
        var definitions = GameContext.Definitions;
        // The lookup is told not to log a miss, because the warning below does so and also names
        // the question asked.
        if (definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, id, logMissingDefinition: false) is { } material)
            return material;
        Log.Warn("{0}: Missing material id {1}", asked, id);
        // Can still be null, which is why the callers use "?." and IsCommodity ends in false.
        return definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, Coin);
    }
}
