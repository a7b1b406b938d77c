/*
 * Describes a map location with a cargo model and a chest id. Its Keys make the base InitBy read
 * travel time and outpost, so GetSailors answers 0.
 */
namespace Ostrel.Game.Definitions;

public sealed class ShiptreasureDefinition : MapLocationDefinition
{
    public string? CargoModel { get; private set; }

    public int UiChestDefId { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime | PlaceKeys.Outpost;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        CargoModel = data.Text("cargo_model");
        UiChestDefId = data.Int("ui_chest_def_id");
    }
}
