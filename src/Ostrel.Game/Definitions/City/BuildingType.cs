namespace Ostrel.Game.Definitions;

public static class BuildingType
{
    public const string Generic = "generic";
    public const string Factory = "factory";
    public const string RecipeFactory = "recipe_factory";
    public const string TownHall = "townhall";
    public const string House = "house";
    public const string Storage = "storage";
    public const string Lighthouse = "lighthouse";
    public const string SmallWorkshop = "small_workshop";
    public const string BigWorkshop = "big_workshop";
    public const string Museum = "museum";
    public const string Tavern = "tavern";
}
