namespace Ostrel.Game.Commands;

/// <summary>An action in the city.</summary>
public abstract class CityCommand : GuardedCommand
{
    protected static BuildablesModel City => GameContext.BuildablesModel;

    /// <summary>Books a gain and lets it rise over the place where it was made.</summary>
    protected static void Gain(IInteractable place, ObjectType? type, int defId, double amount)
    {
        var gain = new OneResourceChangeData { ObjectType = type, DefId = defId, Amount = amount };
        new CollectResourcesAndXpCommand(gain).Execute();
        GameContext.Control.City?.ShowResourceAndXpChange(place, gain);
    }

    protected static Deed Made(BuildingModel building, int materialId, double amount) => new(building.DefId, Goods: [new Goods(materialId, amount)]);
}
