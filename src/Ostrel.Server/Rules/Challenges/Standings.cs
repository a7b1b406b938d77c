namespace Ostrel.Server;

/// <summary>
/// The player among the neighbouring harbours in one contest. Nothing of them is stored: their points follow from the contest and
/// the time, and never fall.
/// </summary>
/// <param name="Typical">The result around which theirs lie.</param>
internal readonly record struct Standings(int Start, int End, double Typical)
{
    /// <summary>After a lazy week the neighbours still make this share of the result that they began with.</summary>
    private const double LeastShare = 0.25;

    /// <summary>The neighbours keep up with what the player did last time; 0 when there was none.</summary>
    public static double TypicalAfter(double lastResult, double atFirst) => lastResult > 0 ? Math.Max(lastResult, atFirst * LeastShare) : atFirst;

    /// <summary>The best first. A draw goes to the player, once he has any points.</summary>
    public List<Standing> At(Turn turn, int points)
    {
        var part = Math.Clamp((turn.Now - Start) / (double)(End - Start), 0, 1);
        List<Standing> all = [new($"{turn.Player.Pid}", turn.World.Text("LOC_HOME"), points, IsPlayer: true)];
        var random = new Random(Start);
        for (var neighbour = 0; neighbour < Neighbours.Count; neighbour++)
        {
            // From 0.3 to 3.3 times the typical result; some start early and some late.
            var goal = Typical * Math.Exp(random.NextDouble() * 2.4 - 1.2);
            var pace = 0.6 + random.NextDouble();
            all.Add(new(Neighbours.Id(neighbour), Neighbours.Name(turn.World, neighbour), (int)(goal * Math.Pow(part, pace)), IsPlayer: false));
        }
        return [.. all.OrderByDescending(static one => one.Points).ThenBy(static one => one is { IsPlayer: true, Points: 0 }).Select(static (one, index) => one with { Place = index + 1 })];
    }
}

internal sealed record Standing(string Id, string Name, int Points, bool IsPlayer, int Place = 0)
{
    /// <summary>The top share of all harbours in which the place lies.</summary>
    public double TopPercents => 100.0 * Place / (Neighbours.Count + 1);
}
