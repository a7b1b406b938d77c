/*
 * Runs controllers on layouts that are named by hand, and drives the builder and two bubbles that
 * belong to a building. Open generates the view and takes the controller through its start; Press
 * then triggers a button and lets game time pass before anything is compared. Results are read
 * from the view's state and from the town's own models, so a story fails if only one of the two
 * has changed. The player must be created first, because the building models and GameContext are
 * used right after it.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The windows to which no tap leads are given their layouts by hand.</summary>
public sealed class PlainMenuStories : BuildingStory
{
    [Theory]
    [InlineData(Storehouse, "OPEN", "storage_2")]
    [InlineData(MachineShop, "default", "refinery")]
    [InlineData(TownHall, "INFO", "infoBuilding")]
    public void ThePlainMenuLeadsIntoItsBuilding(int defId, string state, string window)
    {
        using var player = Play(City.AtLevel(20));
        var building = player.BuildingModel(defId);
        using var view = Open(new BuildingMenu(), "buildingMenuPlain", building);
        // Opening the menu selects the building and pressing the action button deselects it again,
        // so the flag is compared both before and after.
        Assert.Equal((state, true), (view.CurrentState, building.IsSelected));
        Press(player, view, "btnAction");
        Assert.Equal((window, false), (player.Views.First().Id.ModelName, building.IsSelected));
    }

    [Fact]
    public void ThePlainFactoryWindowQueuesTheRecipeOfItsMaterialUntilThePlacesAreTaken()
    {
        const int Spices = 44, Gingerbread = 46;
        using var player = Play(City.AtLevel(12).WithBuilding(Bakery, 1).With(Wheat, 60).With(Spices, 18));
        var window = new RecipeFactory();
        using var view = Open(window, "recipeFactory", new RecipeFactoryData(player.BuildingModel(Bakery), Gingerbread));
        // Three presses but two expected batches: the bakery has two places, so the third press
        // must add nothing and leave the view in QUEUE_FULL.
        for (var batch = 0; batch < 3; batch++)
            Press(player, view, "btnProduce");
        Assert.Equal([Gingerbread, Gingerbread], Town.GetProductionQueues()[0].Items.Select(static batch => batch.MaterialId));
        Assert.Contains("QUEUE_FULL", view.CurrentStates);
        window.Close();
    }

    [Fact]
    public void ThePlainBuilderPutsABuildingDownOnlyOnFreeGround()
    {
        using var player = Play(City.AtLevel(12));
        var (builder, house) = (new BuildingBuilder(), player.BuildingModel(House));
        var free = FreeTile(house);
        builder.StartPlacement(house);
        // Tile (41, 41) must be refused. The check at the head of the second round proves it,
        // since the builder still holds the house after the first attempt.
        foreach (var (x, y) in new[] { (41, 41), free })
        {
            Assert.Same(house, builder.Building);
            player.Hover(player.Tile(x, y));
            builder.OnMouseUp(null);
            player.Wait(seconds: 0.1);
        }
        Assert.Equal((free, null), (house.SettledTile, builder.Building));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABubbleUnderABusyBuildingHurriesIt(bool upgrades)
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 1).With(Material.Gem, 20));
        var sawmill = player.BuildingModel(Sawmill);
        var now = GameContext.SynchronizedTime.Timestamp;
        // Both kinds of work go through the same steps and must end in Idle; they differ in the
        // call that starts them and in the bubble that hurries them.
        if (upgrades)
            Town.StartBuildingUpgrade(sawmill, now, forGems: false);
        else
            Town.StartBuildingProduction(sawmill.ObjectId, now, 1);
        CityScreenUIControl.Current!.HandleUpBuilding(sawmill);
        var bubble = Bubble(player, upgrades ? UIView.BuildingUpgradeSpeedUp : UIView.BuildingProductionSpeedUp, sawmill);
        player.Picture($"hurry-{upgrades}");
        bubble.Press("btnSpeedUp");
        player.PayGems();
        Assert.Equal((BuildingModel.Idle, false, false), (sawmill.State, bubble.IsOpen, sawmill.IsSelected));
        // From 20 gems, 15 to 19 left means the hurry cost between 1 and 5, so it was neither free
        // nor dear.
        Assert.InRange(player.Amount(Material.Gem), 15, 19);
    }

    [Fact]
    public void AnIdleBuildingSnoresUntilItIsSetToWork()
    {
        using var player = Play(City.AtLevel(8));
        var sawmill = player.BuildingModel(Sawmill);
        GameContext.UI.Show(UIView.BuildingIdleInfo, UILayerType.AlwaysOn, sawmill, sawmill.Bounds, sawmill);
        var sign = Bubble(player, UIView.BuildingIdleInfo, sawmill);
        var first = sign.TextOf("lblZZZ");
        player.Wait(seconds: 1);
        Assert.NotEqual(first, sign.TextOf("lblZZZ"));
        Town.StartBuildingProduction(sawmill.ObjectId, GameContext.SynchronizedTime.Timestamp, 1);
        // No time passes after the start of production, so the sign has to close at once and not
        // on a later frame.
        Assert.False(sign.IsOpen);
    }

    private static View Open(BaseViewController controller, string layout, object data)
    {
        // The order matters to the callers: the controller has its view before Start, and its data
        // only after it.
        var view = GameContext.UIFactory.GenerateView(layout);
        controller.SetView(view, UIView.Null);
        controller.Start();
        controller.SetData(data);
        return view;
    }

    private static void Press(GamePlayer player, IView view, string id)
    {
        // Triggers the button's interaction directly, without a pointer. An id that the view lacks
        // ends in a null reference here.
        view.Find<Button>(id)!.Interaction.FakeTriggered();
        player.Wait(seconds: 0.5);
    }
}
