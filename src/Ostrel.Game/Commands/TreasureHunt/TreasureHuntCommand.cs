using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

/// <summary>An action in the treasure hunt.</summary>
public abstract class TreasureHuntCommand : BaseCommand
{
    protected static readonly Logger Log = Logger.Of<TreasureHuntCommand>();

    protected static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    protected static TreasureHuntQuests Quests => GameContext.TreasureHuntQuests;

    protected static TreasureHuntShopModel Shop => GameContext.TreasureHuntShop;

    protected static UIService UI => GameContext.UI;

    /// <summary>Warns when the map cannot be played now.</summary>
    protected static bool IsRunning(string action)
    {
        var state = Hunt.CalculateState(Now);
        if (state != TileMapState.Running)
            Log.Warn("{0} ({1}) is not allowed. Reason state={2} ({3})", action, Hunt.CurrentMapDefId, state, Now);
        return state == TileMapState.Running;
    }
}
