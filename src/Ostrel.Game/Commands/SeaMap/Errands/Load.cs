namespace Ostrel.Game.Commands;

/// <summary>What a ship carries on one voyage: by its own hold or crew, and on top of that thanks to its captain.</summary>
public readonly record struct Load(int Own, int Bonus)
{
    public int Total => Own + Bonus;

    /// <summary>Out of the player's stock.</summary>
    /// <param name="factor">The place counts the hold so many times.</param>
    /// <param name="room">What the place still takes.</param>
    public static Load Give(double owned, int ship, int captain, int factor, double room = int.MaxValue) =>
        Cut(ship * factor, (ship + captain) * factor, Math.Min(owned, room));

    /// <summary>Home from a place.</summary>
    /// <param name="percent">The captain's share on top, 0.2 for a fifth.</param>
    /// <param name="room">What the place still has.</param>
    public static Load Fetch(int ship, int captain, double percent, int factor, double room = int.MaxValue)
    {
        var all = (ship + captain) * factor;
        return Cut(ship * factor, all + NumberUtils.Ceil(percent * all), room);
    }

    private static Load Cut(int own, int all, double most)
    {
        most = Math.Max(0, most);
        own = (int)Math.Min(own, most);
        return new Load(own, (int)Math.Min(all, most) - own);
    }
}
