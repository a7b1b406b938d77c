/*
 * Describes a map location that offers a list of materials, each with its own factor, level and
 * travel time. InitBy reads the common fields and then the list, which the lookups search from the
 * front. The list may be null, and the lookups then answer null or 0.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Loads a ship with one of its materials.</summary>
public sealed class SupplierDefinition : MapLocationDefinition
{
    public IReadOnlyList<SupplierMaterialDefinition>? Materials { get; private set; }

    public int TotalMaterials => Materials?.Count ?? 0;

    /// <summary>
    /// Travel time is left out, so GetTravelTime answers 0 here; the times stand with the
    /// materials.
    /// </summary>
    private protected override PlaceKeys Keys => PlaceKeys.Sailors;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Materials = data.ListOrNull("materials", "material", static item => new SupplierMaterialDefinition(item));
    }

    public SupplierMaterialDefinition? GetMaterialById(int id) => Materials?.FirstOrDefault(material => material.Id == id);

    /// <summary>
    /// Searches by the thing delivered, not by the entry's own id. If several entries deliver the
    /// same thing, the first in the data wins.
    /// </summary>
    public SupplierMaterialDefinition? GetMaterialByOutputId(int materialId) =>
        Materials?.FirstOrDefault(material => material.OutputId == materialId);

    /// <summary>
    /// An unknown id gives 0, which can't be told from an entry whose factor is 0.
    /// </summary>
    public int GetMaterialKoefById(int id) => GetMaterialById(id)?.MaterialKoef ?? 0;
}

public sealed class SupplierMaterialDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int OutputId { get; } = data.Int("output_id");

    public ObjectType? OutputType { get; } = data.ObjectType("output_type");

    public int MaterialKoef { get; } = data.Int("material_koef");

    public int PlayerLevel { get; } = data.Int("player_level");

    public int TravelTime { get; } = data.Int("travel_time");
}
