/*
 * Checks how ships, boats, barrels and treasure are drawn, moved and found by a tap. Most stories
 * change Fleet or run a command, let time pass, then fetch the view with ViewOf and ask Shows
 * which parts of its model are visible. One story needs no player: it measures the ways through
 * the harbour against the berths by geometry alone. States and timings are tied together, so the
 * waits in a story add up from the moment of the command.
 */
using System.Reflection;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>Ships, boats and floating things as they are drawn and found.</summary>
public sealed class WaterSceneStories : Story
{
    /// <summary>
    /// Ship definitions, apart from the last number, which is the place on the map that Send makes
    /// for.
    /// </summary>
    private const int Bathtub = 4;
    private const int Galley = 5;
    private const int Galleon = 12;
    private const int PaddleSteamer = 19;
    private const int WithFireworks = 21;
    private const int PebbleIsle = 263;

    private static CityScreen Scene => GameContext.CityScreen!;

    private static VesselLayerRenderer Layer => Scene.VesselLayer!;

    private static VesselsModel Fleet => GameContext.VesselsModel;

    [Theory]
    [InlineData(Galleon, null)]
    [InlineData(WithFireworks, null)]
    [InlineData(Bathtub, "Model::oarL")]
    [InlineData(Galley, "Model::oars")]
    [InlineData(PaddleSteamer, "Model::wisp")]
    [InlineData(PaddleSteamer, "Model::wheel")]
    public void AShipLeavesUnderSailWithAWakeAndComesBackWithItsCrate(int kind, string? movingPart)
    {
        using var player = Play(City.AtLevel(20).WithoutShips().WithShip(kind).With(Material.Stone, 0));
        var view = ViewOf<ShipView>(Fleet.Ships[0]);
        var ship = view.Model;
        // The view is there before the ship has moored, but the sails and the wake are judged only
        // when she lies still.
        player.WaitFor(() => ship.State == ShipState.AtDocks);
        // The camera stands off to the side of the berth, towards the way on which the ship
        // leaves.
        Scene.SetCameraToPosition(ship.IsoX + 250, ship.IsoY + 130, 1);
        player.Frame();
        // At her berth the sail is folded and there is no wake; the same three values are turned
        // round once she is under way.
        Assert.Equal((false, true, false), (Shows(view, "unfolded"), Shows(view, "folded"), Layer.Particles.HasParticles(view)));

        Send(ship);
        Film(player, $"leaving-{kind}", seconds: 3, pictures: 3);
        Assert.Equal((true, false, true), (Shows(view, "unfolded"), Shows(view, "folded"), Layer.Particles.HasParticles(view)));
        // Parts move in one of two ways: by a matrix that is no longer the identity, or by a sway.
        // One of them is enough, and a part without a matrix has to show the sway.
        if (movingPart is not null)
            Assert.True(view.Pose!.FindPart(movingPart) is { Matrix.Value.IsIdentity: false } or { Sway.Y: not 0 });

        player.WaitFor(() => ship.State == ShipState.AtSea);
        // At sea the view remains but gives up its model, takes no taps and leaves no wake.
        Assert.Equal((null, false, false), (view.Pose, view.Interactable, Layer.Particles.HasParticles(view)));

        Fleet.SpeedupShip(ship.ObjectId);
        player.WaitFor(() => ship.State == ShipState.ToDocks);
        player.Wait(seconds: 4);
        Film(player, $"coming-{kind}", seconds: 10.5, pictures: 6);
        // Single also proves that the ship has brought exactly one crate.
        var crate = ViewOf<ShipCargoView>(Fleet.GetShipCargo().Single());
        Assert.Equal(ship.DockingRotation, view.RotationZ);
        player.Wait(seconds: 4);
        Assert.InRange(crate.IsoZ, -20, -15);
        player.Picture($"crate-{kind}");

        new ClaimShipCargoCommand((ShipCargoModel)crate.Model).Execute();
        // The crate refuses further taps at once, though it stays in sight until its end a little
        // later. It can therefore not be claimed twice by tapping.
        Assert.False(crate.Interactable);
        player.Wait(seconds: 1.3);
        Assert.DoesNotContain(crate, Layer.Views);
    }

