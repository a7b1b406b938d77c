/*
 * Plays through the decoration corners, from renovation to trying on, buying and changing skins,
 * and checks the windows against the slot's model. Stories about skins start from a city whose
 * first corner is already renovated and wears Park. Over finds a corner's bubble and moves the
 * camera there as a side effect; TryOn picks a skin in the shop, while the buy button sits in a
 * separate controls window. Fixed waits let renovations and camera moves finish before the next
 * look.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class DecorationStories : BuildingStory
{
    private const string Corner = "DECO_A1";
    private const int Park = 12;
    private const int Flowers = 13;
    private const int Blossom = 14;
    private const int Lambs = 15;

    private static CityScreen Scene => GameContext.CityScreen!;

    private static DecorationSlotData Slot => GameContext.Decorations.GetSlotData(Corner)!;

    private static City Renovated => Dressed(level: 5);

    private static City Dressed(int level) => City.AtLevel(level).WithRow("decoration_slot", new { def_id = 1, renovated = 1, selected_skin = Park });

    [Fact]
    public void ACornerIsRenovatedWhileItsNeighbourKeepsItsBubble()
    {
        using var player = Play(City.AtLevel(5).With(Material.Coin, 100).With(Material.Wood, 30));
        Over(player, UIView.DecorationRenovationInfo).Press("btnRenovate");
        player.Picture("corner-renovation");
        player.In(UIView.DecorationRenovation).Press("btnRenovate");
        // After 20 seconds the work must still be going on; with the 42 that follow, a little over
        // a minute has passed and it must be done.
        player.Wait(seconds: 20);
        player.Picture("corner-working");
        // The first corner is the pilot's treat, the second is not.
        Assert.True(player.Amount(Material.Coin) == 100 && Over(player, UIView.DecorationRenovationProgress).IsOpen);

        Over(player, UIView.DecorationRenovationInfo, "DECO_A2").Press("btnRenovate");
        Assert.False(player.In(UIView.DecorationRenovation).CanPress("btnRenovate"));
        player.Escape();
        player.Wait(seconds: 42);
        Over(player, UIView.DecorationRenovationFinished).Press("btnApply");
        Assert.Equal((true, Park), (Slot.Renovated, Slot.SelectedSkinId));

        Over(player, UIView.DecorationRenovationLocked, "DECO_A3").Press("btnApply");
        Assert.Equal(player.Says("SPUB023", 6), player.In(UIView.TextHint).TextOf("lblText"));
        player.Wait(seconds: 3);

        // A tap on the fifth corner gives a hint and moves the camera, whose position must then
        // lie inside the third corner.
        player.TapOn(player.Thing(Scene.GetDecorationPosition("DECO_A5")!));
        player.Picture("corner-first");
        Assert.Equal(player.Says(TextHint.DecorationComesLater), player.In(UIView.TextHint).TextOf("lblText"));
        player.Wait(seconds: 1);
        var (first, way) = (Scene.GetDecorationPosition("DECO_A3")!.Bounds, new GPoint(Scene.CameraX, Scene.CameraY));
        Assert.True(first.Contains(way.X, way.Y), "The way leads to the corner whose turn it is.");
        var (x, y, width, height) = Scene.GetDecorationPosition("DECO_A2")!.Bounds;
        // 0.65 of the height is a point below the middle, so the tap reaches the corner and not
        // its bubble.
        player.TapOn(player.InScene("the corner below its bubble", x + width / 2, y + 0.65 * height));
        Assert.True(player.Sees(UIView.DecorationRenovation));
    }

    [Fact]
    public void SkinsAreTriedOnBoughtAndChangedAndTheCameraComesBack()
    {
        var firstTreat = new { def_id = 2, renovated = 1, owned_skins_def_ids = new[] { 23 } };
        using var player = Play(Renovated.WithRow("decoration_slot", firstTreat).With(Material.Coin, 400).With(Material.Gem, 5));
        var bubble = Over(player, UIView.DecorationNotificationInfo);
        // Read after Over has moved the camera and before the press opens the skins, because this
        // is the view that must come back.
        var camera = (Scene.CameraX, Scene.CameraY, Scene.CameraZoom);
        bubble.Press("grpRoot");
        player.Wait(seconds: 1.5);
        var panel = player.In(UIView.DecorationShopControls);
        Assert.False(panel.CanPress("btnBuy"));

        TryOn(player, Flowers);
        player.Picture("skins");
        panel.Press("btnBuy");
        TryOn(player, Blossom);
        player.Picture("skins-gems");
        panel.Press("btnBuy");
        player.PayGems();
        Assert.Equal((Blossom, 0, 0), (Slot.SelectedSkinId, player.Amount(Material.Coin), player.Amount(Material.Gem)));
        TryOn(player, Flowers);
        player.Picture("skins-owned");
        // With no money left, this press can only change to a skin already owned. Park is then
        // tried on without a press, so Escape drops it and Flowers stays selected.
        panel.Press("btnBuy");
        TryOn(player, Park);
        player.Escape();
        player.Wait(seconds: 1.5);
        Assert.Equal((Flowers, camera, false), (Slot.SelectedSkinId, (Scene.CameraX, Scene.CameraY, Scene.CameraZoom), Scene.CameraLock));
        Assert.False(bubble.IsOpen || GameContext.Control.City!.IsBuilding);
    }

    /// <summary>
    /// Half a second after Escape is sooner than the 1.5 seconds the story above allows for the
    /// camera's return, so the two cases tap early and late.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1.5)]
    public void AHighBuildingThatIsTappedAfterTheSkinsHasItsButtonsInSight(double after)
    {
        using var player = Play(Renovated);
        var hall = player.BuildingModel(TownHall);
        Scene.SetCameraToPosition(hall.HorizontalCenter, hall.VerticalCenter + 300, Scene.MaxScale);
        new Game.Commands.DecorationOpenPreviewCommand(Corner).Execute();
        player.Wait(seconds: 1.5);
        player.Escape();
        player.Wait(after);
        var place = player.Thing(hall).Place;

        player.TapOn(player.At(place.X, place.Y));
        player.Wait(seconds: 1.5);

        player.Picture("hall-after-skins");
        Assert.True(player.In(UIView.BuildingMenu).CanPress("btnAction"));
    }

    [Fact]
    public void ASkinOfAnEventIsSoldOnlyUntilTheEventIsOver()
    {
        // At 23.9 hours six minutes of the event are left, so the 600 seconds waited below run
        // four minutes past its end with the shop still open.
        using var player = Play(Dressed(level: 6).OnLastDayOf(Festival.GullCount, hour: 23.9).With(Material.Coin, 5000));
        Over(player, UIView.DecorationNotificationInfo).Press("grpRoot");
        player.Wait(seconds: 1.5);
        var lambs = player.In(UIView.DecorationShop).Row("lstItems", 0);
        TryOn(player, Lambs);
        player.Picture("skins-event");
        Assert.Contains("TIME_LIMITED", lambs.States);
        Assert.True(player.In(UIView.DecorationShopControls).CanPress("btnBuy"));

        player.Wait(seconds: 600);
        Assert.False(player.In(UIView.DecorationShopControls).CanPress("btnBuy"));
        // The button can no longer be pressed, so the tap goes to its place on the screen, and a
        // hint has to answer it.
        var place = player.In(UIView.DecorationShopControls).Control("btnBuy").Place;
        player.TapOn(player.At(place.X, place.Y));
        player.Picture("skins-event-over");
        Assert.Equal(player.Says("DECORATION_OVER"), player.In(UIView.TextHint).TextOf("lblText"));
    }

    [Fact]
    public void OnTheLastDayOfAFestivalItsSkinIsAnnouncedOnceMore()
    {
        // This is half an hour before the last day begins, and the hour waited below ends half an
        // hour into it. The first visit makes the bubble go away, so its return belongs to the new
        // day.
        using var player = Play(Dressed(level: 6).OnLastDayOf(Festival.GullCount, hour: -0.5));
        var bubble = Over(player, UIView.DecorationNotificationInfo);
        bubble.Press("grpRoot");
        player.Wait(seconds: 2);
        player.Escape();
        player.Wait(seconds: 2);
        Assert.False(bubble.IsOpen);

        player.Wait(hours: 1);

        Assert.True(bubble.IsOpen);
    }

    [Fact]
    public void LeavingTheCityEndsTheDressing()
    {
        using var player = Play(Renovated);
        new Game.Commands.DecorationsMarkAsSeenCommand(Corner, [Park, Flowers, Blossom]).Execute();
        GameContext.Decorations.DispatchChanged();
        player.TapOn(player.Decoration(Corner));
        player.Picture("corner-chosen");
        player.Escape();
        Assert.False(player.Sees(UIView.DecorationOverlay));
        player.TapOn(player.Decoration(Corner));
        player.In(UIView.DecorationRenovatedInfo).Press("btnAction");
        // The city is left while the shop is open, without Escape, so the dressing has to end by
        // itself. The town hall's menu then proves that the city takes taps again.
        GameContext.ModelsController.GoToMapNoShip();
        player.Wait(seconds: 2);
        Assert.False(player.Sees(UIView.DecorationShop));
        GameContext.ModelsController.GoToCity();
        player.Wait(seconds: 2);
        Assert.True(OpenMenu(player, TownHall).IsOpen);
    }

    private static ViewOnScreen Over(GamePlayer player, UIView kind, string key = Corner) => Bubble(player, kind, Scene.GetDecorationPosition(key)!);

    /// <summary>
    /// Only selects the row; nothing is paid until the buy button is pressed. The skin's id finds
    /// the row, whatever the list's order.
    /// </summary>
    private static void TryOn(GamePlayer player, int skinId) =>
        player.In(UIView.DecorationShop).Row<DecorationSkinData>("lstItems", skin => skin.DefId == skinId).Press("btnSelect");
}
