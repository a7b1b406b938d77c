namespace Ostrel.Game.Commands;

/// <summary>An action in the treasure hunt. One that only shows something has no conditions.</summary>
public abstract class TreasureHuntCommand : GuardedCommand
{
    protected static readonly Logger Log = Logger.Of<TreasureHuntCommand>();

    protected static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    protected static TreasureHuntQuests Quests => GameContext.TreasureHuntQuests;

    protected static TreasureHuntShopModel Shop => GameContext.TreasureHuntShop;

    protected static UIService UI => GameContext.UI;

    /// <summary>The map can be played now.</summary>
    protected static bool IsRunning => Hunt.CalculateState(Now) == TileMapState.Running;

    public override bool IsAllowed => true;

    /// <summary>For an action on the map: the hunt may have ended under the player's hand.</summary>
    protected void RefuseOnMap(string action)
    {
        if (IsRunning)
            base.Refuse();
        else
            Log.Warn("{0} ({1}) is not allowed. Reason state={2} ({3})", action, Hunt.CurrentMapDefId, Hunt.CalculateState(Now), Now);
    }
}
