using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;
using Ostrel.Tests;
using Ostrel.UI;

namespace Ostrel.Benchmarks;

/// <summary>The shipyard of a player with a very large fleet, on a device that draws nothing.</summary>
internal static class ShipShopBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;
    private const int Ships = 200;
    private const int KindsOfShips = 20;

    public static void Run()
    {
        using var player = GamePlayer.Play(Enumerable.Range(0, Ships).Aggregate(
            City.AtLevel(35).WithoutShips(), static (city, i) => city.WithShip(1 + (i % KindsOfShips), inDepot: i > 0)));
        foreach (var tab in (string[])[ShopShipsState.Ships, ShopShipsState.MyShips])
        {
            var opening = Enumerable.Range(0, 21).Select(_ =>
            {
                GameContext.UI.HideAll(UIView.ShopShips2);
                player.Frame();
                return Figure.Time(() => ShipShop.Open(tab));
            }).Order().ToList();
            Figure.Report($"ship shop: ms until it is open on \"{tab}\" with {Ships} ships", opening[opening.Count / 2], FrameInMs);
        }
        var shop = player.In(UIView.ShopShips2);
        var list = shop.Control("lstMyShips").As<ListControl>();
        Figure.Report("ship shop: cards made", list.RendererPool.Count, list.ItemsPerPage);

        shop.Row("lstMyShips", 0).Press("btnDetails");
        player.Wait(seconds: 2);
        Figure.Report("ship shop: bytes in a frame with a turning ship", WindowBenchmarks.BytesInAQuietFrame(player), 0);
    }
}
