/*
 * Places new buildings from the shop, moves standing ones and buys plots, and checks which steps
 * change money and tiles and which leave them alone. Choose picks a building in the shop and hands
 * back the unpaid model with its menu, Carry drags it to a tile, and Leave ends the step in a
 * named way. A city set up by WithoutBuilding still holds a ruin of that kind, which Ruins counts.
 * After a restart the stories look the models up again, so that the loaded state is what they
 * compare.
 */
namespace Ostrel.Tests;

public sealed class PlacementStories : BuildingStory
{
    private static City Rich => City.AtLevel(12).With(Material.Coin, 9000).With(Material.Wood, 3000).With(Material.Stone, 1000);

    [Theory]
    [InlineData(Sawmill)]
    [InlineData(Bakery)]
    [InlineData(Pier)]
    public void ABuildingFromTheShopIsPaidWhenItIsPutOnFreeGround(int defId)
    {
        using var player = Play(Rich.WithoutBuilding(defId));
        var (building, menu) = Choose(player, defId);
        // The tile where the shop first puts the building. One tile across and two down from there
        // is blocked: the confirm button goes and the 9000 coins stay.
        var tile = (building.TileX, building.TileY);
        player.Picture($"placing-{defId}");
        Carry(player, building, (tile.TileX + 1, tile.TileY + 2));
        player.Wait(seconds: 2);
        player.Picture($"placing-{defId}-blocked");
        Assert.Equal((9000, false), (player.Amount(Material.Coin), menu.Sees("btnConfirm")));

        Carry(player, building, tile, letGo: false);
        player.Picture($"placing-{defId}-carried");
        player.LetGo();
        player.Wait(seconds: 2);
        menu.Press("btnConfirm");
        player.Wait(seconds: 2);
        Assert.False(GameContext.CityScreen!.CameraLock || Ruins(defId) > 0);
        // Counted before the game is killed, as loading the city again must neither add nor lose a
        // boat.
        var boats = GameContext.VesselsModel.GetBoats().Count;

        player.KillAndStartAgain();
        Assert.Equal(boats, GameContext.VesselsModel.GetBoats().Count);
        Assert.Equal((tile, 9000 - building.MaterialPrice[0].Amount), (player.BuildingModel(defId).SettledTile, player.Amount(Material.Coin)));
    }

    [Fact]
    public void ARuinBeyondTheBoughtGroundCanBeReplacedFromTheShopToo()
    {
        const int Quarry = 5;
        // Only the first plot is bought, and the quarry is confirmed on the tile where it is
        // offered, without a drag.
        using var player = Play(Rich.WithoutBuilding(Quarry).Edit(static city => city["buildarea"] = "1"));
        var (quarry, menu) = Choose(player, Quarry);
        var tile = (quarry.TileX, quarry.TileY);

        menu.Press("btnConfirm");
        player.Wait(seconds: 2);
        player.KillAndStartAgain();

        Assert.Contains(Town.Buildings, building => (building.DefId, building.SettledTile, building.IsRuin) == (Quarry, tile, false));
    }

    [Theory]
    [InlineData(Sawmill, "button")]
    [InlineData(Sawmill, "display")]
    [InlineData(Sawmill, "escape")]
    [InlineData(Sawmill, "map")]
    [InlineData(Sawmill, "quit")]
    [InlineData(Bakery, "escape")]
    [InlineData(Bakery, "map")]
    public void APurchaseThatIsLeftCostsNothing(int defId, string way)
    {
        using var player = Play(Rich.WithoutBuilding(defId));
        var (building, menu) = Choose(player, defId);
        Assert.True(building.IsNew && menu.Sees("btnConfirm"));
        Leave(player, menu, way);
        // No finished building, one ruin still there and the coins untouched: the first count
        // leaves the ruin out.
        Assert.Equal((0, 1, 9000), (Town.GetBuildingDefIdCount(defId), Ruins(defId), player.Amount(Material.Coin)));
        Assert.False(GameContext.CityScreen!.CameraLock || player.Sees(UIView.BuildingOverlay) || player.Sees(UIView.BuildingHand));
    }

