/*
 * Describes a barrel by its cooldown and a list of reward materials, both filled from the JSON
 * record when the definitions load.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A barrel that opens after a video.</summary>
public sealed class VideoRewardBarrelDefinition : BarrelDefinition
{
    /// <summary>Seconds from one of them to the next.</summary>
    public int Cooldown { get; private set; }

    /// <summary>
    /// Stays empty until SetMaterialDefinition replaces the whole list.
    /// </summary>
    public IReadOnlyList<VideoRewardBarrelMaterialDefinition> RewardMaterials { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Cooldown = data.Int("cooldown");
    }

    /// <summary>
    /// The index is a position in RewardMaterials, not a DefId; one outside the list throws.
    /// </summary>
    public VideoRewardBarrelMaterialDefinition GetVideoRewardBarrelMaterialDefinition(int index) => RewardMaterials[index];

    /// <summary>
    /// Each "material" entry becomes one definition, which reads its values at once in its
    /// constructor.
    /// </summary>
    protected override void SetMaterialDefinition(JsonView data) =>
        RewardMaterials =
            data.List("materials", "material", static item => new VideoRewardBarrelMaterialDefinition(item));
}

public sealed class VideoRewardBarrelMaterialDefinition(JsonView data)
{
    public int DefId { get; } = data.Int("id");

    public ObjectType? Type { get; } = data.ObjectType("type");

    public int Amount { get; } = data.Int("amount");
}