    [Fact]
    public void AShipAtAnchorSailsOverToAFreeBerthOnceHerMenuIsClosed()
    {
        using var player = Play(City.AtLevel(30).WithEveryBerthTaken().With(Material.Stone, 0));
        var anchored = Fleet.Ships.First(static ship => ship.IsAtAnchor);
        // The tap opens the menu of the ship at anchor, and she must not sail while it is open.
        player.TapOn(player.Ship(anchored.ObjectId));
        // Sends a ship away from a regular berth, which is what makes room.
        Send(Fleet.Ships.First(static ship => ship is { IsAtAnchor: false, IsSubscription: false }));
        player.Wait(seconds: 5);
        // The berth is free by now, so it is only the open menu that keeps her where she is.
        Assert.True(anchored.IsAtAnchor);

        player.Escape();
        player.Wait(seconds: 30);
        Assert.Equal((ShipState.AtDocks, false), (anchored.State, anchored.IsAtAnchor));
    }

    [Fact]
    public void NoWayThroughTheHarbourLeadsThroughAShipAtItsBerth()
    {
        // A ship at her berth is taken as a line reaching 105 to either side of the middle, with
        // 80 of clear water needed around it.
        const double HalfLength = 105, Width = 80;
        var docks = CityPlan.World.GetAll<ShipPathDefinition>(ObjectType.ShipPath).Select(static path => new ShipDock(path)).ToList();
        // Ways in and out belong to one dock, ways from an anchorage to a regular berth to two.
        // Ends names those docks, so that a way is not blamed for touching the berth where it
        // begins or finishes.
        var ways = docks.SelectMany(static dock => new (HarbourLeg Leg, ShipDock[] Ends)[] { (dock.Entrance, [dock]), (dock.Exit, [dock]) })
            .Concat(
                from berth in docks.Where(static dock => dock is { Type: ShipDock.Regular, IsAnchorage: false })
                from anchorage in docks.Where(static dock => dock.IsAnchorage)
                select (Leg: berth.EntranceFrom(anchorage), Ends: new[] { berth, anchorage }));
        // Each way is tried against the berths that are not among its own ends.
        foreach (var (way, berth) in ways.SelectMany(way => docks.Except(way.Ends).Select(other => (way, other))))
        {
            // Over the water, which the picture shortens by half.
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(90 - berth.DockingRotation));
            for (var share = 0.0; share <= 1; share += 0.01)
            {
                // The distance is measured from the middle of the berth, and y is doubled to undo
                // the shortening.
                var (x, y) = (way.Leg.X.Calculate(share) - berth.Berth.X, (way.Leg.Y.Calculate(share) - berth.Berth.Y) * 2);
                // The nearest point on the ship's line, held within her length. For a ship along x
                // the point 200, 0 is nearest to 105 and passes with 95, while 150, 60 fails with
                // 75.
                var along = Math.Clamp(x * cos + y * sin, -HalfLength, HalfLength);
                Assert.True(
                    double.Hypot(x - along * cos, y - along * sin) > Width,
                    $"The way from {way.Leg.Start} to {way.Leg.End} leads through the berth at {berth.Berth}.");
            }
        }
    }

    [Fact]
    public void ShipsOfOneKindShowTheirOwnLevelsAndATapOnAMastFindsItsShip()
    {
        using var player = Play(City.AtLevel(20).WithoutShips().WithShip(Galleon).WithShip(Galleon, level: 3));
        player.Wait(seconds: 20);
        var (plain, raised) = (ViewOf<ShipView>(Fleet.Ships[0]), ViewOf<ShipView>(Fleet.Ships[1]));

        // The parts lag one behind the level: level 3 shows upgrade2 but not upgrade3, and the
        // ship without a raised level not even upgrade1.
        Assert.Equal((false, true, false), (Shows(plain, "upgrade1"), Shows(raised, "upgrade2"), Shows(raised, "upgrade3")));
        var mast = player.InScene("the mast", plain.IsoX, plain.IsoY - 130).Place;
        Assert.Same(plain.Model, Scene.GetInteractable(mast.X, mast.Y));
        // The reflection lies below the ship. It is drawn but must not take taps, or the water
        // would seem to be full of ships.
        var mirror = player.InScene("its mirror image", plain.IsoX + 60, plain.IsoY + 130).Place;
        Assert.Null(Scene.GetInteractable(mirror.X, mirror.Y));
    }

    [Fact]
    public void ABoatSetsAndFurlsItsSailAndItsNetFillsUp()
    {
        using var player = Play(City.AtLevel(8));
        var boat = Fleet.GetBoats()[0];
        var view = ViewOf<BoatView>(boat);
        Scene.SetCameraToPosition(boat.IsoX, boat.IsoY, 1);
        player.WaitFor(() => boat.IsIdle, seconds: 3600);
        // Claiming empties the net, and its view must be gone without a frame in between.
        new ClaimBoatCargoCommand(Fleet.GetBoatCargoByObjectId(boat.ObjectId)!).Execute();
        Assert.DoesNotContain(Layer.Views, net => net.Model is BoatCargoModel fish && fish.Boat == boat);
        // The boat may already be on her way after the claim, so she is sent only if she still
        // waits.
        if (boat.IsIdle)
            new SendBoatFishingCommand(boat).Execute();

        player.Wait(seconds: 2);
        Assert.Equal((true, false), (Shows(view, "unfolded"), Shows(view, "folded")));
        player.Wait(seconds: 12);
        // Fourteen seconds after setting out she has arrived: the sail is furled and she lies
        // turned as her fishing spot demands.
        Assert.Equal((false, true, boat.SpotRotation), (Shows(view, "unfolded"), Shows(view, "folded"), view.RotationZ));

        // The net appears while the boat is still fishing, so a second wait is needed until she is
        // done and the net is full.
        player.WaitFor(() => Fleet.GetBoatCargoByObjectId(boat.ObjectId) is not null, seconds: 3600);
        var net = ViewOf<BoatCargoView>(Fleet.GetBoatCargoByObjectId(boat.ObjectId)!);
        player.WaitFor(() => boat.IsIdle, seconds: 3600);
        player.Frame();
        // The stages replace one another: a full net shows the third alone.
        Assert.Equal((false, false, true), (Shows(net, "upgrade1"), Shows(net, "upgrade2"), Shows(net, "upgrade3")));
        Assert.Equal((false, false), (Shows(view, "unfolded"), Shows(view, "folded")));
    }

    [Fact]
    public void ABarrelThatIsTappedHasSunkBeforeItIsTakenAway()
    {
        using var player = Play(City.AtLevel(4));
        player.Barrel().BringIntoView();
        var view = Layer.Views.OfType<BarrelView>().First();
        player.Wait(seconds: 4);
        // The barrel bobs, so its height is given as a range and not as one number.
        Assert.InRange(view.IsoZ, -5, 0);
        Assert.True(Layer.Particles.HasParticles(view));

        view.Model.SetClicked();
        player.Wait(seconds: 0.2);
        // A fifth of a second after the tap it has tilted by 20 degrees and is still opaque, but a
        // second tap no longer counts.
        Assert.Equal((-20, 1, false), (Math.Round(view.RotationX), view.Alpha, view.Interactable));
        player.Wait(seconds: 1.2);
        // After 1.4 seconds it is at its lowest and invisible, and only later is it removed, so
        // nobody sees it vanish.
        Assert.Equal((-30, 0), (view.IsoZ, view.Alpha));
        player.Wait(seconds: 1);
        Assert.Equal((false, false), (Layer.Views.Contains(view), Layer.Particles.HasParticles(view)));
    }

    [Fact]
    public void TheLostTreasureOpensItsLidWhenItIsReadyAndGoesDownInASecond()
    {
        using var player = Play(City.AtLevel(15));
        // The town may have a treasure already; one is added only if it has none.
        var treasure = GameContext.LostTreasures.GetTreasure() ?? GameContext.LostTreasures.AddTreasure(1)!;
        player.Wait(seconds: 1);
        var view = ViewOf<LostTreasureView>(treasure);
        Assert.Equal((true, false), (Shows(view, "CLOSED"), Shows(view, "OPEN")));

        treasure.SetState(LostTreasureModel.Collectable);
        // The lid follows the state at once, without waiting for a frame.
        Assert.Equal((false, true), (Shows(view, "CLOSED"), Shows(view, "OPEN")));

        treasure.Sink();
        player.Wait(seconds: 1.3);
        Assert.DoesNotContain(view, Layer.Views);
    }

    /// <param name="stages">Pairs of the ship's speed and for how many milliseconds it keeps it.</param>
    /// <param name="expected">Where the point 0, 10, 0 of the part has come to, with the sway of its blades.</param>
    [Theory]
    [InlineData("wheel,Model::wheel,0,0,0", new[] { 2.0, 450, 0, 500 }, new[] { 0.0, 0, 10 })]
    [InlineData("wheel,Model::wheel,0,5,0,z,1", new[] { 0.0, 900 }, new[] { -5.0, 5, 0 })]
    [InlineData("rocket,Model::wheel,z,0.5,1,1,1,40,1,0,0", new[] { 0.0, 1000, 1, 5000 }, new[] { 0.0, 10, 20 })]
    [InlineData("rocket,Model::wheel,x,0,1,0,1,40,1,0,1", new[] { 1.0, 5000 }, new[] { 0.0, 10, 0 })]
    [InlineData("paddle,10,16,Model::wheel,5,0,0", new[] { 1.0, 300, 0, 4000 }, new[] { 0.1, 10, 0.9 })]
    [InlineData("paddle_new,Model::wheel", new[] { 1.0, 100 }, new[] { 0.7, 6.4, 0 })]
    [InlineData("paddle_new,Model::wheel", new[] { 1.0, 700, 0, 5000 }, new[] { 0.0, 10, 0 })]
    [InlineData("wisp,Model::wheel,x,1,0.2,1,1,0", new[] { 0.0, 1800 }, new[] { 0.0, -10, 0 })]
    public void MovingPartsFollowTheShipsWayAndHaveNoMirrorImage(string animation, double[] stages, double[] expected)
    {
        using var player = Play(City.AtLevel(20).WithoutShips().WithShip(PaddleSteamer));
        var pose = ViewOf<ShipView>(Fleet.Ships[0]).Pose!;
        // Whatever the row describes, it is put on the same part, so that the results can be
        // compared.
        var (moving, part) = (ShipViewAnim.Create(pose, ModelAnimationDefinition.Parse(animation)!)!, pose.FindPart("Model::wheel")!);

        // The stages are read in pairs: 2.0, 450, 0, 500 means 45 steps of 10 milliseconds at
        // speed 2 and then 50 at rest.
        foreach (var stage in stages.Chunk(2))
        {
            for (var time = 0; time < stage[1]; time += 10)
                moving.Update(stage[0], 10);
        }
        // Update only moves time on; the part is placed when it is rendered, so this must come
        // before the measuring.
        moving.Render(ModelPass.Normal);

        var point = part.Matrix!.TransformVector(new GVector3D(0, 10, 0));
        // Matrix and sway are added up, with 0.06 allowed on each axis. In the first row 0, 10, 0
        // comes to 0, 0, 10, which is a quarter turn about x.
        Assert.Equal(expected, [point.X + part.Sway.X, point.Y + part.Sway.Y, point.Z + part.Sway.Z], static (a, b) => Math.Abs(a - b) < 0.06);
        moving.Render(ModelPass.Reflection);
        Assert.False(part.Visible);
    }

    [Fact]
    public void AMissingModelOrPictureIsLeftOutAndStillTakesTaps()
    {
        using var player = Play(City.AtLevel(20).WithoutShips().WithShip(Galleon, inDepot: true).Tolerating("lost_at_sea"));
        var (ship, hall) = (Fleet.Ships[0], player.BuildingModel("town hall"));
        // Both names are spoilt before the ship is launched and the hall upgraded, so that the
        // loading meets them.
        Rename(ship.Definition);
        Rename(hall.GetNextVisualDefinition(hall.LevelDefinition!.VisualNumero)!);

        Fleet.ActivateShip(ship.ObjectId);
        hall.UpgradeTownhallBuilding(hall.Level, (int)player.Now.ToUnixTimeSeconds());
        // Two minutes in all, enough for the ship to come in and for the loading to give up.
        for (var i = 0; i < 60; i++)
            player.Wait(seconds: 2);

        Assert.Equal((null, null), (ViewOf<ShipView>(ship).Pose, Scene.BuildingLayer!.Views.Single(view => view.Model == hall).Texture));
        // Even without a picture each of them must be found at its place, or the player could no
        // longer open it.
        Assert.All<IInteractable>([ship, hall], thing => Assert.Same(thing, Scene.GetInteractable(player.Thing(thing).Place.X, player.Thing(thing).Place.Y)));

        // Writes into the hidden field behind the Texture property. This works only while Texture
        // is an automatic property declared on the very type of the record: a private field of a
        // base type is not found, and the story then stops with a null reference.
        static void Rename(object record) =>
            record.GetType().GetField("<Texture>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(record, "lost_at_sea");
    }

    [Fact]
    public void WhatTheCameraDoesNotSeeIsNotDrawn()
    {
        using var player = Play(City.AtLevel(35).WithEveryBerthTaken());
        player.Wait(seconds: 20);
        // First proves that ships are drawn at all, for otherwise the zero below would mean
        // nothing.
        Assert.NotEqual(0, Models());
        Assert.InRange(player.Graphics.Frame.Commands.Length, 1, 120);

        // The corner of the world at the nearest zoom, where no ship is in view.
        Scene.SetCameraToPosition(0, 0, Scene.MaxScale);
        player.Frame();
        Assert.Equal(0, Models());

        int Models() => player.Graphics.Frame.Commands.ToArray().Count(static command => command.Kind == DrawKind.Model);
    }

    /// <summary>
    /// Sends the ship fully laden, with as many sailors as the place asks for.
    /// </summary>
    private static void Send(ShipModel ship)
    {
        var quarry = (UpgradeableModel)GameContext.MapModel.GetLocation(PebbleIsle, ObjectType.Upgradeable)!;
        new UpgradeableSendShipCommand(ship, quarry, ship.Capacity, quarry.Sailors).Execute();
    }

    /// <summary>
    /// Fails when the model has no view or more than one, so it may be called only while the thing
    /// is on the water.
    /// </summary>
    private static TView ViewOf<TView>(IInteractable model)
        where TView : WaterView => (TView)Layer.Views.Single(view => view.Model == model);

    /// <summary>
    /// Needs a view with a model that has this part. For a ship at sea, whose Pose is null, it
    /// would throw.
    /// </summary>
    private static bool Shows(WaterView view, string part) => view.Pose!.FindPart("Model::" + part)!.Visible;

    /// <summary>Frame by frame, as a wake needs it.</summary>
    private static void Film(GamePlayer player, string name, double seconds, int pictures)
    {
        const int Rate = 30;
        for (var picture = 1; picture <= pictures; picture++)
        {
            // Three seconds in three pictures make 30 frames for each. A broken number is rounded
            // up: 10.5 seconds in six pictures are 52.5 frames each, and 53 are played.
            for (var frame = 0; frame < seconds * Rate / pictures; frame++)
                player.Frame(1000.0 / Rate);
            player.Picture($"{name}-{picture}");
        }
    }
}
