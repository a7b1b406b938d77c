/*
 * Builds controls, layouts and window traits directly from the game's UI factory and checks them
 * against real definitions and records. The stories begin with Play, which sets up the GameContext
 * that they read afterwards, so the player has to exist before a view or control is made. Pictures
 * arrive over time, and a story therefore asks, lets the player's clock run and only then looks at
 * the skin. The nested Reward is a plain record that a story can hand to a row and change beneath
 * it.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>What many windows share, with the game's real pictures, records and layouts.</summary>
public sealed class SharedPieceStories : Story
{
    [Fact]
    public void APictureArrivesStaysInPlaceAndIsLetGoWithItsControl()
    {
        // The name tolerated here is asked for below on purpose; a picture that the package lacks
        // would otherwise count as a warning and fail the story.
        using var player = Play(City.AtLevel(1).Tolerating("no_such_ship"));
        var image = new BoundsImage(GameContext.UIFactory);
        var ship = GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, 5)!;

        // The first one is overtaken while it loads.
        image.Picture.Show(Thumbnail.UI, "chest_1");
        // Follows the chest with no wait between, so the chest's picture may still be loading.
        // Only the later request may end up in the skin, whichever of the two finishes last.
        image.Picture.ShowShip(ship);
        player.Wait(seconds: 1);
        var shown = image.Skin;
        Assert.Equal(ship.TextureShop, ((GTexture)shown!.Source!).Id);
        // Asking again for the picture already shown has to keep the very same skin object. There
        // is no wait before the check, so even a short gap while reloading would be noticed.
        image.Picture.ShowShip(ship);
        Assert.Same(shown, image.Skin);

        // A missing picture must leave the control empty and not with the ship shown before it.
        image.Picture.Show(Thumbnail.Ship, "no_such_ship");
        player.Wait(seconds: 1);
        Assert.Null(image.Skin);

        var texture = GameContext.BuildablesModel.Buildings[0].Texture!;
        // The count of observers before the image takes hold of the atlas. After Dispose, and
        // after a Show that comes too late, it has to be back at this number, or the atlas would
        // stay held by a control that is gone.
        var observers = GameContext.AssetStorage.GetBuildingAtlas(texture).TotalObservers;
        image.Picture.Show(Thumbnail.Building, texture);
        player.Wait(seconds: 1);
        Assert.Equal(texture + "_mainbuildingThumb", ((GTexture)image.Skin!.Source!).Id);
        image.Dispose();
        image.Picture.Show(Thumbnail.Building, texture);
        Assert.Equal(observers, GameContext.AssetStorage.GetBuildingAtlas(texture).TotalObservers);
    }

    [Fact]
    public void GoodsComeLargeOnlyWhereTheSmallIconWouldBeStretched()
    {
        using var player = Play(City.AtLevel(1));
        // The large picture needs both a box beyond the small icon and leave to scale up. At 40
        // the 64 pixel icon is enough, at 108 without ScaleUp it stays at 64, and only 108 with
        // ScaleUp brings the one of 160.
        foreach (var (size, scaleUp, pixels) in (ReadOnlySpan<(int, bool, double)>)[(40, true, 64), (108, false, 64), (108, true, 160)])
        {
            using var image = new BoundsImage(GameContext.UIFactory) { Width = size, Height = size, ScaleUp = scaleUp };
            image.Picture.ShowMaterial(Material.Wood);
            // Read without a wait, so the skin of a material has to be there as soon as
            // ShowMaterial returns.
            Assert.Equal(pixels, image.Skin!.Width);
        }
    }

    [Fact]
    public void ARewardCardKeepsNothingOfTheRewardBefore()
    {
        using var player = Play(City.AtLevel(8));
        using var view = GameContext.UIFactory.GenerateView("items/rewardRenderer");
        var (row, signal) = (new RewardRenderer(), new UISignal1<object?>());
        // Disposed in reverse order of declaration: the hosting ends first, then the view, then
        // the player, so the row is released while its view still exists.
        using var hosted = row.Host(view, signal);
        var picture = view.Find<Image>("imgItem")!;

        // The order matters, because one row is used for all four. The prestige points come after
        // a ship, so a picture left over would show, and Xp comes after a captain, so the state
        // has to fall back from CAPTAIN to default.
        foreach (var (type, id, state, hasPicture) in (ReadOnlySpan<(ObjectType, int, string, bool)>)
        [
            (ObjectType.Ship, 5, "SHIP", true), (ObjectType.PrestigePoint, 0, "default", false),
            (ObjectType.Captain, 3, "CAPTAIN", true), (ObjectType.Xp, 0, "default", true),
        ])
        {
            row.SetData(new Reward(type, id));
            player.Wait(seconds: 0.5);
            Assert.Equal((state, hasPicture), (view.CurrentState, picture.Skin is not null));
        }
        ((Reward)row.Item).Amount = 2500.7;
        // The amount was changed inside the reward the row already holds, without a new SetData.
        // The signal is what makes the row read it again.
        signal.Dispatch(null);
        // 2500.7 is cut to 2500 and not rounded to 2501, and the thousands are parted by a space.
        Assert.Equal("2 500", view.Find<Label>("lblAmount")!.Text);
    }

    [Fact]
    public void AShipsPartsShowItsLevelsItsFiguresAndWhatIsMissingOfItsPrice()
    {
        // Both prices below are 1500, so the wood is one short and the coins are exactly enough.
        // This tests the border itself, where an equal amount must count as sufficient.
        using var player = Play(City.AtLevel(8).With(Material.Wood, 1499).With(Material.Coin, 1500));
        using var view = GameContext.UIFactory.GenerateView("shopShipDetail_2");
        var ship = GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, 5)!;

        new Stars(view).ShowShip(ship, level: 2, showNextLevel: true);
        // The bars hold percentages: 7 of 9 is 77.8 and becomes 78, while 1 of 8 is 12.5 and
        // becomes 13. Rounding halves to the even number would give 12.
        new ShipStats(view).Show(tax: 7, taxMax: 9, capacity: 1, capacityMax: 8, slotUsage: 2);
        new PriceSlots(view).Show([new PriceData(Material.Wood, 1500), new PriceData(Material.Coin, 1500)]);

        var stars = view.Find<Group>("grpStars")!;
        Assert.Equal(ship.TotalLevels, stars.NumChildren);
        // Level 2 gives two yellow stars, showNextLevel turns the third white, and the fourth is
        // grey as a level still further off.
        Assert.Equal(
            [StarsFil.YellowStar, StarsFil.YellowStar, StarsFil.WhiteStar, StarsFil.GreyStar],
            Enumerable.Range(0, 4).Select(index => ((MultiTextureImage)stars.GetChildAt(index)!).TextureIndex));
        Assert.Equal(
            (78, 13, player.Says("UP_TO", 9)),
            (view.Find<ProgressBar>("pbarTax")!.Value, view.Find<ProgressBar>("pbarCapacity")!.Value, view.Find<Label>("lblTaxMax")!.Text));
        // Two prices fill two slots, so the picture of the third has to be hidden, whatever the
        // layout had there.
        Assert.Equal(
            (Utils.MissingMaterialsRed, Utils.MaterialsEnough, false),
            (view.Find<Label>("lblMat1")!.TextColor, view.Find<Label>("lblMat2")!.TextColor, view.Find<Image>("imgMat3")!.Visible));
    }

    [Fact]
    public void EveryCaptainsBonusHasItsIconsAndItsAmount()
    {
        using var player = Play(City.AtLevel(8));
        using var view = GameContext.UIFactory.GenerateView("captain_new/tavernCaptainRenderer");
        foreach (var captain in GameContext.Definitions.GetAll<CaptainNewDefinition>(ObjectType.CaptainNew))
        {
            new CaptainNewBonusUtil(view).SetCaptain(captain, 0);
            var amount = captain.Levels[0].BonusAmount;
            // These two kinds of bonus are read as percentages; the others show the bare number.
            var text = captain.BonusType is "perc_bonus_on_material" or "supplier_bonus" ? player.Says("PERCENT", amount) : $"{amount}";
            // The pattern has two arms. A bonus for contractors has two icons in any case, but one
            // on a material only when it names a material: with a BonusObjectId of 0 a single icon
            // is left.
            var two = captain is { BonusType: "flat_cargo_bonus_for_contractors" } or { BonusType: "flat_cargo_bonus_on_material", BonusObjectId: > 0 };
            Assert.Equal(("+" + text, two), (view.Find<Label>("lblBonus")!.Text, view.IsCurrentState("TWO_BONUS")));
            Assert.NotNull(view.Find<Image>("imgBonus1")!.Skin);
        }
        // An icon that the package lacks is a warning, and fails the story.
        foreach (var captain in GameContext.Definitions.GetAll<CaptainDefinition>(ObjectType.Captain))
            CaptainUtil.GetBonusTexture(captain.BonusType, captain.BonusObjectId).Dispose();
    }

    /// <summary>
    /// The time needed lies somewhere between the two cases: 30 ms is too short and 60 ms is
    /// enough.
    /// </summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(60, true)]
    public void AMarkGoesOnlyWhenItsThingWasSeenLongEnough(int milliseconds, bool gone)
    {
        using var player = Play(City.AtLevel(8));
        var ship = GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, 5)!;
        // The ship needs a notification first, as ForTarget returns null for a target that has
        // none, which is also how the end of the story recognises that it is gone.
        GameContext.NotificationModel.CreateNotification(ship, force: true);
        using var mark = GameContext.UIFramework.CreateImage();

        // The thing counts as seen from MarkSeen until the using ends, which here spans one frame
        // of the given length.
        using (RemoveSeenNotification.ForTarget(ship, mark)!.MarkSeen())
            player.Frame(milliseconds);
        // This second passes after the seeing has ended and must not be added to it; otherwise the
        // mark of the 30 ms case would go too.
        player.Wait(seconds: 1);

        Assert.Equal((gone, !gone), (RemoveSeenNotification.ForTarget(ship, mark) is null, mark.Visible));
    }

    [Fact]
    public void AWindowsStockCountsAlongAndItsShortageOfSailorsIsReportedOnce()
    {
        using var player = Play(City.AtLevel(8).With(Material.Coin, 1500));
        using var view = GameContext.UIFactory.GenerateView("shipUpgradeMenu_2");
        using var shop = GameContext.UIFactory.GenerateView("shopShips");
        var window = new BaseViewController();
        var sailors = window.AddTrait(new OpensBuySailors(static () => null!, static _ => { }));
        window.SetView(view, UIView.Null);
        window.Start();
        var stock = new MaterialToolbar();
        stock.SetView(shop, UIView.Null);
        stock.Start();
        var coins = shop.Find<Label>("lblMatCoin")!;
        Assert.Equal("1 500", coins.Text);

        // Of the three reports one task remains, with an amount of 3: a shortage of 0 queues
        // nothing, and the 5 neither adds a second task nor changes the first.
        foreach (var missing in (int[])[0, 3, 5])
            sailors.Report(missing);
        Assert.Equal(3, Assert.Single(GameContext.CommunicationStack.QueuedTasks.OfType<OpenWindowPurchaseSailorsTask>()).Amount);

        // The model has 2000 at once, but the label still reads 1 500 and counts up as time
        // passes. It has arrived after 1.1 seconds.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 500);
        Assert.Equal("1 500", coins.Text);
        player.Wait(seconds: 1.1);
        Assert.Equal("2 000", coins.Text);
        stock.Close();
        window.Close();
    }

    [Fact]
    public void WindowsWithPricesInGoodsCountAllSix()
    {
        using var player = Play(City.AtLevel(8));
        foreach (var window in (string[])["shopShips", "shopShips_2", "shopBuildings", "shipUpgradeMenu", "shipUpgradeMenu_2"])
        {
            using var view = GameContext.UIFactory.GenerateView(window);
            // Find gives null for a label that the layout lacks, so a window with fewer than the
            // six goods fails here.
            Assert.All((string[])["Fish", "Wood", "Stone", "Iron", "Coin", "Gem"], goods => Assert.NotNull(view.Find<Label>("lblMat" + goods)));
        }
    }

    [Fact]
    public void AFigurePlaysWhatWasAskedBeforeItCameAndTellsItsEventsOnce()
    {
        using var player = Play(City.AtLevel(1));
        using var chest = new DevariSpineUIControlNew(GameContext.UIFactory);
        var opened = 0;
        chest.AddEventListener("chest_open", () => opened++);
        // Asked for before Init has named a figure, so the control must remember the request and
        // play it once the figure has loaded.
        chest.PlayAnim("open", loop: false);
        chest.Init("opening_2", 1);

        player.Wait(seconds: 5);
        // Plays the same animation a second time, with 5 seconds to run, while the count stays at
        // 1. A listener is told of its event once and not again on a repeat.
        chest.PlayAnim("open");
        player.Wait(seconds: 5);
        Assert.Equal(1, opened);
    }

    /// <summary>
    /// Right and down say where the place lies from the middle of the screen. At 600 right and 300
    /// up the window goes to its left and below; at 800 left and 400 down it goes to its right and
    /// above.
    /// </summary>
    [Theory]
    [InlineData(600, -300, -1)]
    [InlineData(-800, 400, 1)]
    public void AWindowStandsOnTheSideOfItsPlaceThatHasRoom(double right, double down, int side)
    {
        using var player = Play(City.AtLevel(8).OnScreen(1920, 1080));
        var place = GameContext.ContractorsModel.GetContractors()[0];
        var map = new Ostrel.Game.Tests.FakeScreen();
        map.LookAt(place.IsoX - right, place.IsoY - down, 1);
        using var view = GameContext.UIFactory.GenerateView("outOfGems");
        var trait = new PositionToMapLocation(map);
        trait.SetView(view, UIView.Null);

        trait.SetData(place);

        // Where the map's origin falls on the screen: half of 1920 by 1080, less the camera. The
        // map is at scale 1, so the place's edges can be added to it without scaling.
        var (x, y) = (960 - map.CameraX, 540 - map.CameraY);
        Assert.Equal(
            side < 0 ? (x + place.Left - view.Root.Width, y + place.Bottom) : (x + place.Right, y + place.Top - view.Root.Height),
            (view.Root.X, view.Root.Y));
    }

    private sealed class Reward(ObjectType type, int defId) : IReward
    {
        public ObjectType? ObjectType => type;

        public int DefId => defId;

        /// <summary>
        /// Settable, unlike the rest, so that a story can alter the amount of a reward already
        /// shown.
        /// </summary>
        public double Amount { get; set; } = 1;

        public int BonusAmount => 0;

        public string? SourceType => null;
    }
}
