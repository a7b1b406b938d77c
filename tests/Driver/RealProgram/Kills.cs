using System.Diagnostics;

namespace Ostrel.Tests;

/// <summary>
/// The real program is killed at random moments while it is played. Each start must bring back what the player owned at most a
/// second before the kill. When he has come to his end, he must own exactly what he owns without any kill: so nothing was doubled,
/// and nothing lost. Then it begins again. Half of the kills meet the <see cref="Claimant"/>, half the <see cref="Harbourmaster"/>.
/// </summary>
public sealed class Kills(int seed, TextWriter report)
{
    /// <summary>One of so many kills meets the program while it starts.</summary>
    private const int KillsPerEarlyOne = 6;

    /// <summary>The others come after some gains, so that a slow machine gets on too, and anywhere between two saves.</summary>
    private const int MostGains = 4;

    private static readonly TimeSpan AllowedLoss = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestDelay = TimeSpan.FromSeconds(1.5);

    private readonly Random _random = new(seed);
    private readonly List<string> _returns = [];

    /// <summary>What the city owned in each frame of the last run that came as far as the city.</summary>
    private List<Ledger> _moments = [];
    private TimeSpan _startTook;
    private TimeSpan _longestLoss;

    /// <summary>Fails at once when a city comes back that never was, or the goods do not add up.</summary>
    /// <returns>False when a city came back too old, which a disk that is busy elsewhere can bring about.</returns>
    public bool Run(int count)
    {
        Run(nameof(Harbourmaster), Harbourmaster.FullOfWork(), count - count / 2, static end => end.Owned);
        // Kills that met none of these would prove little.
        report.WriteLine($"Came back with a ship at sea: {Returns(Ledger.AtSea)}, a workshop at work: {Returns(Ledger.AtWork)}, a building site: {Returns(Ledger.Rising)}");
        Run(nameof(Claimant), Claimant.RichInRewards(), count / 2, static end => end.ToString());
        return _longestLoss <= AllowedLoss;

        int Returns(string with) => _returns.Count(owned => owned.Contains(with, StringComparison.Ordinal));
    }

    /// <param name="result">What must be the same at every end.</param>
    private void Run(string player, City start, int count, Func<Ledger, string> result)
    {
        using var city = DataFolder.With(start.WithSeed(seed));
        var expected = result(PlayThrough(player, city, kills: 0).End);
        report.WriteLine($"The {player} without a kill: {expected}");
        for (var done = 0; done < count;)
        {
            var (end, kills) = PlayThrough(player, city, count - done);
            if (result(end) != expected)
                throw ProgramProcess.Failure($"After {kills} kills it adds up to something else: {result(end)}");
            report.WriteLine($"The same after {kills} kills ({done += kills} of {count}); at most {_longestLoss.TotalSeconds:0.00} seconds were lost");
        }
    }

    private (Ledger End, int Kills) PlayThrough(string player, DataFolder city, int kills)
    {
        using var folder = new DataFolder();
        DataFolder.Copy(city.Path, folder.Path);
        _moments = [];
        var done = 0;
        while (Play(player, folder, kill: done < kills))
            done++;
        return (_moments[^1], done);
    }

    /// <returns>False when the player has come to his end.</returns>
    private bool Play(string player, DataFolder folder, bool kill)
    {
        var start = Stopwatch.GetTimestamp();
        using var program = new ProgramProcess(folder, player, draws: false);
        var wasKilled = kill && _random.Next(KillsPerEarlyOne) == 0 && program.KillAfter(_startTook * _random.NextDouble());
        if (ReadMoment(program) is { } first)
        {
            _startTook = Stopwatch.GetElapsedTime(start, first.Time);
            CheckReturn(first.ToString());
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
            gains -= next.ToString() == _moments[^1].ToString() ? 0 : 1;
            _moments.Add(next);
        }
    }

    private static Ledger? ReadMoment(ProgramProcess program)
    {
        while (program.ReadLine() is { } line)
        {
            if (Ledger.Read(line) is { } moment)
                return moment;
        }
        return null;
    }

    private void CheckReturn(string owned)
    {
        if (_moments.Count == 0)
            return;
        _returns.Add(owned);
        var kept = _moments.FindLastIndex(moment => moment.ToString() == owned);
        if (kept < 0)
            throw ProgramProcess.Failure($"This came back, and never was: {owned}\nBefore the kill: {_moments[^1]}");
        // From the first change that was lost to the last frame.
        var loss = Stopwatch.GetElapsedTime(_moments[Math.Min(kept + 1, _moments.Count - 1)].Time, _moments[^1].Time);
        _longestLoss = loss > _longestLoss ? loss : _longestLoss;
        if (loss > AllowedLoss)
            report.WriteLine($"The city that came back is {loss.TotalSeconds:0.00} seconds older than the one that was killed.");
    }
}
