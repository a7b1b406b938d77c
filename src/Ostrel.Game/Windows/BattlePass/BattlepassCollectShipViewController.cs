/*
 * Presents one ship, in the state PURCHASED if it is owned, with one button that closes the window
 * and one that goes on to the payment. Begin closes the window at once when ShipPrize reports that
 * it could not show the ship.
 */
namespace Ostrel.Game.Windows;

public sealed record BattlepassShip(int DefId, bool IsOwned);

/// <summary>Presents a ship of the pass. It is in the fleet already.</summary>
public sealed class BattlepassCollectShipViewController : Window<BattlepassShip>
{
    [Component] private Button btnCollect = null!, btnUnlock = null!;

    public BattlepassCollectShipViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BattlepassShip ship)
    {
        View.CurrentState = ship.IsOwned ? "PURCHASED" : "default";
        MapButton(btnCollect, Close);
        MapButton(btnUnlock, OnBtnUnlock);
        if (!new ShipPrize(View).Show(ship.DefId, GameContext.EventsModel.PlayerStartLevel))
            Close();
    }

    /// <summary>
    /// Without a current pass this only closes the window.
    /// </summary>
    private void OnBtnUnlock()
    {
        Close();
        GameContext.Battlepasses.Battlepass?.OpenPayment();
    }
}
