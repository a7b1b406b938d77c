namespace Ostrel.Game.Definitions;

/// <summary>A level of the player, which is its id.</summary>
public sealed class LevelupDefinition : Definition
{
    /// <summary>Needed to leave the level.</summary>
    public double Xp { get; private set; }

    /// <summary>What the level opens, in a sentence.</summary>
    public string? TextLoc { get; private set; }

    public int MedianCapacity { get; private set; }

    public int MedianCrew { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    /// <summary>Where so much experience inside a level leads. A level without a record is never reached.</summary>
    public static int LevelReached(DefinitionsDatabase definitions, int level, double xp)
    {
        if (definitions.GetData(ObjectType.LevelUp) is not { } levels)
            return level;
        while (levels.TryGetValue(level, out var record) && record is LevelupDefinition { Xp: var needed } && xp >= needed && levels.TryGetValue(level + 1, out _))
            (level, xp) = (level + 1, xp - needed);
        return level;
    }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Xp = data.Number("xp");
        TextLoc = data.Text("text_loc");
        MedianCapacity = data.Int("median_capacity");
        MedianCrew = data.Int("median_crew");
        Rewards = data.List("rewards", "reward", item => RewardDefinition.Read(item, Database));
    }
}
