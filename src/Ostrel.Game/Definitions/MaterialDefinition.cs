/*
 * Holds one material record: its looks, texts and storage rules. InitBy fills the properties,
 * whose setters are private, so other classes can only read them. Material takes the texture, the
 * texts and Limited from here to answer by id.
 */
namespace Ostrel.Game.Definitions;

public sealed class MaterialDefinition : Definition
{
    public int Color { get; private set; }

    public string? Texture { get; private set; }

    /// <summary>A commodity: it counts against the storage capacity.</summary>
    public bool Limited { get; private set; }

    public string? StorageType { get; private set; }

    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    /// <summary>The player may throw it away.</summary>
    public bool Disposable { get; private set; }

    public int EventId { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Color = data.Int("color");
        Texture = data.Text("texture");
        // Material.IsCommodity hands this on, and for an unknown id it hands on the coin's value.
        Limited = data.Flag("limited");
        StorageType = data.Text("storage_type");
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        Disposable = data.Flag("disposable");
        EventId = data.Int("event_id");
    }
}
