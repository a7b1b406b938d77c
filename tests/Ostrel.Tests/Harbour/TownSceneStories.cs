/*
 * Checks how the town is drawn and what a click on it finds. The stories change the models through
 * Town, let frames or time pass, and then compare the views in Layer, the quads really drawn and
 * the answers of Scene.GetInteractable. The order matters: a change in the model shows in the
 * fades and textures only after some time, and an upgrade has to be sped up and then confirmed.
 * The seasons are reached by starting shortly before midnight and waiting past it.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>Buildings, plots and decorations as they are drawn and found.</summary>
public sealed class TownSceneStories : Story
{
    /// <summary>
    /// Definition numbers, while the names in quotation marks elsewhere, such as "town hall", are
    /// looked up by the player.
    /// </summary>
    private const int Sawmill = 3;
    private const int House = 9;

    /// <summary>The plot that is never for sale, and has no picture.</summary>
    private const int Streets = 6;

    /// <summary>
    /// The scene is fetched anew at every use and not kept in a field, so a story that restarts the
    /// game gets the new one.
    /// </summary>
    private static CityScreen Scene => GameContext.CityScreen!;

    private static BuildingLayerRenderer Layer => Scene.BuildingLayer!;

    private static BuildablesModel Town => GameContext.BuildablesModel;

    /// <summary>
    /// The query runs again whenever it is read, so it follows purchases and restarts. The streets
    /// are left out because they have no picture to find or to check.
    /// </summary>
    private static IEnumerable<BuildareaModel> WildPlots => Town.GetBuildareas().Where(static plot => plot is { IsBought: false, DefId: not Streets });

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(640, 480)]
    [InlineData(2560, 1440)]
    [InlineData(2560, 1080)]
    public void TheFirstViewShowsTownHallLighthouseAndBerthsBetweenTheButtons(int width, int height)
    {
        using var player = Play(City.AtLevel(1).OnScreen(width, height));
        player.Wait(seconds: 20);
        player.Picture($"first-view-{width}x{height}");

        // The mole and the anchorages are for fleets of eight and more: on a narrow screen a button lies over them, or they are out of sight.
        var berths = GameContext.Definitions.GetAll<ShipPathDefinition>(ObjectType.ShipPath).Where(static path => path.Type == ShipDock.Regular).Take(7)
            .Select(static path => new ShipDock(path).Berth).Select(berth => player.InScene($"the berth at {berth}", berth.X, berth.Y));
        // A spot without an obstacle can be clicked where it lies. Buttons above it and the edge
        // of the screen would both show up here.
        Assert.All([player.Building("town hall"), player.Building("lighthouse"), .. berths], static spot => Assert.Null(spot.Obstacle));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    [InlineData(35)]
    public void WhateverStandsOrFloatsCanBeFoundAtEveryZoom(int level)
    {
        using var player = Play(City.AtLevel(level).WithEveryBerthTaken());
        player.Wait(seconds: 20);
        // Whatever a click should find, gathered once and then looked for at three zooms. Vessels
        // that take no clicks at the moment are left out.
        List<IInteractable> things =
        [
            .. Town.Buildings,
            .. WildPlots,
            .. GameContext.Decorations.SlotsKeys.Select(static key => Scene.GetDecorationPosition(key)!),
            .. Scene.VesselLayer!.Views.Where(static view => view.Interactable).Select(static view => view.Model),
        ];

        // Middle is the mean of the two limits: with limits of 0.5 and 1.5 it would be 1.
        foreach (var (name, zoom) in new[] { ("far", Scene.MinScale), ("middle", (Scene.MinScale + Scene.MaxScale) / 2), ("near", Scene.MaxScale) })
        {
            Scene.SetCameraToPosition(1972, 1160, zoom);
            // The frame draws the scene at its new zoom before the places are asked for.
            player.Frame();
            player.Picture($"level-{level}-{name}");
            // Place is asked for inside the loop, because it changes with the camera.
            Assert.All(things, thing => Assert.Equal(thing, Scene.GetInteractable(player.Thing(thing).Place.X, player.Thing(thing).Place.Y)));
        }
        var (hall, sea) = (player.BuildingModel("town hall"), player.OpenWater().Place);
        // The counter-check: one unit inside the corner of its rectangle the town hall is not
        // found, so a click goes by the picture and not by the frame around it. Open water gives
        // nothing at all.
        Assert.NotSame(hall, Layer.InteractableAtIsoPos(hall.Left + 1, hall.Top + 1));
        Assert.Null(Scene.GetInteractable(sea.X, sea.Y));
    }

    [Theory]
    [InlineData(false, -1)]
    [InlineData(false, 1)]
    [InlineData(true, -1)]
    public void ALookAtTheWholeScreenAndBackLeavesTheViewAsItWas(bool atSea, int direction)
    {
        using var player = Play(City.AtLevel(6).OnScreen(1280, 720));
        if (atSea)
            player.GoToMap();
        // Taken only after the journey, since the current screen is then the map and no longer the
        // town.
        var scene = BaseScreen.CurrentScreen!;
        player.Wheel(player.At(400, 300), 20 * direction);
        // The zoom needs time to come to rest, and a view noted too early would differ from the
        // later one for that reason alone.
        player.Wait(seconds: 1);
        var chosen = (scene.CameraX, scene.CameraY, scene.CameraZoom);

        player.Resize(1920, 1080);
        player.Resize(2560, 1080);
        player.Resize(1280, 720);
        // Compared without any tolerance: three changes of size may not leave even a rounding
        // error behind.
        Assert.Equal(chosen, (scene.CameraX, scene.CameraY, scene.CameraZoom));

        // What he chooses there is his view from then on.
        player.Resize(1920, 1080);
        // The wheel turns the other way this time, so that the new zoom differs from the one
        // chosen before.
        player.Wheel(player.At(960, 540), -3 * direction);
        player.Wait(seconds: 1);
        var zoom = scene.CameraZoom;
        player.Resize(1280, 720);
        // The choice made on the large screen is kept, unless the smaller one does not allow it: a
        // zoom of 1.2 under a limit of 1 becomes 1.
        Assert.Equal(Math.Min(zoom, scene.MaxScale), scene.CameraZoom);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(10)]
    public void AZoomBeyondItsBandComesBackOnlyToTheEdgeHoweverSlowTheFrames(double pinch)
    {
        using var player = Play(City.AtLevel(4));

        Scene.Zoom(pinch, 0, 640, 360);
        // Five frames of a quarter of a second each. With steps as long as these a return that is
        // not stopped at the edge would run past it.
        for (var frame = 0; frame < 5; frame++)
            player.Frame(250);

        // The resting places lie a little inside the limits, 0.02 above the smallest scale and 0.1
        // below the largest, and must be met to six decimals.
        Assert.Equal(pinch < 1 ? Scene.MinScale + 0.02 : Scene.MaxScale - 0.1, Scene.CameraZoom, 6);
    }

    [Fact]
    public void TheSiteFadesInOverTheBuildingAndOutOverItsNextPicture()
    {
        using var player = Play(City.AtLevel(1));
        var ruin = player.BuildingModel(Sawmill);
        var view = Layer.Views.Single(view => view.Model == ruin);
        var site = view.ConstructionView;
        // Kept from before the work, to prove at the end that the building has a new picture.
        var before = view.Texture;
        Scene.SetCameraToPosition(ruin.IsoX, ruin.IsoY, Scene.MaxScale);

        Town.StartBuildingUpgrade(ruin, (int)player.Now.ToUnixTimeSeconds(), forGems: false);
        player.WaitFor(() => site.Alpha > 0.4);
        // In the middle of the fade the two must add up to one, such as 0.45 for the site and 0.55
        // for the building. Otherwise the ground would shine through or both would be seen in
        // full.
        Assert.Equal((ConstructionState.FadeToConstruction, 1), (site.State, Math.Round(site.Alpha + view.Alpha, 3)));
        player.Picture("site-half");
        player.Wait(seconds: 1);
        // Once the site covers the building, the picture beneath it is no longer drawn.
        Assert.False(site.RenderBuildingTexture);
        player.Picture("site");

        // Two steps: the first ends the waiting time, the second confirms the upgrade, and only
        // then does the site give way.
        Town.SpeedupBuildingUpgrade(ruin.ObjectId);
        Town.UpgradeBuilding(ruin);
        player.Wait(seconds: 1.5);
        Assert.Equal((ConstructionState.Normal, 1), (site.State, view.Alpha));
        Assert.NotSame(before, view.Texture);
        player.Picture("site-done");
    }

    [Theory]
    [InlineData("lighthouse")]
    [InlineData("sawmill")]
    public void ASiteStandsWhereAClickFindsItUntilTheUpgradeIsConfirmed(string name)
    {
        using var player = Play(City.AtLevel(10));
        var building = player.BuildingModel(name);
        Scene.SetCameraToPosition(building.HorizontalCenter, building.VerticalCenter, 1);
        Town.StartBuildingUpgrade(building, (int)player.Now.ToUnixTimeSeconds(), forGems: false);
        player.Wait(seconds: 2);
        // Taken after the work has begun, so these are the bounds of the site and not of the
        // finished building.
        var under = building.Bounds;
        Assert.Equal(under, Site());

        Town.SpeedupBuildingUpgrade(building.ObjectId);
        // The time is over but nobody has confirmed it, so both the bounds and the drawn site must
        // stay where they were.
        player.Frame();
        Assert.Equal((under, under), (building.Bounds, Site()));

        // Works the rectangle back from what was drawn. The outermost corners of the site's only
        // quad are turned from screen into town coordinates and rounded: corners at 100.2, 50.1
        // and 300.1, 149.9 give a place of 100, 50 and a size of 200 by 100. Assert.Single fails
        // if the site is missing or drawn twice.
        GRectangle Site()
        {
            var quad = Assert.Single(player.Drawn(GTextureManager.GetTexture(building.ConstructionTexture + "_main")!));
            var (start, end) = (Scene.GetIsoPosition(quad.Min(static corner => corner.X), quad.Min(static corner => corner.Y)),
                Scene.GetIsoPosition(quad.Max(static corner => corner.X), quad.Max(static corner => corner.Y)));
            return new GRectangle(Math.Round(start.X), Math.Round(start.Y), Math.Round(end.X - start.X), Math.Round(end.Y - start.Y));
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(15)]
    public void EveryStoneOfTheGreatFountainIsTheFountains(int level)
    {
        using var player = Play(City.AtLevel(level));
        var fountain = Scene.GetDecorationPosition("DECO_C2")!;
        // At scale 1 a point of the picture is a point on the screen, which the sum below relies
        // on.
        Scene.SetCameraToPosition(fountain.Bounds.X, fountain.Bounds.Y, 1);
        player.Frame();
        var picture = Scene.DecorationsRenderer!.GetPicture(fountain.Key)!;
        var quad = Assert.Single(player.Drawn(picture));
        var (left, top) = (quad.Min(static corner => corner.X), quad.Min(static corner => corner.Y));

        // A grid of 20 by 20 points, each in the middle of its cell: cell 43 is column 3, row 2,
        // and so lies at 0.175 and 0.125. Only points that are nearly opaque count as stone.
        var stones = Enumerable.Range(0, 400).Select(static cell => (U: (cell % 20 + 0.5) / 20, V: (cell / 20 + 0.5) / 20))
            .Where(cell => picture.GetAlphaAtUV(cell.U, cell.V) > 200).ToList();
        // Assert.All passes on an empty list, so it must first be certain that there are stones to
        // check.
        Assert.NotEmpty(stones);
        Assert.All(stones, stone => Assert.Equal(fountain, Scene.GetInteractable(left + stone.U * picture.Width, top + stone.V * picture.Height)));
    }

    [Fact]
    public void AnUpgradeThatIsOverBeforeItsSiteHasFadedInLeavesNoSite()
    {
        using var player = Play(City.AtLevel(4));
        var hall = player.BuildingModel("town hall");
        var view = Layer.Views.Single(view => view.Model == hall);

        Town.StartBuildingUpgrade(hall, (int)player.Now.ToUnixTimeSeconds(), forGems: false);
        // Half a second is too short for the site to have faded in fully, so the upgrade ends in
        // the midst of the change.
        player.Wait(seconds: 0.5);
        Town.SpeedupBuildingUpgrade(hall.ObjectId);
        Town.UpgradeBuilding(hall);
        player.Wait(seconds: 2);

        // The building must be fully opaque again, and the site must not go on fading in.
        Assert.Equal((ConstructionState.Normal, 1), (view.ConstructionView.State, view.Alpha));
    }

    [Fact]
    public void ABuildingInHandIsRedAboveAllOthersOrGreenInItsRowAndTakesNoRuinWithIt()
    {
        using var player = Play(City.AtLevel(15));
        // A copy of the order in which the buildings are drawn, ruins included, for the comparison
        // at the end.
        var standing = Layer.Views.Select(static view => view.Model).ToList();
        // Makes sure that the town has ruins at all, without which the last check would say
        // nothing about them.
        Assert.Contains(standing, static ruin => ruin.IsNew);
        var hall = player.BuildingModel("town hall");
        var house = Town.AddBuilding(House, objectId: BuildingModel.NewBuildingId, visualNumero: 1, dispatchAdded: true)!;
        var view = Layer.Views.Single(view => view.Model == house);
        Town.ShowUnlockedBuildareaGrid(true);

        // One tile off the town hall's corner, so that the two overlap and the place is forbidden.
        Town.SetPosition(house, hall.TileX - 1, hall.TileY - 1, updateCollision: true);
        // The last view in the list is drawn above the others, and the filter gives it the red
        // tint.
        Assert.Equal((view, 1), (Layer.Views[^1], ((TintFilter)view.Filter!).ColorMatrix[4]));
        Assert.Same(view.Filter, view.ConstructionView.Filter);
        player.Wait(seconds: 0.2);
        player.Picture("placing-red");

        // The first tile on any plot on which the house may stand, found with the town's own rule.
        var free = Town.GetBuildareas().SelectMany(static plot => plot.Tiles).First(tile => Town.CanStandAt(house, tile.Column, tile.Row));
        Town.SetPosition(house, free.Column, free.Row, updateCollision: true);
        // 0x94 is 148, so the value is about 0.58 of full strength, and it belongs to the green
        // tint.
        Assert.Equal(0x94 / 255f, ((TintFilter)view.Filter!).ColorMatrix[9]);
        Assert.NotSame(view, Layer.Views[^1]);
        player.Frame();
        player.Picture("placing-green");

        Town.CancelBuildingPlacement(house);
        // The order is compared as well as the contents: each building and ruin is back in its old
        // place, and the house is gone.
        Assert.Equal(standing, Layer.Views.Select(static view => view.Model));
    }

    [Fact]
    public void AWorkshopSmokesWhileItWorksAndPuffsWhileItWaits()
    {
        using var player = Play(City.AtLevel(8));
        var sawmill = player.BuildingModel(Sawmill);
        Assert.Equal([ParticleDefinition.BuildingIdle], Effects());

        Town.StartBuildingProduction(sawmill.ObjectId, (int)player.Now.ToUnixTimeSeconds(), 1);
        Assert.Equal([ParticleDefinition.BuildingSmoke], Effects());

        Town.FinishBuildingProduction(sawmill.ObjectId);
        Assert.Equal([ParticleDefinition.BuildingIdle], Effects());

        // Read afresh at each call. The whole list is compared, so an emitter left over from the
        // state before would be noticed.
        IEnumerable<string> Effects() => Layer.Particles.Emitters.Where(emitter => emitter.Owner == sawmill).Select(static emitter => emitter.Type);
    }

    [Fact]
    public void ASlotShowsTheSkinThatIsChosenAndLoadsNoOtherSlotAgain()
    {
        using var player = Play(City.AtLevel(15));
        var (decorations, renderer) = (GameContext.Decorations, Scene.DecorationsRenderer!);
        // A copy of the pictures as they are now; without ToList they would be fetched only at the
        // comparison, after the change.
        var wild = decorations.SlotsKeys.Select(renderer.GetPicture).ToList();
        Assert.All(wild, Assert.NotNull);

        var slot = decorations.GetSlotData(decorations.SlotsKeys[0])!;
        slot.SelectedSkinId = slot.DefaultRenovatedSkinId;
        // The new skin is set directly on the slot, and the event then tells the renderer of it.
        decorations.DispatchChanged();
        player.Wait(seconds: 0.5);

        var shown = decorations.SlotsKeys.Select(renderer.GetPicture).ToList();
        Assert.Equal(slot.GetSkinTextureByDefId(slot.SelectedSkinId, null) + "_main", shown[0]!.Id);
        // Only the first slot was changed, and the rest must still have the pictures they had
        // before.
        Assert.Equal(wild[1..], shown[1..]);
    }

    [Fact]
    public void TheHarvestDressesTheTownAndLeavesEveryLayerInItsPlace()
    {
        // The hour 23.9 is six minutes before midnight, so ten minutes of waiting end four minutes
        // into day 15, while the game is running.
        using var player = Play(City.AtLevel(15).OnDay(14, hour: 23.9));
        var layers = Scene.Layers.Select(static layer => layer.Type).ToList();
        // Proves that the harvest's pictures are not there beforehand, so that what follows is due
        // to the new day.
        Assert.Null(GTextureManager.GetTexture("cityHarvest1"));

        player.Wait(minutes: 10);

        Assert.Contains("cityHarvest1", GameContext.ThemeLoader.GetCityRenderCfg().Text("atlases"));
        // The types are compared in their order, for a layer in the wrong place would cover its
        // neighbours.
        Assert.Equal(layers, Scene.Layers.Select(static layer => layer.Type));
        Assert.NotNull(Scene.GetDecorationPosition("DECO_A1"));
        Assert.All(WildPlots, static plot => Assert.NotNull(Layer.GetBuildarea(plot.DefId)!.Texture));
        player.Picture("harvest");
    }

    [Fact]
    public void WinterPutsSnowOnGroundRoofsAndCornersAndSpringTakesItAway()
    {
        using var player = Play(City.AtLevel(15).OnDay(21, hour: 23.9));
        // Six of these ten minutes belong to day 21 and four to day 22, so the snow comes to a
        // town that is already on the screen.
        player.Wait(minutes: 10);
        var slot = GameContext.Decorations.GetSlotData("DECO_A1")!;
        player.Picture("winter");
        Assert.Contains("cityWinter1", GameContext.ThemeLoader.GetCityRenderCfg().Text("atlases"));
        Assert.Equal("mapGround1Winter", GameContext.ThemeLoader.DressedIslands);
        Assert.All(Town.Buildings, static building => Assert.EndsWith("_winter", building.Texture));
        Assert.All(WildPlots, static plot => Assert.NotNull(Layer.GetBuildarea(plot.DefId)!.Texture));
        // The chosen skin of the corner needs a winter picture that is really loaded, not just a
        // name for one.
        Assert.NotNull(GTextureManager.GetTexture(slot.GetSkinTextureByDefId(slot.SelectedSkinId, null) + "_winter_main"));

        // Spring is reached by a restart eight days later, so here the game starts without snow
        // instead of changing while it runs.
        player.KillAndStartAgain(after: TimeSpan.FromDays(8));

        Assert.DoesNotContain("Winter", GameContext.ThemeLoader.GetCityRenderCfg().Text("atlases"));
        Assert.Null(GameContext.ThemeLoader.DressedIslands);
        Assert.All(Town.Buildings, static building => Assert.DoesNotContain("winter", building.Texture!));
    }

    [Fact]
    public void AYoungTownStaysGreenInWinter()
    {
        // Level 7 is the point of this story: a town of level 15 wears snow at this time of the
        // year.
        using var player = Play(City.AtLevel(7).OnDay(27));

        Assert.DoesNotContain("Winter", GameContext.ThemeLoader.GetCityRenderCfg().Text("atlases"));
        Assert.All(Town.Buildings, static building => Assert.DoesNotContain("winter", building.Texture!));
    }
}
