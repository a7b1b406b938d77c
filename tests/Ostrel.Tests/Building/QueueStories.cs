/*
 * Plays buildings that work through a queue of batches, mainly the bakery. Bake drags a recipe
 * onto the queue, time or gems finish the batch at its head, and collecting it makes room and
 * credits the goods. Baker supplies the usual city and Queue the town's first queue, while
 * BatchSeconds ties the waits to the length of a bakery batch. Other stories watch what surrounds
 * the queue: the camera that must return, the upgrade that blocks new batches, and the windows
 * that lead to missing goods.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class QueueStories : BuildingStory
{
    /// <summary>
    /// Waits are written as this length plus or minus a few seconds, so they land just past the end
    /// of a bakery batch.
    /// </summary>
    private const int BatchSeconds = 300;

    /// <summary>
    /// A batch takes 12 wheat and 4 salt and yields 10 biscuits, so these stocks last for four.
    /// Biscuits start at 0 to make the yield readable directly.
    /// </summary>
    private static City Baker => City.AtLevel(12).WithBuilding(Bakery, 1).With(Wheat, 48).With(Salt, 16).With(Biscuits, 0).With(Material.Gem, 200);

    /// <summary>
    /// Asked of the town at each use and not kept, so after a restart it gives the queue of the new
    /// run.
    /// </summary>
    private static ProductionQueue Queue => Town.GetProductionQueues()[0];

    [Fact]
    public void TwoBatchesFollowEachOtherThroughAKill()
    {
        using var player = Play(Baker);
        var zoom = GameContext.CityScreen!.CameraZoom;
        var menu = OpenMenu(player, Bakery);
        player.Picture("bakery");
        player.PickUp(menu.Control("btnProduce"));
        player.CarryTo(player.Building(Bakery));
        player.Picture("bakery-drag");
        player.LetGo();
        Bake(player, menu, batches: 2);
        // Two batches have taken 24 of 48 wheat and 8 of 16 salt: the goods are paid when a batch
        // is queued, not when its turn comes.
        Assert.Equal((2, 24, 8), (Queue.TotalItems, player.Amount(Wheat), player.Amount(Salt)));
        player.Wait(seconds: 100);
        player.Picture("bakery-working");
        player.Escape();
        player.Wait(seconds: 1);
        // The zoom from before the menu opened must be restored, and the camera freed.
        Assert.Equal((zoom, false), (GameContext.CityScreen.CameraZoom, GameContext.CityScreen.CameraLock));

        player.KillAndStartAgain();
        // With the 100 seconds before the restart this makes about 310, so the first batch of 300
        // is finished and the second is not.
        player.Wait(seconds: BatchSeconds - 90);
        var bakery = player.BuildingModel(Bakery);
        var finished = Bubble(player, UIView.BuildingProductionFinished, bakery, Queue.Items[0]);
        player.Picture("bakery-bubbles");
        Assert.Equal("1", player.In(UIView.BuildingProductionProgress, Queue).TextOf("lblQueueWaiting"));
        finished.Press("btnApply");
        Assert.Equal(10, player.Amount(Biscuits));

        OpenMenu(player, Bakery);
        // Another 300 seconds carry the second batch past its end at 600, while the menu is open
        // and the goods of the first are already taken.
        player.Wait(seconds: BatchSeconds);
        player.Picture("bakery-finished");
        menu.Press("btnCollect");
        Assert.Equal((20, false), (player.Amount(Biscuits), player.Sees(UIView.BuildingProductionFinished)));
    }

    [Fact]
    public void GemsBuyAPlaceAndHurryOnlyTheBatchThatWasAskedAbout()
    {
        using var player = Play(Baker);
        var menu = OpenMenu(player, Bakery);
        // Index 2 is the third place, the first that has to be bought. Its price is read before
        // buying, for the sums below.
        var price = player.BuildingModel(Bakery).QueueSlots[2].GemPrice;
        player.TapOn(menu.Pressable.First(static control => control.ToString()!.Contains("btnBuySlot", StringComparison.Ordinal)));
        player.PayGems();
        // Three batches fit only because the third place was bought; without it the total would
        // stop at two.
        Bake(player, menu, batches: 3);
        Assert.Equal((3, 200 - price), (Queue.TotalItems, player.Amount(Material.Gem)));

        var cost = int.Parse(menu.TextOf("btnSpeedup")!);
        Assert.True(cost > 1);
        menu.Press("btnSpeedup");
        player.PayGems(FxKey.SpeedUp);
        Assert.Equal((10, 200 - price - cost), (player.Amount(Biscuits), player.Amount(Material.Gem)));

        // The question about the second batch is left unanswered until that batch ends by itself.
        // It must then disappear, and neither gems nor biscuits may change.
        menu.Press("btnSpeedup");
        player.Wait(seconds: BatchSeconds + 5);
        Assert.False(player.Sees(GameContext.PlayerModel.GemPaymentConfirmID));
        Assert.Equal((10, 200 - price - cost), (player.Amount(Biscuits), player.Amount(Material.Gem)));
    }

    [Fact]
    public void AClickTooManyOnAFinishedBatchDoesNotHurryTheNext()
    {
        using var player = Play(Baker);
        // Without the confirmation a click on the hurry button spends gems at once, so a stray
        // click would show in the balance.
        GameContext.GameSettings.GemConfirmation = false;
        var menu = OpenMenu(player, Bakery);
        Bake(player, menu, batches: 2);
        player.Wait(seconds: BatchSeconds + 2);
        // The spot is remembered and not the button, because after collecting something else may
        // lie under the same point.
        var place = menu.Control("btnCollect").Place;

        // The first tap collects the 10 biscuits; the second falls on the same spot a second later
        // and must not cost any of the 200 gems.
        player.TapOn(player.At(place.X, place.Y));
        player.Wait(seconds: 1);
        player.TapOn(player.At(place.X, place.Y));
        Assert.Equal((10, 200), (player.Amount(Biscuits), player.Amount(Material.Gem)));

        // A deliberate press afterwards still works, so the protection against the extra click
        // must not last.
        menu.Press("btnSpeedup");
        Assert.Equal(20, player.Amount(Biscuits));
    }

    [Fact]
    public void AFullStorehouseKeepsTheBatchInItsQueue()
    {
        using var player = Play(Baker);
        var menu = OpenMenu(player, Bakery);
        Bake(player, menu, batches: 1);
        player.Wait(seconds: BatchSeconds + 2);
        // The storehouse is filled only after the batch is finished, so it is the collecting that
        // is refused and not the start.
        GameContext.MaterialModel.AddMaterialPlayer(Wheat, StorageRoom.Capacity - StorageRoom.Taken);
        menu.Press("btnCollect");
        Assert.Contains("storehouse", player.In(UIView.TextHint).TextOf("lblText"), StringComparison.Ordinal);

        // One free place lets all ten biscuits in, and that the batch can still be collected shows
        // that the refusal did not lose it.
        GameContext.MaterialModel.RemoveMaterialPlayer(Wheat, 1);
        menu.Press("btnCollect");
        Assert.Equal(10, player.Amount(Biscuits));
    }

    [Fact]
    public void OnANarrowScreenTheQueueMakesWayForTheRecipesAndNoneStartsAmongThem()
    {
        using var player = Play(City.AtLevel(38).WithBuilding(Cookhouse, 1).With(Material.Coin, 0).With(Material.Fish, 200).With(Salt, 50).With(Material.Gem, 2000).OnScreen(1024, 768));
        var menu = OpenMenu(player, Cookhouse);
        var upgrades = menu.Pressable.Where(static control => control.ToString()!.Contains("btnUpgrade", StringComparison.Ordinal)).ToList();
        // The places of the first two upgrade buttons serve as landmarks for the recipes, so at
        // least two must be pressable.
        var (beside, above) = (upgrades[0].Place, upgrades[1].Place);
        player.TapOn(player.At(beside.X - 40, beside.Y));
        // Neither a tap beside the button nor a drag from one recipe to another may start
        // anything: fish, salt and queue stay as they were.
        player.Drag(player.At(above.X - 40, above.Y), onto: player.At(beside.X - 40, beside.Y));
        Assert.Equal((200, 50, 0), (player.Amount(Material.Fish), player.Amount(Salt), Queue.TotalItems));

        // Buys places until no purchase button can be pressed, which makes the queue as long as it
        // gets. The gems must last for this, or the loop would not end.
        while (menu.Pressable.FirstOrDefault(static control => control.ToString()!.Contains("btnBuySlot", StringComparison.Ordinal)) is { } place)
        {
            player.TapOn(place);
            player.PayGems();
        }
        player.Picture("cookhouse-narrow");
        // Even beside the longest queue nothing may lie over the upgrade buttons.
        Assert.All(upgrades, static button => Assert.Null(button.Obstacle));
        Assert.True(menu.CanPress("btnStorage"));
    }

    [Fact]
    public void FromOneMenuStraightToTheNextTheCameraStillFindsItsWayBack()
    {
        using var player = Play(City.AtLevel(27).WithBuilding(Bakery, 1).WithBuilding(Cookhouse, 1).With(Material.Coin, 0));
        var (scene, zoom) = (GameContext.CityScreen!, GameContext.CityScreen!.CameraZoom);
        var next = player.BuildingModel(Cookhouse);
        OpenMenu(player, Bakery);
        // No time passes between closing the first menu and opening the next, so the camera is
        // caught on its way back. It must still return to the zoom from before the first menu.
        player.Escape();
        GameContext.Control.City!.HandleUp(next);
        player.Wait(seconds: 2);
        player.Escape();
        player.Wait(seconds: 1);
        Assert.Equal(zoom, scene.CameraZoom, tolerance: 0.001);
    }

    [Fact]
    public void NothingBesideTheWorldIsSeenWhenTheWindowHasGrownUnderTheMenu()
    {
        using var player = Play(Baker);
        var scene = GameContext.CityScreen!;
        // Starts at the smallest zoom, where the world only just has to fill the screen.
        scene.SetCameraToPosition(scene.CameraX, scene.CameraY, scene.MinScale);
        OpenMenu(player, Bakery);
        player.Resize(3840, 2160);
        player.Escape();
        player.Wait(seconds: 1);
        // MinScale is read again after the resize, so the camera must return to the limit of the
        // larger window and not to the zoom it remembered.
        Assert.Equal(scene.MinScale, scene.CameraZoom);
    }

    [Fact]
    public void TheMenuComesBackAfterATapOnABakeryThatWasSetToWork()
    {
        using var player = Play(Baker);
        var menu = OpenMenu(player, Bakery);
        Bake(player, menu, batches: 1);
        player.TapOn(player.Building(Bakery));
        player.Wait(seconds: 1);
        Assert.True(menu.CanPress("btnSpeedup"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheArrowsMoveABakeryAlsoAfterABatchWasBegunOrWhenASignpostLedThere(bool isLed)
    {
        using var player = Play(Baker);
        var bakery = player.BuildingModel(Bakery);
        var menu = OpenMenu(player, isLed ? House : Bakery);
        // When led, the menu of the house is open first and the signpost changes over to the
        // bakery; otherwise the bakery's own menu has just begun a batch.
        if (isLed)
            Signpost.Lead(bakery);
        else
            Bake(player, menu, batches: 1);
        player.Wait(seconds: 2);
        var tile = FreeTile(bakery);

        // The building is carried by one of its arrows and not by its body.
        Carry(player, bakery, tile, by: Arrow(player, 0));
        player.Wait(seconds: 2);
        player.Picture($"bakery-carried-{isLed}");

        Assert.Equal(tile, (bakery.TileX, bakery.TileY));
        player.Escape();
    }

    [Fact]
    public void ABakeryThatIsEnlargedFinishesItsBatchButTakesNoOther()
    {
        using var player = Play(Baker.WithBuilding(Bakery, 1).With(Material.Wood, 400).With(Material.Stone, 120).With(Material.Coin, 0));
        var menu = OpenMenu(player, Bakery);
        Bake(player, menu, batches: 1);
        player.Escape();
        player.Wait(seconds: 1);
        // The coins come only now, so the upgrade cannot be paid while the batch is being queued.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 2400);
        Bubble(player, UIView.BuildingUpgradeNotification, player.BuildingModel(Bakery)).Press("btnUpgrade");
        player.In(UIView.BuildingUpgrade).Press("btnUpgrade");

        OpenMenu(player, Bakery);
        player.Picture("bakery-site");
        // During the upgrade the menu offers no recipe, no free place and none to buy, but the
        // batch in work can still be hurried.
        Assert.False(menu.Sees("btnProduce") || menu.Sees("btnFree") || menu.Sees("btnBuySlot"));
        Assert.True(menu.Sees("lblSpeedupCost"));
        player.Wait(seconds: BatchSeconds);
        menu.Press("btnCollect");
        Assert.Equal(10, player.Amount(Biscuits));
    }

    [Fact]
    public void ARecipeIsImprovedWhenItsPriceIsThere()
    {
        // The recipe costs 900 coins and 40 stone. With one stone short the button is blocked; the
        // missing one makes it work and leaves both stocks at 0.
        using var player = Play(Baker.With(Material.Coin, 900).With(Material.Stone, 39));
        var menu = OpenMenu(player, Bakery);
        menu.Press("btnUpgrade");
        var window = player.In(UIView.ProductionRecipeUpgrade);
        player.Picture("recipe");
        Assert.Equal(("+ 6", false), (window.TextOf("lblProductAdd"), window.CanPress("btnUpgrade")));

        GameContext.MaterialModel.AddMaterialPlayer(Material.Stone, 1);
        window.Press("btnUpgrade");
        Assert.Equal(("2", 0, 0), (menu.TextOf("lblProductLevel"), player.Amount(Material.Coin), player.Amount(Material.Stone)));
    }

    [Fact]
    public void ARecipeSaysWhatItTakesAndStartsByAButton()
    {
        const int Soup = 62;
        using var player = Play(City.AtLevel(27).WithBuilding(Cookhouse, 1).With(Material.Fish, 200).With(Salt, 50).With(Soup, 0));
        var menu = OpenMenu(player, Cookhouse);
        // A tap, unlike a drag onto the queue, only shows stock against need, such as 200/135
        // fish, and starts nothing.
        player.TapOn(menu.Control("btnProduce"));
        player.Picture("cookhouse");
        Assert.Equal(("200/135", "50/25", 0), (menu.TextOf("lblAmount1"), menu.TextOf("lblAmount2"), Queue.TotalItems));

        menu.Press("btnStart");
        player.Wait(seconds: 901);
        menu.Press("btnCollect");

        Assert.Equal((90, 25), (player.Amount(Soup), player.Amount(Salt)));
    }

    [Theory]
    [InlineData(Bakery, 0, "btnProduce")]
    [InlineData(Bakery, 12, "btnSource2")]
    [InlineData(Sawmill, 0, "btnInputMaterial")]
    public void WhoeverLacksGoodsIsLedToThem(int workshop, int wheat, string button)
    {
        using var player = Play(City.AtLevel(12).With(Wheat, wheat).With(Salt, 0).With(Material.Fish, 0));
        var menu = OpenMenu(player, workshop);
        // The bakery's recipe is hovered first, so that its goods are shown before the button is
        // pressed.
        if (workshop == Bakery)
            player.Hover(menu.Control("btnProduce"));
        player.Picture($"short-{workshop}-{wheat}");
        menu.Press(button);
        player.Picture($"source-{workshop}-{wheat}");
        var source = player.In(UIView.BoardContractsRequirementsInfo);
        // The name is read now because the window will be closed when it is compared at the end.
        var name = source.TextOf("lblGoTo");
        if (workshop == Bakery && wheat == 0)
        {
            // Nobody sails for wheat only to hear afterwards that there is no salt either.
            Assert.Equal(("0/12", "0/4"), (source.TextOf("lblGoods1"), source.TextOf("lblGoods2")));
            source.Press("btnGoods2");
            player.Picture("source-of-the-other");
            Assert.Equal(("Salt", "Salt Pans"), (source.TextOf("lblName"), source.TextOf("lblGoTo")));
            // Back to the first good, since btnGoTo follows the one that is chosen and the wheat
            // is expected below.
            source.Press("btnGoods1");
        }

        source.Press("btnGoTo");
        player.Wait(seconds: 2);

        player.Picture($"led-{workshop}-{wheat}");
        if (workshop == Bakery)
            Assert.Equal(wheat == 0 ? "Wheat" : "Salt", player.In(wheat == 0 ? UIView.MarketplaceSendShip2 : UIView.DealerSendShip2).TextOf("lblOutputName"));
        // The fish lie in the town, so the city stays rendered for the sawmill; wheat and salt
        // lead away from it.
        Assert.Equal((workshop == Sawmill, false), (GameContext.CityScreen!.IsRendered, source.IsOpen));
        Assert.Equal(workshop == Sawmill ? "Fishing Pier" : wheat == 0 ? "Saturday Market" : "Salt Pans", name);
    }

    private static void Bake(GamePlayer player, ViewOnScreen menu, int batches)
    {
        // Each drag asks for one batch. Nothing here checks for goods or a free place, so callers
        // compare the queue or the stocks themselves.
        for (var batch = 0; batch < batches; batch++)
            player.Drag(menu.Control("btnProduce"), menu.Control("scrQueue"));
    }
}
