using System.Diagnostics;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Tests;

/// <summary>
/// The real program is killed at random moments while a player takes the rewards of a city that has many waiting. Each start must
/// bring back what he owned at most a second before the kill. When he has taken all, he must own exactly what he owns without any
/// kill: so no reward was doubled, and none lost. Then it begins again with that city.
/// </summary>
public sealed class Kills(int seed, TextWriter report)
{
    internal const int Level = 20;

    private const int DayOfThePass = 16;
    private const int PassTickets = 49;
    private const int Achievements = 3;

    /// <summary>One of so many kills meets the program while it starts.</summary>
    private const int KillsPerEarlyOne = 6;

    /// <summary>The others come after some gains, so that a slow machine gets on too, and anywhere between two saves.</summary>
    private const int MostGains = 4;

    private static readonly TimeSpan AllowedLoss = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestDelay = TimeSpan.FromSeconds(1.5);

    private readonly Random _random = new(seed);

    /// <summary>What the city owned in each frame of the last run that came as far as the city.</summary>
    private List<Moment> _moments = [];
    private TimeSpan _startTook;
    private TimeSpan _longestLoss;

    /// <summary>Fails at once when a city comes back that never was, or the rewards do not add up.</summary>
    /// <returns>False when a city came back too old, which a disk that is busy elsewhere can bring about.</returns>
    public bool Run(int count)
    {
        using var city = DataFolder.With(RichInRewards().WithSeed(seed));
        var expected = TakeAll(city, kills: 0).Owned;
        report.WriteLine($"Without a kill: {expected}");
        for (var done = 0; done < count;)
        {
            var (owned, kills) = TakeAll(city, count - done);
            if (owned != expected)
                throw ProgramProcess.Failure($"After {kills} kills the rewards add up to something else: {owned}");
            report.WriteLine($"The same after {kills} kills ({done += kills} of {count}); at most {_longestLoss.TotalSeconds:0.00} seconds were lost");
        }
        return _longestLoss <= AllowedLoss;
    }

    /// <summary>A level-up, presents, the day's gift, achievements, the story's tasks, and the tiers and chests of the pass.</summary>
    private static City RichInRewards()
    {
        var present = new { type = "material", id = Material.Gem, amount = 7 };
        var city = City.AtLevel(Level).OnDay(DayOfThePass).WithFeature("subscription").With(PassTickets, 4000)
            .WithXp(CityPlan.World.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, Level)!.Xp)
            .Edit(city => city["owned"]!["owed"] = new JsonArray(SavedRows.Row(present)));
        return Enumerable.Range(1, Achievements).Aggregate(city, static (city, defId) => city.WithAchievement(defId, total: 100_000));
    }

    private (string Owned, int Kills) TakeAll(DataFolder city, int kills)
    {
        using var folder = new DataFolder();
        DataFolder.Copy(city.Path, folder.Path);
        _moments = [];
        var done = 0;
        while (Play(folder, kill: done < kills))
            done++;
        return (_moments[^1].Owned, done);
    }

    /// <returns>False when the player has come to his end.</returns>
    private bool Play(DataFolder folder, bool kill)
    {
        var start = Stopwatch.GetTimestamp();
        using var program = new ProgramProcess(folder, nameof(Claimant), draws: false);
        var wasKilled = kill && _random.Next(KillsPerEarlyOne) == 0 && program.KillAfter(_startTook * _random.NextDouble());
        if (ReadMoment(program) is { } first)
        {
            _startTook = Stopwatch.GetElapsedTime(start, first.Time);
            CheckReturn(first.Owned);
            _moments = [first];
            ReadGains(program, _random.Next(MostGains + 1));
            wasKilled |= kill && program.KillAfter(LongestDelay * _random.NextDouble());
            ReadGains(program, int.MaxValue);
        }
        program.CheckEnd(wasKilled);
        return wasKilled;
    }

    /// <summary>Or until the program has ended.</summary>
    private void ReadGains(ProgramProcess program, int gains)
    {
        while (gains > 0 && ReadMoment(program) is { } next)
        {
            gains -= next.Owned == _moments[^1].Owned ? 0 : 1;
            _moments.Add(next);
        }
    }

    private static Moment? ReadMoment(ProgramProcess program)
    {
        while (program.ReadLine() is { } line)
        {
            if (line.StartsWith(Claimant.Says, StringComparison.Ordinal) && line.Split(' ', 3) is [_, var time, var owned])
                return new Moment(long.Parse(time), owned);
        }
        return null;
    }

    private void CheckReturn(string owned)
    {
        if (_moments.Count == 0)
            return;
        var kept = _moments.FindLastIndex(moment => moment.Owned == owned);
        if (kept < 0)
            throw ProgramProcess.Failure($"This came back, and never was: {owned}\nBefore the kill: {_moments[^1].Owned}");
        // From the first change that was lost to the last frame.
        var loss = Stopwatch.GetElapsedTime(_moments[Math.Min(kept + 1, _moments.Count - 1)].Time, _moments[^1].Time);
        _longestLoss = loss > _longestLoss ? loss : _longestLoss;
        if (loss > AllowedLoss)
            report.WriteLine($"The city that came back is {loss.TotalSeconds:0.00} seconds older than the one that was killed.");
    }

    private sealed record Moment(long Time, string Owned);
}
