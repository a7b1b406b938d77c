/*
 * Lists the active ships for one captain and acts on the row the player picks. Rows send their
 * ship through _controlSignal to OnControlSignal, which removes the captain if he is aboard or
 * assigns him if he can board.
 */
namespace Ostrel.Game.Windows;

/// <summary>Puts a captain on one of the ships, or takes him off his own.</summary>
public sealed class TavernChooseShip : Window<CaptainNewModel>
{
    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private ListControl lstShips = null!;

    public TavernChooseShip() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(CaptainNewModel captain)
    {
        MapSignal(_controlSignal, OnControlSignal);
        (lstShips.CropLastPage, lstShips.ControlSignal, lstShips.RendererContext) = (true, _controlSignal, captain);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, _ => ShowShips());
        ShowShips();
        AddTrait(new PagingButtons()).Follow(lstShips);
    }

    private void ShowShips()
    {
        // The subscription's ship has no id while it is only on show.
        var ships = GameContext.VesselsModel.Ships.Where(static ship => ship.IsActive && ship is not { IsSubscription: true, ObjectId: < 1 });
        // The list's present data is handed over so that a refresh can keep the ships in their
        // places; the first time it may be null.
        lstShips.Show<TavernChooseShipRenderer>(CaptainOrder.ShipsFor(Data, ships).KeepPlaces(lstShips.DataProvider?.Data));
    }

    private void OnControlSignal(object? message)
    {
        if (message is not ShipModel ship)
            return;
        // Taking him off leaves the window open for another choice; only an assignment closes it.
        if (ship.CaptainNew == Data)
        {
            new RemoveCaptainNewCommand(ship).Execute();
        }
        else if (CaptainActions.CanBoard(Data, ship))
        {
            new AssignCaptainNewCommand(Data, ship).Execute();
            Close();
        }
    }
}
