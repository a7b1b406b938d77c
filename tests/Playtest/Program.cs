/*
 * Runs the playtest that the command line asks for and tells the outcome by the exit code. The
 * options are matched by verb and count of numbers; the chosen branch shapes a city where it needs
 * one and hands it to a local function or a class that plays. The code is 0 when all went well, 1
 * for faults found or a StoryFailure, and 2 for a command line that fits no branch.
 */
using System.Diagnostics;
using Ostrel.Playtest;
using Ostrel.Tests;

const int MonkeysLevel = 12;

try
{
    // Null from Parse matches none of the property patterns and ends in the last branch, as does a
    // known verb with the wrong count of numbers, or "long" with fewer than 10 taps.
    return PlaytestOptions.Parse(args) switch
    {
        { Verb: "play", Numbers: [var level] } options => Play(options.QuietCityAt(level).WithGrownSources(), options),
        { Verb: "monkey", Numbers: [var seed, var taps] } options => RunMonkey(options, seed, taps, MonkeysLevel),
        { Verb: "monkey", Numbers: [var seed, var taps, var level] } options => RunMonkey(options, seed, taps, level),
        { Verb: "long", Numbers: [var seed, >= 10 and var taps, var level] } options => RunLong(options.CityAt(level).WithEveryBerthTaken(), seed, taps),
        { Verb: "voyage", Numbers: [] } => RunVoyage(),
        { Verb: "tour", Numbers: [var level] } options => Tour.Run(options.CityAt(level), Console.Out) ? 0 : 1,
        { Verb: "kills", Numbers: [var seed, var kills] } => new Kills(seed, Console.Out).Run(kills) ? 0 : 1,
        { Verb: "newcomer", Numbers: [] } options => RunNewcomer(options),
        { Verb: "mishaps", Numbers: [] } => RunMishaps(Mishap.All),
        { Verb: "mishaps", Numbers: [var index] } => RunMishaps([Mishap.All[index]]),
        { Verb: "career", Numbers: [var days] } options => RunCareer(options, seed: 1, days),
        { Verb: "career", Numbers: [var days, var seed] } options => RunCareer(options, seed, days),
        _ => Refuse(PlaytestOptions.Usage),
    };
}
catch (StoryFailure failure)
{
    Console.Error.WriteLine(failure.Message);
    Console.Error.WriteLine(failure.InnerException);
    return 1;
}

static int Refuse(string why)
{
    Console.Error.WriteLine(why);
    return 2;
}

// Whoever looks at the game wants to see it with its faults: they go to the console.
static int Play(City city, PlaytestOptions options)
{
    var display = options.Picture is null ? Display.Shown(city.ScreenSize) : Display.Hidden(city.ScreenSize);
    using var player = GamePlayer.Play(city.ShowingFaults(), display);
    foreach (var id in options.Presses)
        player.Press(id);
    if (options.Picture is null)
    {
        player.HandOver(options.Seconds ?? double.PositiveInfinity);
        return 0;
    }
    // In the frames of a real game, so that smoke and waves look as they do there.
    for (var frame = 0; frame < 60 * (options.Seconds ?? 1); frame++)
        player.Frame(1000.0 / 60);
    // By now 60 frames have passed for each second asked for: 60 without --seconds, 150 for 2.5.
    player.SavePicture(options.Picture);
    return 0;
}

static int RunMonkey(PlaytestOptions options, int seed, int taps, int level)
{
    var watch = Stopwatch.StartNew();
    // A new player's city, level 0, gets no loose ends. Otherwise they take the same seed as the
    // monkey and its mishaps.
    var city = level == 0 ? options.CityAt(level) : options.CityAt(level).WithLooseEnds(seed);
    var monkey = new Monkey(city, seed, Console.Out) { BeforeEachAction = new Mishaps(seed).Befall };
    monkey.Run(taps);
    Console.WriteLine($"Seen: {string.Join(' ', monkey.WindowsSeen)}");
    Console.WriteLine($"Lessons: {string.Join(' ', monkey.LessonsSeen)}");
    Console.WriteLine($"{taps / watch.Elapsed.TotalSeconds:0} taps a second");
    Console.WriteLine($"{taps} taps, {monkey.WindowsSeen.Count} windows seen, {monkey.Faults.Count} faults");
    return monkey.Faults.Count == 0 ? 0 : 1;
}

static int RunLong(City city, int seed, int taps)
{
    var play = new LongPlay(city, seed, Console.Out);
    play.Run(taps);
    Console.WriteLine($"{taps} taps, {play.Faults.Count} faults");
    return play.Faults.Count == 0 ? 0 : 1;
}

// No verdict comes back from the voyage: a StoryFailure thrown in it passes through here to the
// catch above and becomes 1.
static int RunVoyage()
{
    FirstVoyage.Run(Console.Out);
    return 0;
}

static int RunNewcomer(PlaytestOptions options)
{
    const int FirstOwnGoal = 5, MostMinutes = 20;
    var reader = new SlowReader(options.CityAt(0), Console.Out);
    // Run stands first because the silences are read after it. Exactly 20 minutes still pass, but
    // a single silence makes the code 1.
    return reader.Run(FirstOwnGoal).TotalMinutes <= MostMinutes && reader.Silences.Count == 0 ? 0 : 1;
}

static int RunMishaps(IReadOnlyList<Mishap> mishaps)
{
    var faults = 0;
    foreach (var newerFlow in (bool[])[true, false])
    {
        // The undisturbed hour is played first, for the city to compare with, and its clicks are
        // counted out below. Each mishap is then tried before each click in an hour of its own, so
        // 3 mishaps and 40 clicks make 120 hours for each flow.
        var usual = new FirstHour(newerFlow);
        var city = usual.Play();
        foreach (var (mishap, click) in mishaps.SelectMany(mishap => Enumerable.Range(0, usual.Clicks).Select(click => (mishap, click))))
        {
            var what = $"{mishap} before click {click} of the {(newerFlow ? "newer" : "older")} flow";
            try
            {
                var end = new FirstHour(newerFlow, mishap) { Only = click }.Play();
                if (end == city)
                    continue;
                Console.WriteLine($"{what}: {end}\ninstead of {city}");
            }
            catch (StoryFailure failure)
            {
                Console.WriteLine($"{what}: {failure.Message}");
            }
            // Reached by a different city and by a StoryFailure, which is caught inside the loop
            // so that the remaining clicks are still tried.
            faults++;
        }
    }
    Console.WriteLine($"{faults} faults");
    return faults == 0 ? 0 : 1;
}

static int RunCareer(PlaytestOptions options, int seed, int days)
{
    var career = new Career(options.CityAt(0).WithSeed(seed), Console.Out) { InDetail = options.InDetail, IsRestless = options.IsRestless };
    career.Run(days);
    return career.Diary.Faults.Count == 0 ? 0 : 1;
}
