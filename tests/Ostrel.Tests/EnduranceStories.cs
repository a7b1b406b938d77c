/*
 * Opens the game's windows twice, from the map and from the city, and takes a census after each
 * round. The first round is the baseline, so what is built once and then kept doesn't count as a
 * leak. Only growth in the second round fails.
 */
namespace Ostrel.Tests;

public sealed class EnduranceStories : Story
{
    [Fact]
    public void WhatWasOpenedBeforeLeavesNothingBehindWhenItIsOpenedAgain()
    {
        using var player = Play(City.AtLevel(30).OnDay(16).WithEveryBerthTaken());
        // A bell that happens to be heard just then would count, and so would a barrel that drifts by.
        GameContext.GameSettings.MusicOn = false;
        GameContext.Barrels.IsHeldBack = true;
        OpenEverything();
        var before = Census.Of(player, withWays: false);

        OpenEverything();

        var after = Census.Of(player, withWays: false);
        Assert.Empty(Grown(before.ListenersOf, after.ListenersOf));
        Assert.Empty(Grown(before.TriggersOf, after.TriggersOf));
        Assert.Equal(0, after.LostTextures);

        void OpenEverything()
        {
            player.OpenEverything(GameContext.ModelsController.GoToMapNoShip);
            player.OpenEverything(GameContext.ModelsController.GoToCity);
            player.Wait(seconds: 10);
        }
    }

    /// <summary>
    /// Lists the types whose count rose. A type missing from the earlier census counts as 0 and is
    /// reported as "Name: 0, then 2"; those that shrank or vanished are passed over.
    /// </summary>
    private static IEnumerable<string> Grown(Dictionary<Type, int> before, Dictionary<Type, int> after) =>
        from held in after
        let count = before.GetValueOrDefault(held.Key)
        where held.Value > count
        select $"{held.Key.Name}: {count}, then {held.Value}";
}
