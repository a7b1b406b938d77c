/*
 * Lets one icon rise and fade, chosen by the event and by where the ship is. An event other than
 * the halfway one shows the home port; otherwise the icon is a material, or a view state named by
 * StateFor. Launch then centres the icon over the origin, and the base class closes the window
 * after the float.
 */
namespace Ostrel.Game.Windows;

/// <summary>A small sign rises from the place at which a ship turns round, and from the home port when it is back.</summary>
public sealed class MapMaterialFlyerController : FloatingPopup<MapFlyerData>
{
    private const double Way = 100;
    private const double RiseTime = 1.5;

    [Component] private Image imgIcon = null!;

    protected override void Launch(MapFlyerData data)
    {
        // The order of the checks counts: a supplier whose ship has no cargo falls through to the
        // later ones. If none fits, the icon floats as the view has it.
        var ship = data.Ship;
        if (data.EventType != VesselsModelEvent.ShipHalfwayPassed.Name)
            View.CurrentState = "HOMEPORT";
        else if (ship.MapLocation is SupplierModel && ship.Cargo is { } cargo)
            imgIcon.Picture.ShowMaterial(cargo.OutputId);
        else if (ship.MapLocation is UpgradeableModel place)
            imgIcon.Picture.ShowMaterial(place.MaterialId);
        else if (StateFor(ship) is { } state)
            View.CurrentState = state;
        (imgIcon.X, imgIcon.Y) = (-imgIcon.Width / 2, -imgIcon.Height);
        Float(imgIcon, Way, RiseTime);
    }

    private static string? StateFor(ShipModel ship) => ship.MapLocation switch
    {
        ContractorModel place => "CONTRACTOR" + Wish(place.ObjectiveType),
        EndlessContractorModel place =>
            "ENDLESS" + Wish(place.GetRequirement(ship.TargetSubId, ship.MapLocationLevel)?.ObjectiveTypeId ?? ObjectType.Material),
        GlobalContractorModel place => "GLOBAL" + Wish(place.ObjectiveType),
        DealerModel => "DEALER",
        MarketplaceModel => "MARKETPLACE",
        OutpostModel => "OUTPOST",
        ShiptreasureModel => "SHIPTREASURE",
        ShipwreckModel => "SHIPWRECK",
        SocialContractorModel => "SOCIAL_CONTRACTOR",
        _ => null,
    };

    /// <summary>
    /// A contractor who wants material gives CONTRACTOR_MAT; another objective, or null, gives
    /// CONTRACTOR_SAI.
    /// </summary>
    private static string Wish(ObjectType? objective) => objective == ObjectType.Material ? "_MAT" : "_SAI";
}
