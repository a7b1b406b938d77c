using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>An action in the city that has conditions. A window asks <see cref="IsAllowed"/> for its button; the command asks again.</summary>
public abstract class CityCommand : BaseCommand
{
    public abstract bool IsAllowed { get; }

    protected static BuildablesModel City => GameContext.BuildablesModel;

    protected static bool CanPayGems(int gems) => gems >= 0 && Materials.Gems >= gems;

    /// <summary>Books a gain and lets it rise over the place where it was made.</summary>
    protected static void Gain(IInteractable place, ObjectType? type, int defId, double amount)
    {
        var gain = new OneResourceChangeData { ObjectType = type, DefId = defId, Amount = amount };
        new CollectResourcesAndXpCommand(gain).Execute();
        GameContext.Control.City?.ShowResourceAndXpChange(place, gain);
    }

    protected static Deed Made(BuildingModel building, int materialId, double amount) => new(building.DefId, Goods: [new Goods(materialId, amount)]);

    protected sealed override void Run()
    {
        if (IsAllowed)
            Act();
        else
            Refuse();
    }

    protected abstract void Act();

    protected virtual void Refuse() => Logger.Of(GetType()).Warn("{0} is refused: its conditions do not hold.", GetType().Name);
}
