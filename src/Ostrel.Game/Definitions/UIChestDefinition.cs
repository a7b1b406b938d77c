namespace Ostrel.Game.Definitions;

/// <summary>How a chest looks in windows.</summary>
public sealed class UIChestDefinition : Definition
{
    /// <summary>The number of rewards for which this look is chosen.</summary>
    public int RewardCount { get; private set; }

    /// <summary>The skeleton that plays when the chest opens.</summary>
    public string? Spine { get; private set; }

    public string? Texture { get; private set; }

    public string? Model { get; private set; }

    public string? UiState { get; private set; }

    /// <summary>The first look for so many rewards, else the look with id 1.</summary>
    public static UIChestDefinition? GetChestByRewardCount(DefinitionsDatabase definitions, int rewardCount) =>
        definitions.GetAll<UIChestDefinition>(ObjectType.UiChest).FirstOrDefault(chest => chest.RewardCount == rewardCount)
        ?? GetChestByDefId(definitions, 1);

    public static UIChestDefinition? GetChestByDefId(DefinitionsDatabase definitions, int defId) =>
        definitions.GetDefinition<UIChestDefinition>(ObjectType.UiChest, defId);

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        RewardCount = data.Int("reward_count");
        Spine = data.Text("spine");
        Texture = data.Text("texture");
        Model = data.Text("model");
        UiState = data.Text("ui_state");
    }
}
