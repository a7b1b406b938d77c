/*
 * Reports bytes per frame during a drag and with 30 bubbles open, then how many views a change of
 * stock replaces. All steps act on one running game, so the drag has to end before the bubbles are
 * opened.
 */
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>Dragging a building, and a city full of bubbles, on a device that draws nothing.</summary>
internal static class BuildingBenchmarks
{
    private const int Bubbles = 30;

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(35));
        var (city, ui) = (GameContext.BuildablesModel, GameContext.UI);
        var house = player.Building("house");
        player.TapOn(house);
        player.Wait(seconds: 2);
        player.PickUp(house);
        player.CarryTo(player.At(house.Place.X + 100, house.Place.Y));
        Figure.Report("building: bytes in a frame of a drag", WindowBenchmarks.BytesInAQuietFrame(player), 0);
        player.LetGo();
        player.Escape();

        foreach (var building in city.GetBuildings().Where(static building => building.UpgradeAvailable(GameContext.SynchronizedTime.Timestamp)))
            city.StartBuildingUpgrade(building, GameContext.SynchronizedTime.Timestamp, forGems: false);
        var townHall = city.Buildings[0];
        // Views whose Id is not OnStage count as bubbles, including any that were open before; the
        // loop only adds what is missing.
        while (ui.Views.Count(static shown => !shown.Id.OnStage) < Bubbles)
            ui.Show(UIView.BuildingRenovationInfo, UILayerType.AlwaysOn, townHall, townHall.Bounds);
        Figure.Report($"building: bytes in a frame with {Bubbles} bubbles", WindowBenchmarks.BytesInAQuietFrame(player), 0);
        // A copy to compare with: a view closed and made again is a new object and counts, while
        // one merely updated does not.
        var before = ui.Views.ToList();
        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        Figure.Report($"building: views made anew by a change of stock among {Bubbles} bubbles", ui.Views.Except(before).Count(), 0);
    }
}
