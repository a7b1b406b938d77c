namespace Ostrel.Tests;

/// <summary>
/// A new player comes four times a day for ten minutes, the very first time for half an hour. He follows the guide wherever it
/// speaks, and plays sensibly in between. After a fault the game is killed and started again.
/// </summary>
public sealed class Career(City city, TextWriter report)
{
    private static readonly TimeSpan FirstSitting = TimeSpan.FromMinutes(30), Sitting = TimeSpan.FromMinutes(10), RestlessSitting = TimeSpan.FromHours(2);

    /// <summary>A person needs this long for anything that he does, and looks around again no sooner than this.</summary>
    private const double SecondsPerDeed = 3, SecondsPerLook = 20, RestlessLook = 5;

    public Diary Diary { get; } = new(report);

    /// <summary>Tells after each visit what the player has, saves for and is asked for.</summary>
    public bool InDetail { get; init; }

    /// <summary>Comes once a day, stays for two hours, and lets no ship wait.</summary>
    public bool IsRestless { get; init; }

    /// <summary>Hours after the first visit of the day.</summary>
    private int[] Visits => IsRestless ? [0] : [0, 4, 9, 12];

    public void Run(int days)
    {
        using var player = GamePlayer.Play(city.MeetingTheClub());
        var (start, sensible) = (player.Now, new SensiblePlayer(player, IsRestless));
        for (var visit = 0; visit < days * Visits.Length; visit++)
        {
            var (day, ofDay) = Math.DivRem(visit, Visits.Length);
            var begins = start.AddDays(day).AddHours(Visits[ofDay]);
            try
            {
                if (visit > 0)
                    player.QuitAndStartAgain(after: begins - player.Now);
                Visit(player, sensible, visit, day + 1, until: begins + (IsRestless ? RestlessSitting : visit == 0 ? FirstSitting : Sitting));
            }
            catch (StoryFailure failure)
            {
                Diary.Fault(failure.Fault, $"{failure.Message}\n{failure.InnerException}");
                player.KillAndStartAgain();
            }
            if (InDetail)
                report.WriteLine(Diary.Details(sensible));
            if (ofDay == Visits.Length - 1)
                Diary.EndDay(sensible);
        }
        Diary.Close(days, player.Level);
    }

    private void Visit(GamePlayer player, SensiblePlayer sensible, int visit, int day, DateTimeOffset until)
    {
        Diary.BeginVisit(day);
        if (visit == 0)
            player.Learn(GamePlayer.EndOfTheTour);
        while (player.Now < until)
        {
            player.Attend();
            if (GameContext.CityScreen is { IsRendered: false })
                GameContext.ModelsController.GoToCity();
            var done = sensible.Act(visit, (until - player.Now).TotalSeconds);
            Diary.Look(player);
            player.Pass(Math.Max(IsRestless ? RestlessLook : SecondsPerLook, done * SecondsPerDeed));
        }
        Diary.EndVisit(player, sensible);
    }
}
