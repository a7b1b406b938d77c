namespace Ostrel.Game.Definitions;

/// <summary>A contract that asks for this material belongs to this event.</summary>
public sealed class BoardContractMaterialVariableDefinition : Definition
{
    public int MaterialId { get; private set; }

    public int EventId { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        MaterialId = data.Int("material_id");
        EventId = data.Int("event_id");
    }
}
