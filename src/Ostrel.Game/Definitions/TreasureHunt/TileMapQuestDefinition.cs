/*
 * Describes a quest of one island and its levels, each with a required amount, stars and rewards.
 * TileMapDefinition.InitBy builds it and passes the island's own id along as MapDefId.
 */
namespace Ostrel.Game.Definitions;

public sealed class TileMapQuestDefinition(JsonView data, int mapDefId)
{
    public int MapDefId { get; } = mapDefId;

    public int DefId { get; } = data.Int("def_id");

    public string? ConditionType { get; } = data.Text("condition_type");

    public int ConditionSpecId { get; } = data.Int("condition_specification_id");

    public int OrderId { get; } = data.Int("order_id");

    public string? DescLoc { get; } = data.Text("desc_loc");

    public string? Texture { get; } = data.Text("texture");

    public IReadOnlyList<TileMapQuestLevelDefinition> Levels { get; } =
        data.List("levels", "level", static item => new TileMapQuestLevelDefinition(item));

    public int TotalLevels => Levels.Count;

    /// <summary>
    /// Searches by the level's Id, not by its position in the list, and gives null if none matches;
    /// with duplicate ids the first wins.
    /// </summary>
    public TileMapQuestLevelDefinition? GetLevel(int levelId) => Levels.FirstOrDefault(level => level.Id == levelId);
}

public sealed class TileMapQuestLevelDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int RequiredAmount { get; } = data.Int("total_requirement_amount");

    public int StarsCount { get; } = data.Int("stars_count");

    /// <summary>
    /// BonusAmount stays 0 and SourceType null here, as neither is read.
    /// </summary>
    public IReadOnlyList<TreasureHuntQuestReward> Rewards { get; } =
        data.List("rewards", "reward",
            static item => new TreasureHuntQuestReward { DefId = item.Int("id"), ObjectType = item.ObjectType("type"), Amount = item.Number("amount") });
}
