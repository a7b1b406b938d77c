/*
 * Plays the renovation and upgrade of buildings through the game's own windows, then checks stock,
 * experience and building state. A test describes a City with the level, buildings and stock it
 * needs, and Play starts a game from it. Windows are reached by a tap, by a bubble over the
 * building or by a direct Show, and player.Wait moves the work on. The checks read the running
 * game through player, Town and GameContext, so the order of reading matters: experience, gain and
 * cost are noted before the step that changes them or closes their window.
 */
namespace Ostrel.Tests;

public sealed class UpgradeStories : BuildingStory
{
    [Fact]
    public void ARuinIsRebuiltOnceItsPriceIsThere()
    {
        // Coin and Fish start at zero, so the first look at the window finds the price unpaid.
        using var player = Play(City.AtLevel(2).WithoutBuilding(Sawmill).With(Material.Coin, 0).With(Material.Fish, 0));
        var ruin = player.BuildingModel(Sawmill);
        var price = DTOUtil.GetRenovationDTO(ruin).MaterialPrice;

        TapOnFoot(player, ruin);
        var window = player.In(UIView.BuildingRenovation);
        player.Picture("renovation-short");
        Assert.Equal(("MAT_MISSING", false), (window.State, window.CanPress("btnRenovate")));
        // The texts and the experience are kept now, because the checks further down compare them
        // with what the finished work really took and gave.
        var (time, gain, xp) = (window.TextOf("lblTime"), window.TextOf("lblXp"), player.Xp);

        // Adds exactly the price, so that after the press an amount of zero for every part proves
        // that the whole price was taken and no more.
        foreach (var part in price)
            GameContext.MaterialModel.AddMaterialPlayer(part.DefId, part.Amount);
        window.Press("btnRenovate");
        player.Picture("renovation-running");
        Assert.All(price, part => Assert.Equal(0, player.Amount(part.DefId)));
        Assert.True(player.In(UIView.BuildingUpgradeProgress, ruin).IsOpen && !player.In(UIView.BuildingRenovationInfo, ruin).IsOpen);
        // The duration that the window promised before the start has to match the UpgradeTime of
        // the building now under work.
        Assert.Equal(Utils.CreateTimeString(0, ruin.UpgradeTime), time);
        TapOnFoot(player, ruin);
        player.Picture("renovation-hurry");
        Assert.True(player.In(UIView.BuildingUpgradeSpeedUp, ruin).IsOpen);

        // One second more than the work takes, so that it is surely over when the finished bubble
        // is looked for.
        player.Wait(seconds: ruin.UpgradeTime + 1);
        player.Picture("renovation-finished");
        Bubble(player, UIView.BuildingUpgradeFinished, ruin).Press("btnApply");
        Assert.Equal((1, BuildingModel.Idle), (ruin.Level, ruin.State));
        // The promised gain is checked against the real difference: with 100 before and 120 after,
        // the label must have read "+ 20".
        Assert.Equal($"+ {player.Xp - xp}", gain);
    }

    [Fact]
    public void NoTwoRuinsLookAlikeAndAHouseThatIsHurriedKeepsTheCharacterOfItsRuinThroughAKill()
    {
        using var player = Play(City.AtLevel(8).WithoutBuilding(House).With(Material.Coin, 1000).With(Material.Wood, 200));
        var ruins = Town.Buildings.Where(static building => building.IsRuin).ToList();
        Assert.Distinct(ruins.Select(static ruin => ruin.Texture));
        // Single fails when no ruin or more than one wears this texture, so the test needs exactly
        // one skipper ruin in the town.
        var house = ruins.Single(static ruin => ruin.Texture == "ruin_skipper");

        TapOnFoot(player, house);
        player.In(UIView.BuildingRenovation).Press("btnRenovate");
        player.Wait(seconds: 1);
        TapOnFoot(player, house);
        player.In(UIView.BuildingUpgradeSpeedUp, house).Press("btnSpeedUp");
        player.PayGems(FxKey.SpeedUp);
        player.Wait(seconds: 3);
        // The restart comes after the gems are paid and the work is over, so the look of the house
        // has to come back from what was saved.
        player.KillAndStartAgain();

        // The house is searched anew in the restarted town, by kind and no longer by the ruin's
        // texture, which it has lost. Single also demands that no other finished house stands
        // there.
        house = Town.Buildings.Single(static building => building is { DefId: House, IsRuin: false });
        // The character "skipper" must carry over from ruin_skipper to level 1 and on to the
        // preview of level 2. Asking for level 1 gives the present texture.
        Assert.Equal(("house_skipper_1", "house_skipper_2"), (house.Texture, house.GetNextVisualDefinition(2)?.Texture));
        Assert.Equal(house.Texture, house.GetNextVisualDefinition(1)?.Texture);
    }

