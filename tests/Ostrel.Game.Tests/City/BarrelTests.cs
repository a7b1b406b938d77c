/*
 * Tests the barrels that drift into the port: what they hold, how long they stay, where they lie
 * and when the one with a video comes. The constructor fixes the player's level, the seed and two
 * like definitions before a test starts the game. Tests then wait for a barrel to appear, run the
 * click command on it, and compare the goods, the queued task or the times of its events. The
 * nested Videos stands in for the video service and lets a test decide how a video ends.
 */
namespace Ostrel.Game.Tests;

public sealed class BarrelTests : PortTest
{
    /// <summary>
    /// The length of a video barrel's cycle in seconds, four hours.
    /// </summary>
    private const int Cooldown = 14400;

    public BarrelTests()
    {
        // An amount is koef * level ^ exponent plus an offset. At level 10 that gives coins from
        // 15 to 17 and wood from about 3 to 100, the ranges in which the expected draws lie. A
        // changed level or seed would change each of those draws.
        Login["level"] = 10;
        Login["last_barrel_amount"] = 12345;
        // Also in place of the barrel of an event.
        Define(ObjectType.Barrel, string.Join(',', new[] { 1, 2 }.Select(defId => $$$"""
            {"def_id":{{{defId}}},"bounds_max":"1,1,1","lifespan":30,"spawn_time":"100,100","materials":{"material":[
              {"id":1,"type":"material","koef":1.5,"exponent_min":1,"exponent_max":1,"offset_min":0,"offset_max":2},
              {"id":4,"type":"material","koef":1,"exponent_min":0.5,"exponent_max":2,"offset_min":1,"offset_max":0}]}}
            """)));
    }

    private static BarrelsModel Barrels => GameContext.Barrels;

    private static BarrelModel? VideoBarrel => Barrels.GetBarrels().Find(barrel => barrel.ObjectType == ObjectType.VideoRewardBarrel);

    /// <summary>
    /// The slack lies between 0.00004 and 0.0001: less counts as an error of calculation, more is
    /// rounded up.
    /// </summary>
    [Theory]
    [InlineData(4, 4)]
    [InlineData(4.00004, 4)]
    [InlineData(4.0001, 5)]
    public void RoundingUpIgnoresNoise(double value, double expected) => Assert.Equal(expected, BarrelsModel.Ceil(value));

    [Fact]
    public void TheDrawsFollowTheSeedAcrossRestarts()
    {
        Start();

        // The game restarts after each barrel, so the second and third draws come out right only
        // if the state of the seed is kept. The coins add up to 17 + 15 = 32.
        foreach (var expected in new Goods[] { new(4, 86), new(1, 17), new(1, 15) })
        {
            Wait(100);
            var barrel = Assert.Single(Barrels.GetBarrels());
            new ClickBarrelCommand(barrel).Execute();
            // A barrel pays once; a second click is refused.
            AssertRefused(new ClickBarrelCommand(barrel));
            var task = Queued<ConfirmBarrelTask>();
            Assert.Equal((expected, "material", 10), (new Goods(task.MaterialId, task.Amount), task.Type, task.PlayerLevel));
            AssertDeed(task, 0, expected);
            Restart();
        }

        Assert.Equal((32, 86), (Gained(Material.Coin), Gained(Material.Wood)));
    }

    [Fact]
    public void WhoeverCannotRiseAnyMoreFindsCoinsInPlaceOfExperience()
    {
        Login["level"] = 99;
        Define(ObjectType.Barrel, """
            {"def_id":1,"bounds_max":"1,1,1","lifespan":30,"spawn_time":"100,100","materials":{"material":[{"id":0,"type":"xp","koef":1,"offset_min":7,"offset_max":7}]}}
            """);
        Start();
        Wait(100);

        new ClickBarrelCommand(Assert.Single(Barrels.GetBarrels())).Execute();

        // Without an exponent the level has no weight: 1 * 99 ^ 0 + 7 = 8.
        Assert.Equal(8, Gained(Material.Coin));
    }

