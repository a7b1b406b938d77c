namespace Ostrel.Game.Definitions;

/// <summary>How a chest or a set of chests is shown.</summary>
public interface IChestDefinition
{
    string? NameLoc { get; }

    string? UiTexture { get; }
}

public sealed class ChestDefinition : Definition, IChestDefinition
{
    public string? NameLoc { get; private set; }

    public string? UiTexture { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        UiTexture = data.Text("ui_texture");
        Rewards = data.List("rewards", "reward", item => RewardDefinition.Read(item, Database, RewardKeys.Formula | RewardKeys.Levels));
    }

    public List<ChestReward> GetChestRewardsForPlayerLevel(int playerLevel, IPlayerFigures player) =>
        RewardDefinition.GetChestRewards(Rewards, playerLevel, player);
}

public sealed class ChestsetDefinition : Definition, IChestDefinition
{
    public string? NameLoc { get; private set; }

    public string? UiTexture { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        UiTexture = data.Text("ui_texture");
    }
}
