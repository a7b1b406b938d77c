/*
 * Checks the list of neighbours: its order on each tab, the buttons that lead to a neighbour's
 * wish, the neighbours' growth over time and what is shown without a connection. Nearly all
 * stories go through Open, which waits until the list has loaded, and read the rows with Ranked in
 * the order of the screen. One story needs no game and sorts parsed rows directly.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class NeighbourStories : Story
{
    [Fact]
    public void EachTabRanksThePlayerAmongHisNeighbours()
    {
        using var player = Play(City.AtLevel(10).With(Material.Coin, 1234567));
        var panel = Open(player);
        // The tab shown first ranks by level, highest first. The player is of level 10 himself, so
        // 10 stands there twice.
        Assert.Equal([13, 12, 11, 10, 10, 9, 8, 7, 6], Ranked(panel).Select(static friend => friend.Level));
        Assert.False(panel.Sees("btnGlobalContract"));

        panel.Press("btnCoins");
        // A second press on the chosen tab must leave it selected and not switch it off.
        panel.Press("btnCoins");
        Assert.True(panel.Control("btnCoins").As<ToggleButton>().Selected);
        var (first, second, fourth) = (panel.Row("lstFriends", 0), panel.Row("lstFriends", 1), panel.Row("lstFriends", 3));
        Assert.Equal(("1", "1 234 567"), (first.TextOf("lblNumber"), first.TextOf("lblAmount")));
        // Blue marks the player's own row, which his coins have put first. The second row has
        // orange instead, and the fourth has neither of these nor the gold background.
        Assert.Equal((true, false, true), Marks(first));
        Assert.Equal((false, true, true), Marks(second));
        Assert.Equal((false, false, false), Marks(fourth));
        player.Picture("neighbours-coins");

        // Opening the news must close the list.
        GameContext.AppService.OpenNews();
        Assert.False(player.Sees(UIView.FriendsList));

        static (bool, bool, bool) Marks(ScreenPart row) => (row.Sees("imgBlue"), row.Sees("imgOrange"), row.Sees("imgGoldBackground"));
    }

    [Fact]
    public void OnlyANeighbourWithAWishIsAButtonAndItLeadsThere()
    {
        using var player = Play(City.AtLevel(12));
        var panel = Open(player);
        var asking = GameContext.SocialContracts.GetContractors().Find(LocationKind.IsPresent)!;
        // Needs a neighbour who belongs to no contractor at all, present or not, and who is not
        // the player.
        var content = Ranked(panel).First(friend => friend.Id != FriendsList.Me && GameContext.SocialContracts.GetContractors().TrueForAll(place => place.FriendId != friend.Id));

        Assert.False(panel.Row<FriendVO>("lstFriends", friend => friend.Id == content.Id).CanPress("btnHelp"));
        player.Picture("neighbours");
        panel.Row<FriendVO>("lstFriends", friend => friend.Id == asking.FriendId).Press("btnHelp");
        player.Picture("neighbour-wish");
        Assert.Equal((true, false), (player.Sees(UIView.SocialContractorSendShip2), player.Sees(UIView.FriendsList)));

        player.Escape();
        player.Finish(asking);
        // The list is opened afresh, as the wish has been fulfilled in the meantime.
        Assert.False(Open(player).Row<FriendVO>("lstFriends", friend => friend.Id == asking.FriendId).CanPress("btnHelp"));
        player.Picture("neighbour-helped");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void TheNeighboursGrowAtTheirOwnPaceAndAnEagerPlayerOvertakesThem(int level)
    {
        using var player = Play(City.AtLevel(level));
        var before = Levels();
        // Gives the experience of five levels above: a player of level 1 gets that of level 6.
        GameContext.PlayerModel.UpdateXp(GameContext.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, level + 5)!.Xp);
        player.WaitForServer();
        while (player.Sees(UIView.LevelUp))
            player.Escape();
        // The neighbours must not be pulled along by the player's own progress.
        Assert.Equal(before, Levels());

        player.QuitAndStartAgain(after: TimeSpan.FromDays(7));
        var later = Levels();
        // Nobody may fall back within the week; the line below asks that at least one has risen.
        Assert.All(before.Keys, id => Assert.True(later[id] >= before[id]));
        Assert.NotEqual(before, later);

        // Leaves out the player, whose own level has just changed, and closes the list again so
        // that it can be opened later.
        Dictionary<string, int> Levels()
        {
            var ranked = Ranked(Open(player)).Where(static friend => friend.Id != FriendsList.Me).ToDictionary(static friend => friend.Id!, static friend => friend.Level);
            player.Escape();
            return ranked;
        }
    }

    [Fact]
    public void TheNeighboursHaveNamesInThePlayersLanguage()
    {
        using var player = Play(City.AtLevel(10).InLanguage("RU"));

        Assert.Equal("Порт Пудинг", Open(player).Row("lstFriends", 0).TextOf("lblName"));
    }

    [Fact]
    public void WhileAGlobalContractRunsItsTabComesFirstAlsoFromAFreshList()
    {
        using var player = Play(City.AtLevel(20).OnDay(20));
        // The governor belongs to no event; here she is lent to the one that runs.
        var governor = GameContext.Definitions.GetDefinition<GlobalContractorDefinition>(ObjectType.GlobalContractor, 1);
        // Changes the definition that the running game has loaded, so it must come after Play and
        // before the list is first opened.
        typeof(MapLocationDefinition).GetProperty(nameof(MapLocationDefinition.EventId))!.SetValue(governor, 6);
        for (var opening = 1; opening <= 2; opening++)
        {
            var panel = Open(player);
            Assert.True(panel.Control("btnGlobalContract").As<ToggleButton>().Selected);
            // On this tab the player comes last.
            Assert.Equal(FriendsList.Me, Ranked(panel)[^1].Id);
            player.Escape();
            // The second time nobody is asked.
            player.CutTheLine();
        }
    }

    [Theory]
    [InlineData(false, "LOADED")]
    [InlineData(true, "CONNECT")]
    public void WithoutAListHeStandsAloneOrIsOfferedTheNetwork(bool onPhone, string state)
    {
        using var player = Play(City.AtLevel(5).Tolerating("Friends not loaded"));
        player.WaitForServer();
        // Cut only after the server has answered what was under way, so that it is the friends'
        // list that fails to load.
        player.CutTheLine();
        AppConfig.Platform = onPhone ? AppConfigPlatform.Android : AppConfigPlatform.Desktop;
        var panel = Open(player);
        Assert.Contains(state, panel.States);
        // On the desktop the player's own row remains; on the phone there is no row but a button
        // for the network.
        Assert.Equal(state == "CONNECT" ? 0 : 1, Ranked(panel).Count);
        Assert.Equal(state == "CONNECT", panel.Sees("btnFacebook"));
        player.Picture("neighbours-" + state);
    }

    [Fact]
    public void EqualsAreRankedByNameAndAnUnnamedAccountGetsOne()
    {
        var rows = JsonView.Parse("""
            {"friend": {"item": [
              {"friend_id": "1", "first_name": "Anna", "level": 3}, {"friend_id": "2", "first_name": "Bob", "level": 3, "game_fb_id": ""},
              {"friend_id": "3", "first_name": "Anna", "level": 3}, {"friend_id": "4", "first_name": "A_VELMORA_PLAYER", "level": 3, "xp": 1}]}}
            """)!.Value.ListOrNull("friend", "item", FriendVO.ParseItem)!;
        var ranked = rows.Order(Comparer<FriendVO>.Create(FriendsModel.SortByShips)).ToList();
        // All are of level 3, and the names run backwards: John Doe, Bob, then the two Annas.
        // Order keeps equal rows as they came, so 3 before 1 shows that the comparison also
        // separates rows of the same name.
        Assert.Equal(["4", "2", "3", "1"], ranked.Select(static friend => friend.Id));
        // The placeholder name has been replaced, and Bob's empty network id was read as null.
        Assert.Equal(("John Doe", null), (ranked[0].FirstName, ranked[1].GameFbId));
    }

    private static List<FriendVO> Ranked(ScreenPart panel) => [.. panel.Items("lstFriends").Cast<FriendVO>()];

    private static ViewOnScreen Open(GamePlayer player)
    {
        player.Press("btnFriends");
        var panel = player.In(UIView.FriendsList);
        // Loading may end in a list, an empty one or an offer to connect, so this waits for the
        // end of LOADING and not for a certain state.
        player.WaitFor(() => !panel.States.Contains("LOADING"), seconds: 120);
        player.Wait(seconds: 1);
        return panel;
    }
}