    /// <summary>
    /// A barrel left alone sinks 2 seconds before its lifespan of 30 is over. A tapped one sinks at
    /// once, at 10, and is gone at 12.
    /// </summary>
    [Theory]
    [InlineData(null, 28, 30)]
    [InlineData(10, 10, 12)]
    public void ABarrelSinksOnceAndIsGoneTwoSecondsLater(int? tappedAt, int sinksAt, int goneAt)
    {
        Start();
        Wait(100);
        var (barrel, spawned, times) = (Assert.Single(Barrels.GetBarrels()), Now, new List<int>());
        barrel.AddEventListener(BarrelModelEvent.Sink, _ => times.Add(Now - spawned));
        Barrels.AddEventListener(BarrelsModelEvent.BarrelsRemoved, _ => times.Add(Now - spawned));

        Wait(tappedAt ?? 0);
        if (tappedAt is not null)
            new ClickBarrelCommand(barrel).Execute();
        Wait(40);

        // Both events write to one list, so this also shows that each came once and in this order.
        Assert.Equal([sinksAt, goneAt], times);
        AssertRefused(new ClickBarrelCommand(barrel));
    }

    [Fact]
    public void NoTwoBarrelsShareASpotEvenAfterTheirKindHasChanged()
    {
        // A barrel each second and a lifespan of 999 fill the spots within the 20 seconds below
        // without one of them sinking.
        Define(ObjectType.Barrel, string.Join(',', new[] { 3, 4 }.Select(defId =>
            $$$"""{"def_id":{{{defId}}},"bounds_max":"1,1,1","lifespan":999,"spawn_time":"1,1","materials":{"material":[{"id":1}]}}""")));
        Start();

        foreach (var defId in new[] { 3, 4 })
        {
            var kind = Rules.GetDefinition<BarrelDefinition>(ObjectType.Barrel, defId)!;
            Barrels.InitBarrel(kind);
            Wait(20);
            // Each spot of the present kind holds exactly one barrel, and in the second round none
            // of kind 3 is left. Both sides are sorted because the order in which spots are filled
            // does not matter.
            Assert.Equal(kind.Positions.Select(spot => (defId, spot.X)).Order(), Barrels.GetBarrels().Select(barrel => (barrel.DefId, barrel.IsoX)).Order());
        }
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void TheVideoBarrelComesOnceInACycleAndPaysOnlyForAWatchedVideo(bool watched, int gems)
    {
        // The saved cycle is years old; the present one began 100 seconds ago.
        Start($$"""{"videoreward_barrels":{{Rows($$"""{"def_id":1,"start_time":{{Now - 100 - 5000 * Cooldown}},"seen":1}""")}}}""");
        var videos = new Videos();
        GameContext.SetValue(videos);
        Wait(15);

        VideoBarrel!.DisableClick();
        Barrels.PlayVideo(VideoBarrel.ObjectId);
        // Ends the video as the service would. An unwatched one is reported to the server as well,
        // with 0, but brings no gems.
        videos.End!(watched);
        Assert.Equal((gems, watched ? 1 : 0, watched), (Gained(Material.Gem), Queued<ConfirmVideoRewardBarrelTask>().WatchedVideo, Assert.Single(Scenes.Hints).Result));
        Restart();
        // The restarted game needs the stub put in again.
        GameContext.SetValue(videos);
        Wait(15);
        Assert.Null(VideoBarrel);
        // The cycle was 100 seconds old at the start and two waits of 15 have passed, so Cooldown
        // - 130 leads right to the next one.
        PassSeconds(Cooldown - 130);

        Assert.NotNull(VideoBarrel);
    }

    private sealed class Videos : IVideoRewardsService
    {
        /// <summary>
        /// Holds the callback of the last Play until Abort or Dispose; calling it does not clear
        /// it, so IsPlaying stays true.
        /// </summary>
        public Action<bool>? End { get; private set; }

        public UISignal0 OnAvailabilityChanged { get; } = new();

        public bool InternalEnabled => true;

        public bool IsPlaying => End is not null;

        public void OnVideoRewardEvent(string eventName)
        {
        }

        public void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel)
        {
        }

        public bool IsEnabled() => true;

        public bool IsAvailable(string placement) => placement == "barrel";

        public bool IsWatched(VideoRewardData data) => false;

        public void MarkWatched(VideoRewardData data)
        {
        }

        public void Play(VideoRewardData data, Action<bool> callback) => End = callback;

        public void Abort(VideoRewardData data) => End = null;

        public double GetRewardMultiplierFor(string placement) => 1;

        public void Dispose() => End = null;
    }
}
