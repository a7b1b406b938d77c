/*
 * Adds a flavour text to a map location, read after the base part, and names travel time as its
 * place key.
 */
namespace Ostrel.Game.Definitions;

public sealed class EndlessContractorDefinition : MapLocationDefinition
{
    public string? FlavourLoc { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        FlavourLoc = data.Text("flavour_loc");
    }
}
