/*
 * Carries one objective of a contractor: what is wanted, how much, and what it pays.
 * GlobalContractorModel creates it in GenerateObjective, or through Read when loading; afterwards
 * only Progress, Done and Rewards can change. As an IExcludedReward it can also be put on the
 * exclusion list of a reward draw.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>One thing that a global contractor has asked for.</summary>
public sealed class GlobalContractorObjective(int defId, ObjectType type) : IExcludedReward
{
    public int DefId { get; } = defId;

    public ObjectType Type { get; } = type;

    public int InstId { get; init; }

    public int GoalProgress { get; init; }

    /// <summary>
    /// Not capped at GoalProgress, so a last big delivery can overshoot.
    /// </summary>
    public int Progress { get; set; }

    public int MaterialKoef { get; init; }

    /// <summary>The crew that a ship needs.</summary>
    public int Sailors { get; init; }

    public bool GivesCommodity => Type == ObjectType.Material && Material.IsCommodity(DefId);

    /// <summary>The player has confirmed it.</summary>
    public bool Done { get; set; }

    public IReadOnlyList<GeneratedRewardData> Rewards { get; set; } = [];

    /// <summary>
    /// Replaces the whole list instead of merging, taking the type, id and amount of each item.
    /// </summary>
    public void UpdateRewardsFromServer(JsonView data) =>
        Rewards = data.List("rewards", "item", static item => new GeneratedRewardData(item.ObjectType("type"), item.Int("id"), item.Number("amount")));

    internal static GlobalContractorObjective Read(JsonView data)
    {
        // A null type becomes NullType, since Type cannot be null.
        var objective = new GlobalContractorObjective(data.Int("objective_def_id"), data.ObjectType("objective_type") ?? ObjectType.NullType)
        {
            InstId = data.Int("quest_id"),
            Done = data.Flag("done"),
            Progress = data.Int("progress"),
            GoalProgress = data.Int("objective_amount"),
            Sailors = data.Int("sailors"),
            MaterialKoef = data.Int("material_koef"),
        };
        objective.UpdateRewardsFromServer(data);
        return objective;
    }

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteString("objective_type", Type.ToString());
        json.WriteNumber("objective_def_id", DefId);
        json.WriteNumber("quest_id", InstId);
        json.WriteFlag("done", Done);
        json.WriteNumber("progress", Progress);
        json.WriteNumber("objective_amount", GoalProgress);
        json.WriteNumber("sailors", Sailors);
        json.WriteNumber("material_koef", MaterialKoef);
        json.WriteStartObject("rewards");
        // No idKey is given, unlike in EndlessObjectiveData, so the default name has to be the
        // "id" that UpdateRewardsFromServer reads.
        json.WriteRewards("item", Rewards);
        json.WriteEndObject();
        json.WriteEndObject();
    }
}
