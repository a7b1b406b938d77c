/*
 * Listens to what the game plays, by way of the effects in Heard and the lasting sounds in
 * Sounding. The stories check that the named effects have real audio, that music changes with the
 * place, and that workshops and ships sound at the right moment. Silence matters as much: nothing
 * may ring for goods not yet taken, or for ships and events that were there before the game
 * started.
 */
namespace Ostrel.Tests;

public sealed class SoundStories : BuildingStory
{
    private const int Steelworks = 4;

    [Fact]
    public void EveryEffectThatHasANameCanBeHeard()
    {
        using var player = Play(City.AtLevel(3));
        // GetRawConstantValue works on constants only, so a public field of another kind in FxKey
        // would make this throw. The set merges keys that share a value.
        var effects = typeof(FxKey).GetFields().Select(static key => (string)key.GetRawConstantValue()!).ToHashSet();

        // The packer makes a silent stand-in for what is missing, and that is over at once.
        foreach (var effect in effects)
        {
            var handle = GameContext.AssetStorage.GetFxSound(effect);
            handle.AddObserver(this, static () => { });
            player.WaitFor(() => handle.Success, what: effect);
            Assert.True(((Devari2D.GAudioClip)handle.Asset!).Length > 0.03, effect);
        }
    }

    [Fact]
    public void TheMusicFollowsThePlayerToTheSeaAndBackAndIntoTheLagoon()
    {
        using var player = Play(City.AtLevel(12).OnDay(19));
        // Each list is in sorted order, because ThemeOf sorts what it returns.
        string[] harbour = ["music - city", "persistent ambient - harbour"], sea = ["music - sea map", "persistent ambient - sea"];

        Assert.Equal(harbour, ThemeOf(player));
        player.GoToMap();
        Assert.Equal(sea, ThemeOf(player));
        GameContext.ModelsController.GoToCity();
        Assert.Equal(harbour, ThemeOf(player));
        player.EnterLagoon();
        // The lagoon has no theme of its own here; the harbour's must go on.
        Assert.Equal(harbour, ThemeOf(player));
    }

    [Theory]
    [InlineData(Sawmill, FxKey.ProductionStartedWood, FxKey.WoodTake)]
    [InlineData(Quarry, FxKey.ProductionStartedStone, FxKey.StoneTake)]
    [InlineData(Steelworks, FxKey.ProductionStartedSteel, FxKey.IronTake)]
    public void AWorkshopSoundsLikeWhatItMakes(int workshop, string atTheStart, string atTheEnd)
    {
        using var player = Play(City.AtLevel(16).With(Material.Wood, 100).With(Material.Stone, 100).With(Material.Iron, 0));

        player.Drag(OpenMenu(player, workshop).Control("btnInputMaterial"), player.Building(workshop));
        Assert.Contains(atTheStart, player.Heard);
        player.WaitFor(() => player.Sees(UIView.BuildingProductionFinished), seconds: SynchronizedTime.OneDayInSeconds);
        // The finished goods must stay silent until the player takes them from the bubble.
        Assert.DoesNotContain(atTheEnd, player.Heard);
        Bubble(player, UIView.BuildingProductionFinished, player.BuildingModel(workshop)).Press("btnApply");

        Assert.Contains(atTheEnd, player.Heard);
    }

    [Fact]
    public void AShipIsHeardWhenItComesToItsBerthButNotWhenItLiesThereAtTheStart()
    {
        string[] wind = [FxKey.ShipWindArrival1, FxKey.ShipWindArrival2], steam = [FxKey.ShipSteamArrival1, FxKey.ShipSteamArrival2];
        using var player = Play(City.AtLevel(30));
        player.Wait(seconds: 5);
        Assert.Empty(player.Heard.Intersect([.. wind, .. steam]));

        // Each arrival sounds like one of two.
        while (!player.Heard.IsSupersetOf([.. wind, .. steam]))
        {
            // A copy, so that the loop does not depend on a list that may change while ships are
            // put out of service.
            foreach (var ship in GameContext.VesselsModel.Ships.ToList())
                GameContext.VesselsModel.DeactivateShip(ship.ObjectId);
            player.WaitFor(static () => GameContext.VesselsModel.Ships.All(static ship => ship.State == ShipState.Idle));
            foreach (var ship in GameContext.VesselsModel.Ships.ToList())
                GameContext.VesselsModel.ActivateShip(ship.ObjectId);
            player.Wait(seconds: 1);
        }
    }

    [Fact]
    public void NothingRingsAtTheStartForWhatWasThereBefore()
    {
        using var player = Play(City.AtLevel(30).OnDay(19));
        player.Wait(minutes: 1);
        player.QuitAndStartAgain();
        player.Wait(seconds: 5);
        Assert.Empty(player.Heard);
    }

    /// <summary>When the last one has faded out.</summary>
    private static IEnumerable<string> ThemeOf(GamePlayer player)
    {
        // Asked sooner, Sounding could still hold the old theme beside the new one. Sorting then
        // makes the answer independent of which sound began first.
        player.Wait(seconds: 8);
        return player.Sounding.Where(static name => name.StartsWith("music", StringComparison.Ordinal) || name.StartsWith("persistent", StringComparison.Ordinal)).Order();
    }
}
