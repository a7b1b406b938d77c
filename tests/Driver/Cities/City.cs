using System.Collections.Immutable;
using System.Drawing;
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>Where a story begins: the saved city, the day, and the world that the server offers. Each call gives a new one.</summary>
public sealed record City
{
    /// <summary>No event runs on it.</summary>
    private const int QuietDay = 12;

    private const int LevelAfterTheTour = 3;

    /// <summary>A Monday on which a season begins.</summary>
    private static readonly DateTimeOffset Season = new(2027, 1, 18, 0, 0, 0, TimeSpan.Zero);

    private City()
    {
    }

    /// <summary>What the server gives a new player, with the guide about to greet him.</summary>
    public static City New { get; } = new() { FinishedGuideTasks = [] };

    public DateTimeOffset Start { get; private init; } = Season.AddDays(QuietDay - 1).AddHours(9);

    public string Language { get; private init; } = Environment.GetEnvironmentVariable("OSTREL_LANGUAGE") is { Length: > 0 } code ? code.ToUpperInvariant() : "EN";

    public Size ScreenSize { get; private init; } = Display.UsualSize;

    /// <summary>Of the season, from 1.</summary>
    internal int Day => (Start - Season).Days % 28 + 1;

    internal int Seed { get; private init; } = 1;

    internal bool IsTester { get; private init; }

    internal ImmutableDictionary<string, bool> Features { get; private init; } = ImmutableDictionary<string, bool>.Empty;

    internal ImmutableList<string> Tolerated { get; private init; } = [];

    internal bool ShowsFaults { get; private init; }

    internal bool KeepsPictures { get; private init; } = true;

    /// <summary>0 for a new player.</summary>
    private int Level { get; init; }

    /// <summary>Null for all of them.</summary>
    private int[]? FinishedGuideTasks { get; init; }

    private ImmutableList<Action<CityPlan>> Changes { get; init; } = [];

    private ImmutableList<Action<JsonObject>> Edits { get; init; } = [];

    /// <summary>
    /// A player who has just reached the level. He has built, bought and explored all that the levels below allowed; what this one
    /// opens is still to do. His store is half full, his fleet has room for one more ship, and the guide is done. No ship
    /// is on a voyage; those for which the harbour has no berth wait outside. The club does not open its window by itself.
    /// </summary>
    public static City AtLevel(int level) => new City { Level = level }.Edit(static city =>
        city["subscription"] = new JsonObject { ["item"] = new JsonArray(SavedRows.Row(new { def_id = 1, shown = 2_000_000_000 })) });

    /// <summary>Counted from the season in which stories begin.</summary>
    internal static int SeasonAt(DateTimeOffset time) => (int)Math.Floor((time - Season).TotalDays / 28);

    /// <summary>Exactly so much of a material.</summary>
    public City With(int material, double amount) => Change(plan => plan.Stock[material] = amount);

    /// <summary>Experience inside the level.</summary>
    public City WithXp(double xp) => Edit(city => city["xp"] = xp);

    public City WithSailors(int sailors) => Edit(city => city["sailors"] = sailors);

    /// <summary>The first building of this kind has that level; it is built if there is none.</summary>
    public City WithBuilding(int defId, int level) => Change(plan => plan.Town.SetLevel(defId, level));

    /// <summary>None of this kind is built; where the town hall allows one, its ruin stands.</summary>
    public City WithoutBuilding(int defId) => Change(plan => plan.Town.Remove(defId));

    /// <summary>One more ship, with the next id. Without room in the fleet it lies in the depot.</summary>
    public City WithShip(int defId, int level = 1, bool inDepot = false) => Change(plan => plan.Fleet.Add(defId, level, inDepot));

    /// <summary>A captain of the newer tavern; at rank 0 he is not hired.</summary>
    public City WithCaptain(int defId, int level = 1, int tier = 1, int shards = 0, int shipId = 0) =>
        WithRow("captain_new", new { def_id = defId, level, tier, shards, ship_id = shipId });

    public City WithoutShips() => Change(static plan => plan.Fleet.Clear());

    /// <summary>However small the harbour: only so can there be more of them than berths.</summary>
    public City WithEveryShipInService() => Edit(static city =>
    {
        foreach (var ship in city.Rows("ship"))
            ship!["activated"] = 1;
    });

    public City WithEveryBerthTaken() => Change(static plan => plan.Fleet.FillUp(plan.Town.FleetSize));

    /// <summary>A contractor or an outpost is done, and all that it asks for before.</summary>
    public City WithDone(ObjectType kind, int defId) => Change(plan => plan.Sea.Finish(kind, defId));

    /// <summary>Nothing was brought yet to this outpost, or to that contract of this contractor.</summary>
    public City WithOpen(ObjectType kind, int defId, int contract = 1) => Change(plan => plan.Sea.Open(kind, defId, contract));

    /// <summary>The sources have grown with him, as they do for players: a level for every four of his own.</summary>
    public City WithGrownSources() => Edit(static city =>
    {
        var level = (int)city["level"]!;
        city.SetRows("upgradeables", CityPlan.World.GetAll<UpgradeableDefiniton>(ObjectType.Upgradeable)
            .Where(source => source.EventId == 0 && source.ReqPlayerLevel <= level)
            .Select(source => new { def_id = source.DefId, level = Math.Min(source.MaxLevel, 1 + (level - source.ReqPlayerLevel) / 4), player_level = level }));
    });