    [Fact]
    public void AnUpgradeGoesOnThroughAKillAndIsEndedByATapOnTheBuilding()
    {
        // 180 coins and 60 wood are exactly the price of this upgrade, which is why both amounts
        // are zero after the press.
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 1).With(Material.Coin, 180).With(Material.Wood, 60));
        OpenMenu(player, Sawmill).Press("btnUpgrade");
        var window = player.In(UIView.BuildingUpgrade);
        Assert.Equal(("30", "+ 15", "+ 80"), (window.TextOf("lblProductionNumber"), window.TextOf("lblProductionLevelNumber"), window.TextOf("lblXp")));
        window.Press("btnUpgrade");
        Assert.Equal((0, 0), (player.Amount(Material.Coin), player.Amount(Material.Wood)));

        // 20 seconds before the kill and 41 after it make 61 in all. At 20 the progress bubble
        // must still be open after the restart; at 61 the finished one must be there.
        player.Wait(seconds: 20);
        player.KillAndStartAgain();
        // Building and experience are read after the restart, while the work still runs, so the 80
        // points can be seen as a difference.
        var (sawmill, xp) = (player.BuildingModel(Sawmill), player.Xp);
        Assert.True(player.In(UIView.BuildingUpgradeProgress, sawmill).IsOpen);
        player.Wait(seconds: 41);
        Assert.Equal("2", Bubble(player, UIView.BuildingUpgradeFinished, sawmill).TextOf("lblLevel"));
        TapOnFoot(player, sawmill);
        // The tap that ends the work must not open the building's menu as well.
        Assert.Equal((2, xp + 80, false), (sawmill.Level, player.Xp, player.Sees(UIView.BuildingMenu)));
    }

    [Fact]
    public void WithoutMaterialsOnlyGemsStartTheWork()
    {
        // The wood is one short of the 60 that this upgrade costs, and the 8 gems are just what
        // the gem button takes.
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 1).With(Material.Wood, 59).With(Material.Gem, 8));
        OpenMenu(player, Sawmill).Press("btnUpgrade");
        var window = player.In(UIView.BuildingUpgrade);
        player.Picture("upgrade-short");
        window.Press("btnUpgradeDisabled");
        Assert.Equal(("MATERIAL_NEEDED", false), (window.State, window.Sees("btnUpgrade")));

        window.Press("btnGemUpgrade");
        player.Picture("upgrade-question");
        player.PayGems(FxKey.BuildingUpgradeStart);
        player.Wait(seconds: 1);
        // Gems replace the materials entirely: the 59 wood stay untouched.
        Assert.Equal((0, 59), (player.Amount(Material.Gem), player.Amount(Material.Wood)));
        // One second after the payment the work is already finished, so the gems paid for the time
        // too, not only for the start.
        Assert.Equal(BuildingModel.UpgradeFinished, player.BuildingModel(Sawmill).State);
    }

    [Fact]
    public void TheMarkerLeadsToAnUpgradeThatTheMenuHurries()
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 1).With(Material.Coin, 180).With(Material.Wood, 60).With(Material.Gem, 50));
        var sawmill = player.BuildingModel(Sawmill);
        Bubble(player, UIView.BuildingUpgradeNotification, sawmill).Press("btnUpgrade");
        player.In(UIView.BuildingUpgrade).Press("btnUpgrade");
        Assert.False(player.In(UIView.BuildingUpgradeNotification, sawmill).IsOpen);

        var menu = OpenMenu(player, Sawmill);
        player.Picture("menu-upgrading");
        // The cost has to be read before the press, because the menu is closed once the gems are
        // paid. A cost of 3, say, would have to leave 47 of the 50 gems.
        var cost = int.Parse(menu.TextOf("lblSpeedupCost")!);
        menu.Press("btnSpeedup");
        player.PayGems();
        // Here the level is 2 straight after the payment, without a tap on a finished bubble.
        Assert.Equal((2, 50 - cost, false), (sawmill.Level, player.Amount(Material.Gem), menu.IsOpen));
    }

    [Fact]
    public void TheStorehouseStaysOpenWhileItIsEnlarged()
    {
        using var player = Play(City.AtLevel(12).WithBuilding(Storehouse, 1).With(Material.Coin, 90_000).With(Material.Wood, 9000).With(Material.Stone, 9000).With(Material.Gem, 500));
        TapOnFoot(player, player.BuildingModel(Storehouse));
        player.In(UIView.BuildingMenu).Press("btnUpgrade");
        player.In(UIView.BuildingUpgrade).Press("btnUpgrade");

        var menu = OpenMenu(player, Storehouse);
        player.Picture("menu-storehouse-upgrading");
        // During the work the menu still offers the storehouse's own action beside the speed-up.
        // Escape then closes the storage, so that the menu can be opened again.
        menu.Press("btnAction");
        Assert.True(player.In(UIView.Storage).IsOpen);
        player.Escape();
        OpenMenu(player, Storehouse).Press("btnSpeedup");
        player.PayGems();
        Assert.Equal(2, player.BuildingModel(Storehouse).Level);
    }

    /// <summary>
    /// The third value is the state in which the window must open for a building of that kind and
    /// level. Only "default" goes with a visible upgrade button; the other two name a condition
    /// that even a rich player at level 20 does not meet.
    /// </summary>
    [Theory]
    [InlineData(TownHall, 2, "default")]
    [InlineData(TownHall, 8, "PLAYER_LEVEL_BOTH")]
    [InlineData(2, 1, "default")]
    [InlineData(2, 9, "BUILDING_NEEDED")]
    [InlineData(Quarry, 1, "default")]
    [InlineData(7, 1, "default")]
    [InlineData(Storehouse, 1, "default")]
    [InlineData(House, 1, "default")]
    [InlineData(10, 1, "default")]
    [InlineData(MachineShop, 1, "default")]
    [InlineData(12, 1, "default")]
    [InlineData(Bakery, 1, "default")]
    public void EveryKindOfBuildingShowsWhatItsNextLevelBrings(int defId, int level, string state)
    {
        var rich = new[] { Material.Coin, Material.Wood, Material.Stone, Material.Iron }.Aggregate(City.AtLevel(20), static (city, id) => city.With(id, 90_000));
        using var player = Play(rich.WithBuilding(defId, level));
        // The level is compared too, since the town may hold another building of the same kind at
        // a different level.
        var building = Town.Buildings.First(other => other.DefId == defId && other.Level == level);
        GameContext.UI.Show(UIView.BuildingUpgrade, UILayerType.Window, building);
        player.Wait(seconds: 1);
        player.Picture($"upgrade-{defId}-{level}");

        var window = player.In(UIView.BuildingUpgrade);
        Assert.Equal((state, state == "default"), (window.State, window.Sees("btnUpgrade")));
        // A "%s" left in a text would be a placeholder that was never filled in.
        Assert.DoesNotContain(window.Texts, static text => text.Contains("%s", StringComparison.Ordinal));
        // Levels counts from zero, so the index of the present level gives the next one: for a
        // building at level 1, Levels[1] is the entry of level 2.
        Assert.Equal($"+ {Utils.FormatNumber(building.Definition.Levels[level].Xp)}", window.TextOf("lblXp"));
    }
}