    [Theory]
    [InlineData(House, "escape", false)]
    [InlineData(House, "quit", false)]
    [InlineData(House, "action", true)]
    [InlineData(House, "beside", true)]
    [InlineData(Bakery, "escape", false)]
    public void AMovedBuildingStaysOnlyWhenThePlayerGoesOn(int defId, string way, bool stays)
    {
        using var player = Play(Rich);
        var menu = OpenMenu(player, defId);
        var building = player.BuildingModel(defId);
        // Both tiles are read before the drag, since FreeTile measures from where the building
        // stands.
        var (home, tile) = (building.SettledTile, FreeTile(building));
        Carry(player, building, tile);
        player.Wait(seconds: 2);
        Assert.Equal(tile, (building.TileX, building.TileY));
        player.Picture("building-moved");
        Leave(player, menu, way);
        // Looked up again, because after "quit" the model comes from a new start. A house carried
        // away and left by "escape" is back at home; left by "beside" it stays on the new tile.
        Assert.Equal(stays ? tile : home, (player.BuildingModel(defId).TileX, player.BuildingModel(defId).TileY));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void ABuildingIsMovedByTheArrowsAroundItToo(int index)
    {
        using var player = Play(Rich);
        var menu = OpenMenu(player, House);
        var building = player.BuildingModel(House);
        var tile = FreeTile(building);

        // The drag begins on the arrow, but its length is worked out from the building to the
        // tile, so it ends on the same tile as a drag of the building itself.
        Carry(player, building, tile, by: Arrow(player, index));
        player.Wait(seconds: 1);

        Assert.Equal((tile, true), ((building.TileX, building.TileY), menu.Sees("grpName")));
    }

    [Fact]
    public void TheDisplaysCancelLeavesABuildingThatCannotBeMovedToo()
    {
        using var player = Play(Rich);
        var menu = OpenMenu(player, Lighthouse);
        player.In(UIView.MainHud).Press("btnCancel");
        player.Wait(seconds: 1);
        Assert.False(menu.IsOpen);
    }

    [Fact]
    public void AMovedBuildingIsOnlyPromisedAPlaceThatIsFree()
    {
        using var player = Play(Rich);
        OpenMenu(player, House);
        var building = player.BuildingModel(House);
        var (free, taken) = (FreeTile(building), player.BuildingModel(Bakery).SettledTile);
        // The taken tile comes first and the free one second. Carry measures from the building's
        // present place, so the second drag works wherever the first one ended.
        Assert.Equal([false, true], new[] { taken, free }.Select(tile =>
        {
            Carry(player, building, tile);
            player.Wait(seconds: 2);
            return player.In(UIView.MainHud).Texts.Contains(player.Says("HUD_KEEP_HERE"));
        }));
    }

    [Fact]
    public void TheShopSaysWhatStandsInTheWay()
    {
        using var player = Play(City.AtLevel(6).WithoutBuilding(Sawmill).WithoutBuilding(Storehouse).With(Material.Coin, 100));
        player.Press("btnBuilding");
        var shop = player.In(UIView.ShopBuildings);
        var storehouse = shop.Row<BuildingDTO>("lstShopBuildings", static item => item.DefId == Storehouse);
        shop.Row("lstShopBuildings", 2).Press("btnDetails");
        player.Picture("shop");
        Assert.Equal((true, false), (storehouse.States.Contains("MATERIAL_NEEDED"), storehouse.Sees("btnBuy")));

        shop.Press("btnEnd");
        player.Picture("shop-end");
        Assert.Equal(player.Says("SPSB004"), shop.Row("lstShopBuildings", shop.Items("lstShopBuildings").Count - 1).TextOf("lblRequirement"));
        shop.Press("btnBegin");
        Assert.Contains("DETAILS", shop.Row("lstShopBuildings", 2).States);

        shop.Row("lstShopBuildings", 2).Press("btnDetails");
        // Takes an entry that has a requirement but is not held back by the player's level. Its
        // locked button closes the shop and opens the town hall's menu.
        shop.Row<BuildingDTO>("lstShopBuildings", static item => item is { Requirement: not null, PlayerLevelNeed: false }).Press("btnLocked");
        player.Wait(seconds: 2);
        player.Picture("shop-way");
        Assert.Equal((false, true), (shop.IsOpen, player.In(UIView.BuildingMenu, player.BuildingModel(TownHall)).IsOpen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APlotIsBoughtAndTheNextOnesAreOffered(bool forGems)
    {
        // The price is 500 coins and 150 wood. With 149 wood one is missing, so the plain button
        // is gone and the 20 gems pay, leaving the coins at 500; with 150 the coins go to 0 and
        // the gems stay.
        using var player = Play(City.AtLevel(3).WithBuilding(TownHall, 2).Edit(static city => city["buildarea"] = "1").With(Material.Coin, 500).With(Material.Wood, forGems ? 149 : 150).With(Material.Gem, 20));
        var plot = Town.GetBuildarea(2)!;
        GameContext.CityScreen!.SetCameraToPosition(plot.GridCenter.X, plot.GridCenter.Y, 0);
        player.Picture("plots");
        player.Press("btnUnlocked");
        var window = player.In(UIView.BuildAreaBuy);
        player.Picture($"plot-{forGems}");
        Assert.Equal(!forGems, window.Sees("btnBuy"));
        window.Press(forGems ? "btnGemBuy" : "btnBuy");
        if (forGems)
            player.PayGems();

        Assert.Equal(forGems ? (true, 500, 0) : (true, 0, 20), (plot.IsBought, player.Amount(Material.Coin), player.Amount(Material.Gem)));
        Assert.False(window.IsOpen || Town.RenderBuildareaGrid);
        // Buying a plot changes which ones are on offer, so the signs are counted against the list
        // as it is now.
        Assert.Equal(DTOUtil.GetBuildAreaDTO().Count, GameContext.UI.CountViews(UIView.BuildAreaInfo));
    }

    private static int Ruins(int defId) => Town.Buildings.Count(building => building.DefId == defId && building.IsRuin);

    private static (BuildingModel Building, ViewOnScreen Menu) Choose(GamePlayer player, int defId)
    {
        player.Press("btnBuilding");
        player.In(UIView.ShopBuildings).Row<BuildingDTO>("lstShopBuildings", item => item.DefId == defId).Press("btnBuy");
        player.Wait(seconds: 2);
        // Until it is confirmed, the building is found under the id for new ones; its kind is
        // shared with the ruin.
        return (Town.GetBuilding(BuildingModel.NewBuildingId)!, player.In(defId == Bakery ? UIView.BuildingMenuNew : UIView.BuildingMenu));
    }

    private static void Leave(GamePlayer player, ViewOnScreen menu, string way)
    {
        // The switch only picks the action, which runs below. "quit" has no arm of its own, so any
        // word not listed, a misspelt one too, restarts the game.
        Action leave = way switch
        {
            "button" => () => menu.Press("btnCancel"),
            "display" => () => player.In(UIView.MainHud).Press("btnCancel"),
            "action" => () => menu.Press("btnAction"),
            "beside" => () => player.TapOn(player.InScene("the open sea", 2700, 1700)),
            "escape" => player.Escape,
            "map" => () => GameContext.ModelsController.GoToMapNoShip(),
            _ => () => player.QuitAndStartAgain(),
        };
        leave();
        player.Wait(seconds: 1);
    }
}
