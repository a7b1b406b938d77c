/*
 * Turns the command line into a record of options and, from that, into the city a playtest starts
 * with. Parse reads the verb and its numbers, then folds one option after another into a new copy
 * of the record, and gives null as soon as something is not understood. Options about the city are
 * not applied at once: they are chained into Shape, which QuietCityAt and CityAt run on the city
 * of the wanted level.
 */
using Ostrel.Tests;

namespace Ostrel.Playtest;

/// <summary>What stands behind the program's name: a verb, its numbers, and how the city differs from the usual one.</summary>
internal sealed record PlaytestOptions(string Verb, int[] Numbers)
{
    /// <summary>
    /// The program prints this when it refuses a command line, so a new verb or option needs its
    /// line here.
    /// </summary>
    public const string Usage = """
        Usage: Playtest play LEVEL [OPTION]...              opens the game in a city that is thrown away afterwards
               Playtest monkey SEED TAPS [LEVEL] [OPTION]...  presses whatever can be pressed, and reports what goes wrong
               Playtest career DAYS [SEED] [OPTION]...      a sensible new player comes four times a day; a line for each day
               Playtest newcomer [OPTION]...                reads every sentence of the guide; how long level 5 takes, and where he waits
               Playtest mishaps [KIND]                      a first hour for each click of the guide and each thing that can go wrong there
               Playtest long SEED TAPS LEVEL [OPTION]...    the monkey without a restart; counts what the game holds after each tenth
               Playtest voyage                              plays the real program from Play through the first voyage
               Playtest tour LEVEL [--day N]                opens all it finds in the real program, and says what memory that takes
               Playtest kills SEED COUNT                    kills the real program while it plays, and checks what comes back
        Level 0 is a new player with his guide.
          --day N        of the season, from 1 to 28
          --tester       the world of a tester
          --lessons      the first hour is over, but all later lessons are still to come
          --off FLAG     switches a feature off, --on FLAG on
          --save FILE    play: saves a picture of the screen and ends, without showing a window
          --press ID     play: presses this control first; may be given several times
          --seconds N    play: ends after so long; with --save, lets so much time pass before the picture
          --restless     career: comes once a day, stays for two hours, and lets no ship wait
          --details      career: after each visit the stock, the orders and the fleet
        OSTREL_LANGUAGE=DE and OSTREL_SIZE=1024x768 choose the language and the size of the window.
        """;

    public string? Picture { get; private init; }

    public IReadOnlyList<string> Presses { get; private init; } = [];

    /// <summary>
    /// Null leaves the choice to Play: no limit in a window, one second before a picture.
    /// </summary>
    public double? Seconds { get; private init; }

    public bool InDetail { get; private init; }

    public bool IsRestless { get; private init; }

    private Func<City, City> Shape { get; init; } = static city => city;

    /// <summary>Null when the arguments are not understood.</summary>
    public static PlaytestOptions? Parse(string[] arguments)
    {
        // A number behind an option no longer belongs to the verb: it is read as the name of an
        // option and refused.
        var words = arguments.TakeWhile(static word => !word.StartsWith("--", StringComparison.Ordinal)).ToArray();
        // Turns away negative numbers and those too large for an int, so that int.Parse below
        // cannot fail. "-5" gets this far because it has only one dash.
        if (words is not [var verb, .. var numbers] || !numbers.All(static number => int.TryParse(number, out var value) && value >= 0))
            return null;
        var options = new PlaytestOptions(verb, [.. numbers.Select(int.Parse)]);
        // An option with a value moves index twice. For "play 5 --day 3 --tester" it starts at 2,
        // takes the "3" at 3 and meets "--tester" at 4. A missing value gives null, which ends the
        // loop.
        for (var index = words.Length; options is not null && index < arguments.Length; index++)
        {
            var name = arguments[index];
            if (name == "--tester")
                options = options.Then(static city => city.AsTester(meetsPacks: true));
            else if (name == "--lessons")
                options = options.Then(static city => city.WithLaterLessons());
            else if (name == "--details")
                options = options with { InDetail = true };
            else if (name == "--restless")
                options = options with { IsRestless = true };
            else
                options = ++index < arguments.Length ? options.With(name, arguments[index]) : null;
        }
        return options;
    }

    public City CityAt(int level) => QuietCityAt(level).MeetingTheClub();

    /// <summary>No window opens by itself and covers what was to be seen.</summary>
    public City QuietCityAt(int level) => Shape(level == 0 ? City.New : City.AtLevel(level));

    /// <summary>
    /// A value that fails its guard falls through to null, so "--day 29" is refused like an unknown
    /// name.
    /// </summary>
    private PlaytestOptions? With(string name, string value) => name switch
    {
        "--day" when int.TryParse(value, out var day) && day is >= 1 and <= 28 => Then(city => city.OnDay(day)),
        "--off" or "--on" => Then(city => city.WithFeature(value, name == "--on")),
        "--save" => this with { Picture = value },
        "--press" => this with { Presses = [.. Presses, value] },
        "--seconds" when double.TryParse(value, out var seconds) => this with { Seconds = seconds },
        _ => null,
    };

    /// <summary>
    /// Shape inside the lambda is still that of this record, since only the copy gets the new
    /// function. Earlier options thus run first: "--tester --day 3" sets the day on a city that is
    /// already a tester's.
    /// </summary>
    private PlaytestOptions Then(Func<City, City> change) => this with { Shape = city => change(Shape(city)) };
}
