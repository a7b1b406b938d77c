/*
 * Adds to a common map location the material it gives and the numbers that go with it. The base
 * InitBy asks Keys which optional fields to read, so sailors and travel time come from the data
 * while contractor and outpost ids stay 0.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Yields a material, then rests.</summary>
public sealed class RefresheableDefiniton : MapLocationDefinition
{
    public int MaterialId { get; private set; }

    public bool GivesCommodity { get; private set; }

    /// <summary>
    /// Only stored here; GetSailors still answers the fixed number read by the base class.
    /// </summary>
    public int SailorsFID { get; private set; }

    public int MaterialKoef { get; private set; }

    public int MaterialKoefFID { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.Voyage;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        MaterialId = data.Int("material_id");
        GivesCommodity = data.Flag("gives_commodity");
        SailorsFID = data.Int("sailors_fid");
        MaterialKoef = data.Int("material_koef");
        MaterialKoefFID = data.Int("material_koef_fid");
    }
}
