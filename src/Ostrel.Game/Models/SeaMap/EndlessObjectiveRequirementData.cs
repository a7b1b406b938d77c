/*
 * Tracks how far one slot is filled, counting what is delivered and what is still on the way
 * apart. Update and Write carry the delivered state from and to JSON, while ProgressOnTheWay lives
 * only in memory and has to be set or raised from outside. Both Add methods pass a ship's load
 * through Counted, which picks the figure that matters for the slot's type.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>One slot of an endless contractor's objective: an amount of one material, or of sailors.</summary>
public sealed class EndlessObjectiveRequirementData(int slotId)
{
    public int SlotId { get; } = slotId;

    public bool Done { get; private set; }

    public int MaterialKoef { get; private set; }

    public int Progress { get; private set; }

    public int GoalProgress { get; private set; }

    public int ObjectiveDefId { get; private set; }

    public ObjectType? ObjectiveTypeId { get; private set; }

    /// <summary>The crew that a ship needs.</summary>
    public int Sailors { get; private set; }

    public int ProgressOnTheWay { get; set; }

    public bool IsComplete => Progress >= GoalProgress;

    /// <summary>
    /// With a goal of 100, 60 delivered and 50 on the way, this is true while IsComplete is still
    /// false.
    /// </summary>
    public bool IsCompleteWithOnTheWay => Progress + ProgressOnTheWay >= GoalProgress;

    public bool HasProgressOnTheWay => ProgressOnTheWay > 0;

    internal Delivery Delivery => new(IsObjectiveType(ObjectType.Sailor), MaterialKoef, Sailors, GetProgressMissing());

    public bool IsObjectiveType(ObjectType type) => ObjectiveTypeId == type;

    public void AddProgressOnTheWay(int sailorsUsed, int capacityUsed) => ProgressOnTheWay += Counted(sailorsUsed, capacityUsed);

    public void AddProgress(int sailorsUsed, int capacityUsed) => Progress += Counted(sailorsUsed, capacityUsed);

    /// <summary>
    /// The cast makes the whole subtraction run in double. The result is negative when more is
    /// coming than needed: 100 - 60 - 50 gives -10.
    /// </summary>
    public double GetProgressMissing() => (double)GoalProgress - Progress - ProgressOnTheWay;

    internal void Update(JsonView data)
    {
        Done = data.Element.GetBoolField("done", mandatory: false);
        MaterialKoef = data.Int("material_koef");
        Progress = data.Int("progress");
        GoalProgress = data.Int("requirement_amount");
        ObjectiveDefId = data.Int("requirement_object_def_id");
        ObjectiveTypeId = data.ObjectType("requirement_type");
        Sailors = data.Int("sailors");
    }

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("slot_id", SlotId);
        json.WriteBoolean("done", Done);
        json.WriteNumber("material_koef", MaterialKoef);
        json.WriteNumber("progress", Progress);
        json.WriteNumber("requirement_amount", GoalProgress);
        json.WriteNumber("requirement_object_def_id", ObjectiveDefId);
        // A null type is written as a JSON null.
        json.WriteString("requirement_type", ObjectiveTypeId?.ToString());
        json.WriteNumber("sailors", Sailors);
        json.WriteEndObject();
    }

    /// <summary>
    /// A slot of any other type, or one whose type is still null, counts nothing.
    /// </summary>
    private int Counted(int sailors, int goods) => IsObjectiveType(ObjectType.Sailor) ? sailors : IsObjectiveType(ObjectType.Material) ? goods : 0;
}
