namespace Ostrel.Game.Definitions;

/// <summary>One place of the sea map where a material can be got.</summary>
public sealed class MaterialLocationDefinition : Definition
{
    public int MaterialDefId { get; private set; }

    /// <summary>Wire name of the place's kind.</summary>
    public string? Type { get; private set; }

    public int LocationDefId { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        MaterialDefId = data.Int("material_def_id");
        Type = data.Text("object_type");
        LocationDefId = data.Int("location_def_id");
    }
}