    /// <summary>The rewards of the story's chapters before this one are taken.</summary>
    public City InChapter(int stage) => Edit(city => city["owned"]!["story"] = QuestPlan.AtChapter(stage));

    /// <summary>The first challenge is over, so the others are open.</summary>
    public City AfterFirstChallenge() => Edit(static city =>
        city["owned"]!["challenge_system"] = new JsonObject { ["started_tutorial_challenge"] = true, ["finished_tutorial_challenge"] = true });

    /// <summary>So much has been counted for an achievement, and the rewards of so many of its levels are taken.</summary>
    public City WithAchievement(int defId, int total, int confirmed = 0) =>
        Edit(city => (city["owned"]!["achievements"] ??= new JsonObject())[$"{defId}"] = SavedRows.Row(new { total, confirmed }));

    /// <summary>The guide has finished these tasks and no others.</summary>
    public City WithGuideAfter(params int[] finishedTasks) => this with { FinishedGuideTasks = finishedTasks };

    /// <summary>The guide has finished all tasks but these.</summary>
    public City WithLessons(params int[] openTasks) => WithGuideAfter([.. CityPlan.AllGuideTasks.Except(openTasks)]);

    /// <summary>The first hour is over, so he has what it brings, and all other lessons are still to come.</summary>
    public City WithLaterLessons() => (this with { Level = Math.Max(Level, LevelAfterTheTour) }).WithGuideAfter([.. CityPlan.AllGuideTasks.Where(static task => task <= GamePlayer.EndOfTheTour)]);

    /// <summary>From 1 to 28.</summary>
    public City OnDay(int day, double hour = 9) => this with { Start = Season.AddDays(day - 1).AddHours(hour) };

    /// <summary>The last whole day of a festival.</summary>
    public City OnLastDayOf(int festival, double hour) =>
        OnDay(CityPlan.Get<EventDefinition>(ObjectType.Event, festival).EndTime / SynchronizedTime.OneDayInSeconds, hour);

    /// <summary>The same day of a season that is still to come. The real program goes on from there: its clock never runs backwards.</summary>
    internal City AheadOfTheCalendar() => Start > DateTimeOffset.UtcNow.AddDays(1) ? this : (this with { Start = Start.AddDays(28) }).AheadOfTheCalendar();

    /// <param name="key">As the settings name it, such as "new_shipflow".</param>
    public City WithFeature(string key, bool isOn = true) => this with { Features = Features.SetItem(key, isOn) };

    /// <summary>A pack opens a window by itself, so he has had all of them long ago, unless the story is about packs.</summary>
    public City AsTester(bool meetsPacks = false) => meetsPacks ? this with { IsTester = true } : AsTester(meetsPacks: true).Edit(static city =>
        city["packs"] = new JsonArray([.. CityPlan.World.GetAll<SpecialPackNewDefinition>(ObjectType.SpecialPackNew)
            .Select(static pack => SavedRows.Row(new { def_id = pack.DefId, activate_time = 1 }))]));

    /// <summary>He has never seen the club's offer, so it opens by itself.</summary>
    public City MeetingTheClub() => Edit(static city => city.Remove("subscription"));

    public City InLanguage(string code) => this with { Language = code };

    public City OnScreen(int width, int height) => this with { ScreenSize = new Size(width, height) };

    /// <summary>Another player id, and other luck in all that game and server draw.</summary>
    public City WithSeed(int seed) => this with { Seed = seed };

    /// <summary>Lines of the log that hold these words are no faults.</summary>
    public City Tolerating(string words) => this with { Tolerated = Tolerated.Add(words) };

    /// <summary>Faults go to the console, and the game goes on.</summary>
    public City ShowingFaults() => this with { ShowsFaults = true };

    /// <summary>As the real program does. Stories keep every picture that they have once decoded, which is quicker and takes more memory.</summary>
    public City DecodingEveryPicture() => this with { KeepsPictures = false };

    /// <summary>One more row in a list of the saved state: <c>WithRow("captain", new { inst_id = 1, def_id = 3 })</c>.</summary>
    public City WithRow(string key, object row) => Edit(city => city.Rows(key).Add(SavedRows.Row(row)));

    /// <summary>Changes the saved state itself, after all else. What the server keeps for itself stands under "owned".</summary>
    public City Edit(Action<JsonObject> edit) => this with { Edits = Edits.Add(edit) };

    /// <summary>Makes this city of what a new player has.</summary>
    internal void Write(JsonObject city)
    {
        if (Level > 0 || !Changes.IsEmpty)
        {
            var plan = new CityPlan(Math.Max(Level, 1), (int)Start.ToUnixTimeSeconds());
            foreach (var change in Changes)
                change(plan);
            plan.Write(city);
        }
        (city["owned"]!["tester_greeted"], city["owned"]!["rated"]) = (true, true);
        city["owned"]!["guide_tasks"] = string.Join(',', FinishedGuideTasks ?? CityPlan.AllGuideTasks);
        foreach (var edit in Edits)
            edit(city);
    }

    private City Change(Action<CityPlan> change) => this with { Changes = Changes.Add(change) };
}
