namespace Ostrel.Game.Definitions;

/// <summary>Lets the player choose between two ways.</summary>
public sealed class CrossroadDefinition : MapLocationDefinition
{
    public const int FirstOption = 0;
    public const int SecondOption = 1;

    public string? StoryTitleLoc { get; private set; }

    public string? StoryLoc { get; private set; }

    public IReadOnlyList<CrossroadOptionDefinition>? Options { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        StoryTitleLoc = data.Text("story_title_loc");
        StoryLoc = data.Text("story_loc");
        Options = data.ListOrNull("options", "option", static item => new CrossroadOptionDefinition(item));
    }
}

public sealed class CrossroadOptionDefinition(JsonView data)
{
    public string? DestType { get; } = data.Text("dest_type");

    /// <summary>The server names the chosen option by it.</summary>
    public int DestDefId { get; } = data.Int("dest_id");

    /// <summary>Of what the destination pays at its end, that which the way is known for.</summary>
    public string? RewardType { get; } = data.Text("reward_type");

    public int RewardDefId { get; } = data.Int("reward_def_id");

    public string? QuoteLoc { get; } = data.Text("quote_loc");
}
