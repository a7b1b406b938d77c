namespace Ostrel.Game.Windows;

/// <summary>The lent ship goes with the club, whatever is open. She takes the windows about her along, and the player reads why.</summary>
/// <param name="window">The window that closes.</param>
/// <param name="ship">Null while it is about none.</param>
public sealed class LeavesWithShip(BaseViewController window, Func<ShipModel?> ship) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, OnShipRemoved);
    }

    private void OnShipRemoved(VesselsModelEvent removed)
    {
        if (ship() is not { } gone || !removed.Ships.Contains(gone))
            return;
        // One that was only on show makes room for the same that he is lent now.
        if (gone is { IsSubscription: true, ObjectId: >= 1 })
            GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData("SHIP_TAKEN_HOME"), window.ViewBounds);
        window.Close();
    }
}
