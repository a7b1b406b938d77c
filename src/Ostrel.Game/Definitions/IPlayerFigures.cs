namespace Ostrel.Game.Definitions;

/// <summary>What records and formulas ask of the player. Whoever reads an amount passes it, so that the server can do so too.</summary>
public interface IPlayerFigures
{
    int Pid { get; }

    int Level { get; }

    /// <summary>Median capacity of the ships at the player's level.</summary>
    int MedianCapacity { get; }

    /// <summary>Median crew of the ships at the player's level.</summary>
    int MedianCrew { get; }

    /// <summary>Server time in seconds.</summary>
    int Timestamp { get; }

    /// <summary>The level at which the captains on offer in the tavern were drawn.</summary>
    int CaptainRotationLevel { get; }

    /// <summary>Ids of the running events, the first one first.</summary>
    IReadOnlyList<int> ActiveEvents { get; }

    /// <summary>Definition ids of the hired captains.</summary>
    IReadOnlyCollection<int> HiredCaptains { get; }
}
