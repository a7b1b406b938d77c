/*
 * Works out the hunt's state for the present moment and acts on it. A running hunt is entered; a
 * waiting or cooled-down one opens a popup instead, and any other state does nothing. The message
 * takes state, ship and map from the start, and each branch adds only what its state needs.
 */
namespace Ostrel.Game.Windows;

/// <summary>Leads to the lagoon, or says why it is closed.</summary>
public sealed class TreasureHuntOpen : TreasureHuntCommand
{
    protected override void Act()
    {
        var state = Hunt.CalculateState(Now);
        var message = new TreasureHuntMessageData(state, Hunt.ShipModelShop, Hunt.CurrentMapDefId);
        if (state == TileMapState.Running)
            GameContext.ModelsController.GoToTreasureHunt();
        else if (state == TileMapState.Waiting)
            Show(message with { StartTime = Hunt.TimeWindow!.StartTime });
        else if (state == TileMapState.Cooldown)
            Show(message with { EndTime = Hunt.TimeWindow!.EndTime, Claimables = Quests.HasClaimableQuests() || Hunt.SpareSupplies.Any() });
    }

    private static void Show(TreasureHuntMessageData message) => UI.Show(UIView.TreasureHuntMessage, UILayerType.Popup, message);
}

public sealed record TreasureHuntMessageData(TileMapState State, string ShipModel, int MapDefId)
{
    /// <summary>Rewards of quests still wait, or coins for supplies.</summary>
    public bool Claimables { get; init; }

    /// <summary>
    /// Filled in for a waiting hunt only, and 0 otherwise.
    /// </summary>
    public int StartTime { get; init; }

    public int EndTime { get; init; }
}
