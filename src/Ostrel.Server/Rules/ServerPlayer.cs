using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The player as the rules ask for him, read from what is saved of him.</summary>
public sealed class ServerPlayer(int pid, int level, long now, DefinitionsDatabase rules) : IPlayerFigures
{
    private readonly LevelupDefinition? _level = rules.GetAll<LevelupDefinition>(ObjectType.LevelUp).FirstOrDefault(record => record.DefId == level);

    public int Pid => pid;

    public int Level => level;

    public int MedianCapacity => _level?.MedianCapacity ?? 0;

    public int MedianCrew => _level?.MedianCrew ?? 0;

    /// <summary>What a drawn place asks of a ship. The median itself would shut out all but the newest ships, fully upgraded.</summary>
    public int CrewOfAVoyage => (int)Math.Ceiling(Tuning.ShareOfMedianCrew * MedianCrew);

    /// <summary>The measure of coins at this level.</summary>
    public int Purse => Tuning.LoadsPerPurse * MedianCapacity;

    /// <summary>The experience from this level to the next.</summary>
    public double XpOfLevel => _level?.Xp ?? 0;

    public int Timestamp => (int)now;

    public int CaptainRotationLevel => level;

    public IReadOnlyList<int> ActiveEvents => [];

    public IReadOnlyCollection<int> HiredCaptains => [];

    /// <summary>The measure of a good at this level: as much of it as takes the work of a shipload of wood, in round figures.</summary>
    public int LoadOf(int material) => 5 * (int)Math.Ceiling(Tuning.ShareOfALoad(material) * MedianCapacity / 5);
}
