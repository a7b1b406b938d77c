/*
 * Measures a contractor's window for a player with 200 ships, first how long it takes to open and
 * then what a frame allocates while ten of the ships are under way. The last round of the opening
 * loop leaves the window open, and the later steps read and measure that same window.
 */
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>A contractor's window with a long list of ships, on a device that draws nothing.</summary>
internal static class ShipListBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;
    private const int PearlReef = 667;
    private const int SlowWaltz = 17;
    private const int Ships = 200;
    private const int UnderWay = 10;

    public static void Run()
    {
        var city = City.AtLevel(35).WithOpen(ObjectType.Contractor, PearlReef).WithoutShips();
        // The fold adds one ship of the same kind per step and ignores the number it is given.
        using var player = GamePlayer.Play(Enumerable.Range(0, Ships).Aggregate(city, static (fleet, _) => fleet.WithShip(SlowWaltz)));
        foreach (var ship in GameContext.VesselsModel.GetShips().Where(static ship => !ship.IsActive))
            GameContext.VesselsModel.ActivateShip(ship.ObjectId);
        player.GoToMap();
        var contractor = (ContractorModel)player.PlaceOf(ObjectType.Contractor, PearlReef);
        // Closing the window and running a frame happen outside the clock, so Show is timed alone.
        // The middle of nine sorted times is reported.
        var opening = Enumerable.Range(0, 9).Select(_ =>
        {
            GameContext.UI.HideAll(UIView.ContractorSendShip2);
            player.Frame();
            return Figure.Time(() => GameContext.UI.Show(UIView.ContractorSendShip2, UILayerType.MiniFleet, contractor));
        }).Order().ToList();
        var listed = player.In(UIView.ContractorSendShip2).Items("lstShips").Count;
        Figure.Report($"ship list: ms until a window with {listed} ships is open", opening[opening.Count / 2], FrameInMs);

        // The extra one makes ten loads together exceed GoalProgress: 100 gives 11 for each ship
        // and 110 in all.
        var load = (contractor.GoalProgress / UnderWay) + 1;
        // The material for all ten loads has to be there before the first command runs.
        GameContext.MaterialModel.AddMaterialPlayer(contractor.MaterialId, load * UnderWay);
        foreach (var ship in GameContext.VesselsModel.GetShips(onlyActive: true).Take(UnderWay))
            new ContractorSendShipCommand(ship, contractor, load, 1).Execute();
        player.Wait(seconds: 20);
        listed = player.In(UIView.ContractorSendShip2).Items("lstShips").Count;
        Figure.Report($"ship list: bytes in a frame with {listed} ships under way", WindowBenchmarks.BytesInAQuietFrame(player), 0);
    }
}
