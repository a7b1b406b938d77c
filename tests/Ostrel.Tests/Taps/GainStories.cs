/*
 * Checks the texts that rise over a building, a button or the map after something is gained or
 * spent: what they say, that they keep clear of each other, and that they go without being closed.
 * The stories mostly hand a change straight to the game and then look at the view through the
 * player. Time matters throughout: a text is read shortly after it appears and must be gone some
 * two seconds later.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>What rises after an action.</summary>
public sealed class GainStories : Story
{
    [Fact]
    public void EveryKindOfChangeIsWrittenOutAndGoesByItself()
    {
        using var player = Play(City.AtLevel(8));
        // The texts are compared in order, and with three resources the second stands before the
        // first. Thousands are set apart by a space, and an empty cargo still says "0". The last
        // case agrees with 30 for the sail, 30 × (3 - 1) = 60 for the multiplier and 4 × 3 = 12
        // for the bonus.
        var material = ObjectType.Material;
        (BaseChangeData Change, string[] Texts)[] cases =
        [
            (new OneResourceChangeData { ObjectType = ObjectType.Xp, Amount = 1234 }, ["+1 234"]),
            (new TwoResourcesChangeData { ObjectType = material, DefId = Material.Wood, Amount = -40, ObjectType2 = ObjectType.Sailor, Amount2 = -6 },
                ["-40", "-6"]),
            (new ThreeResourceChangeData
            {
                ObjectType = material, DefId = Material.Wood, Amount = -1, ObjectType2 = material, DefId2 = Material.Stone, Amount2 = -2,
                ObjectType3 = material, DefId3 = Material.Coin, Amount3 = -3000,
            }, ["-2", "-1", "-3 000"]),
            (new ShipCargoChangeData(), ["0"]),
            (new ShipCargoChangeData { ObjectType = material, DefId = Material.Iron, Amount = 50, CargoBonus = 5, XpForSail = 30, XpMultiplier = 1 },
                ["+50", "+30", "+5"]),
            (new ShipCargoChangeData { XpForSail = 30, XpBonusForSail = 4, XpMultiplier = 3 }, ["+30", "+60", "+12"]),
        ];
        foreach (var (index, (change, texts)) in cases.Index())
        {
            GameContext.Control.City!.ShowResourceAndXpChange(player.BuildingModel("big_workshop"), change);
            player.Wait(seconds: 0.5);
            player.Picture($"gain{index}");
            Assert.Equal(texts, player.In(UIView.CollectResourceAndXp).Texts);
            player.Wait(seconds: 2.1);
            // The view must be gone before the next round, or that round could read the texts of
            // this one.
            Assert.False(player.Sees(UIView.CollectResourceAndXp));
        }
    }

    [Fact]
    public void WhatRisesFromOnePlaceNeverCoversWhatRoseJustBefore()
    {
        using var player = Play(City.AtLevel(8));
        var workshop = player.BuildingModel("big_workshop");
        for (var i = 1; i < 4; i++)
        {
            GameContext.Control.City!.ShowResourceAndXpChange(workshop, new OneResourceChangeData { ObjectType = ObjectType.Xp, Amount = i });
            player.Wait(seconds: 0.2);
        }
        TextHint.ShowAt(workshop.Bounds, UILayerType.AlwaysOn, TextHint.StorageFull);
        player.Wait(seconds: 0.4);

        player.Picture("together");
        // Takes the one visible label of each view, and Single throws if a view shows none or
        // several. The tops are in screen coordinates and sorted, so neighbours in the array are
        // neighbours on the screen.
        var heights = GameContext.UI.Views.Where(static shown => shown.Id.ModelName is "textHint" or "resourceAndXpChange")
            .Select(static shown => ControlTree.Below(Found.RootOf(shown.View), shownOnly: true).Select(static found => found.Control).OfType<Label>().Single())
            .Select(static label => (Top: label.LocalToGlobal(default).Y, label.Height)).OrderBy(static text => text.Top).ToArray();
        // Three gains and one hint. The count has to be checked first, since with fewer than two
        // texts there are no pairs and the next check would pass on nothing.
        Assert.Equal(4, heights.Length);
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.True(pair.First.Top + pair.First.Height <= pair.Second.Top));
    }

    [Fact]
    public void ACaptainRisesWithHisBonusAndWhatCannotBeDrawnLeavesNothingBehind()
    {
        using var player = Play(City.AtLevel(12));
        var captain = GameContext.Definitions.GetAll<CaptainDefinition>(ObjectType.Captain).First();
        var won = new CaptainChangeData { DefId = captain.DefId };
        var button = player.Control("btnMap").As<IBaseControl>();

        GameContext.UI.ShowUIViewAtControl(won, button, UIView.CollectResourceAndXp, UILayerType.WindowHint);
        // The same change goes to two views at the same button. Only this one can draw a captain;
        // the one before must not stay open empty.
        GameContext.UI.ShowUIViewAtControl(won, button, UIView.CollectCaptain, UILayerType.WindowHint);
        player.Wait(seconds: 0.5);

        player.Picture("captain");
        Assert.False(player.Sees(UIView.CollectResourceAndXp));
        Assert.Contains($"{captain.GetBonusAmount(GameContext.CaptainsModel.CptRotPlayerLevel)}", player.In(UIView.CollectCaptain).TextOf("lblBonusAmount"));
        player.Wait(seconds: 2.1);
        Assert.False(player.Sees(UIView.CollectCaptain));
    }

    [Fact]
    public void SignsRiseOnTheMapWhereAShipTurnsRoundAndWhereItComesHome()
    {
        using var player = Play(City.AtLevel(8));
        var (ship, wreck) = ChestStories.SendToAWreck(player);
        player.GoToMap();
        var flyer = player.In(UIView.MapMaterialFlyer);

        // A ship turns half way, so a journey of 60 is waited for 25 and WaitFor takes the rest,
        // as the exact frame is not known.
        player.Wait(seconds: ship.TravelTime / 2 - 5);
        player.WaitFor(() => player.In(UIView.MapMaterialFlyer, wreck).IsOpen);
        Assert.Equal("SHIPWRECK", flyer.State);
        player.Wait(seconds: ship.TravelTime / 2 - 5);
        // The first sign must be gone by now, or the next WaitFor would be content with it and
        // never see the one at home.
        Assert.False(flyer.IsOpen);
        player.WaitFor(() => flyer.IsOpen);
        player.Wait(seconds: 0.4);

        player.Picture("flyer");
        Assert.Equal("HOMEPORT", flyer.State);
    }
}
