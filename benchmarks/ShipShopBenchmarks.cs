/*
 * Opens the fleet list and both tabs of the shipyard for a player with 200 ships, and checks
 * opening time, the number of row controls made and the bytes of a frame. Each half plays a game
 * of its own, built by Play. TimeToOpen leaves the window open after its last round, and the
 * checks that follow depend on that.
 */
using Ostrel.Game.Windows;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The shipyard and the fleet's list of a player with a very large fleet, on a device that draws nothing.</summary>
internal static class ShipShopBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;
    private const int Ships = 200;
    private const int KindsOfShips = 20;

    public static void Run()
    {
        RunShop();
        RunFleetList();
    }

    /// <summary>
    /// Ships from index "active" on lie in the depot, so 14 leaves 186 there. The kinds go round
    /// from 1 to 20: index 19 gives 20, and index 20 gives 1 again.
    /// </summary>
    private static GamePlayer Play(int active) => GamePlayer.Play(Enumerable.Range(0, Ships).Aggregate(
        City.AtLevel(35).WithoutShips(), (city, i) => city.WithShip(1 + (i % KindsOfShips), inDepot: i >= active)));

    /// <summary>The median of many openings.</summary>
    public static double TimeToOpen(GamePlayer player, UIView view, Action open) => Enumerable.Range(0, 21).Select(_ =>
    {
        // Closing and the frame after it stay outside the clock. Of 21 sorted times the one at
        // index 10 is the median.
        GameContext.UI.HideAll(view);
        player.Frame();
        return Figure.Time(open);
    }).Order().ElementAt(10);

    private static void RunFleetList()
    {
        using var player = Play(active: 14);
        player.GoToMap();
        Figure.Report($"fleet list: ms until it is open with {Ships} ships", TimeToOpen(player, UIView.FleetOverview2, static () => FleetWindows.ShowFleetOverview()), FrameInMs);
        var list = player.In(UIView.FleetOverview2).Control("lstShips").As<ListControl>();
        // The limit follows the page and not the fleet, so a list that made a row for each of the
        // 200 ships would miss it.
        Figure.Report("fleet list: rows made, for a page and the next that scrolls in", list.RendererPool.Count, 2 * list.ItemsPerPage);
        player.Wait(seconds: 2);
        Figure.Report("fleet list: bytes in a quiet frame", WindowBenchmarks.BytesInAQuietFrame(player), 0);
    }

    private static void RunShop()
    {
        using var player = Play(active: 1);
        // The order matters: the window stays open on the last tab, My Ships, whose list is read
        // below.
        foreach (var tab in (string[])[ShopShipsState.Ships, ShopShipsState.MyShips])
        {
            var opening = TimeToOpen(player, UIView.ShopShips2, () => ShipShop.Open(tab));
            Figure.Report($"ship shop: ms until it is open on \"{tab}\" with {Ships} ships", opening, FrameInMs);
        }
        var shop = player.In(UIView.ShopShips2);
        var list = shop.Control("lstMyShips").As<ListControl>();
        Figure.Report("ship shop: cards made", list.RendererPool.Count, list.ItemsPerPage);

        shop.Row("lstMyShips", 0).Press("btnDetails");
        player.Wait(seconds: 2);
        Figure.Report("ship shop: bytes in a frame with a turning ship", WindowBenchmarks.BytesInAQuietFrame(player), 0);
    }
}
