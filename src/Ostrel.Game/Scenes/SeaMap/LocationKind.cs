using System.Collections.Frozen;

namespace Ostrel.Game.Scenes;

/// <summary>What belongs to a kind of place on screen: its sign, and its window in the older and in the newer way of sending ships.</summary>
/// <param name="Layer">Of the older window; the newer ones share one.</param>
/// <param name="While">Ships can be sent there only while this holds.</param>
/// <param name="Stays">Its island keeps its houses and fields when nobody there wants anything any more; one of a festival only as long as that runs.</param>
public sealed record LocationKind(
    UIView Panel, UIView? Window = null, UILayerType? Layer = null, UIView? Window2 = null, Func<MapLocationModel, bool>? While = null, bool Stays = false)
{
    private static readonly UILayerType Modal = UILayerType.Window, Beside = UILayerType.LastWorldLayer;

    private static readonly FrozenDictionary<ObjectType, LocationKind> All = new Dictionary<ObjectType, LocationKind>
    {
        [ObjectType.Contractor] = new(UIView.ContractorMapInfo, UIView.ContractorSendShip, Modal, UIView.ContractorSendShip2, NotDone, Stays: true),
        [ObjectType.Crossroad] = new(UIView.CrossroadMapInfo, UIView.Crossroad, Modal, UIView.Crossroad2, NotDone, Stays: true),
        [ObjectType.Dealer] = new(UIView.DealerMapInfo, UIView.DealerSendShip, Modal, UIView.DealerSendShip2),
        [ObjectType.EndlessContractor] = new(UIView.EndlessContractorMapInfo, UIView.EndlessContractorSendShip, Modal, UIView.EndlessContractorSendShip2),
        [ObjectType.GlobalContractor] = new(UIView.GlobalContractorMapInfo, UIView.GlobalContractorSendShip, Modal, UIView.GlobalContractorSendShip2, NotDone, Stays: true),
        [ObjectType.Hometown] = new(UIView.HometownMapInfo),
        [ObjectType.MapEditorLocation] = new(UIView.MapEditorLocationMapInfo),
        [ObjectType.Marketplace] = new(UIView.MarketplaceMapInfo, UIView.MarketplaceSendShip, Modal, UIView.MarketplaceSendShip2),
        [ObjectType.Outpost] = new(UIView.OutpostMapInfo, UIView.OutpostSendShip, Beside, UIView.OutpostSendShip2, NotDone, Stays: true),
        [ObjectType.Refresheable] = new(UIView.RefresheableMapInfo, UIView.RefresheableSendShip, Beside, UIView.RefresheableSendShip2),
        [ObjectType.Shiptreasure] = new(UIView.ShiptreasureMapInfo, UIView.ShiptreasureSendShip, Beside, UIView.ShiptreasureSendShip2, NotDone),
        [ObjectType.Shipwreck] = new(
            UIView.ShipwreckMapInfo, UIView.ShipwreckSendShip, Beside, UIView.ShipwreckSendShip2, static place => ((ShipwreckModel)place).IsSpotValid),
        [ObjectType.SocialContractor] = new(UIView.SocialContractorMapInfo, UIView.SocialContractorSendShip, Beside, UIView.SocialContractorSendShip2),
        [ObjectType.Supplier] = new(UIView.SupplierMapInfo, UIView.SupplierSendShip, Modal, UIView.SupplierSendShip2),
        [ObjectType.Upgradeable] = new(
            UIView.UpgradeableMapInfo, UIView.UpgradeableSendShip, Beside, UIView.UpgradeableSendShip2, static place => !place.Done || place.IsRefreshing,
            Stays: true),
    }.ToFrozenDictionary();

    private static bool NewFlow => GameContext.Features.IsEnabled(Feature.NewShipflow);

    /// <summary>Null for what is no kind of place.</summary>
    public static LocationKind? Of(ObjectType type) => All.GetValueOrDefault(type);

    /// <summary>Whether the place has its sign now, and answers a click.</summary>
    public static bool IsPresent(MapLocationModel place) => !place.IsHidden && Of(place.ObjectType) is { } kind && (kind.While?.Invoke(place) ?? true);

    /// <summary>
    /// Whether its picture is on the map now: no ship arrives at nothing, even when its festival is over. The clear water round the port is
    /// an outpost without one.
    /// </summary>
    public static bool IsDrawn(MapLocationModel place) =>
        IsPresent(place) || GameContext.VesselsModel.HasShipUnderWayTo(place)
        || (place is { Done: true, Texture.Length: > 0 } && !place.WaitsForEvent() && Of(place.ObjectType) is { Stays: true });

    /// <summary>One of the two generations of a dialog about a place.</summary>
    public static (UIView View, UILayerType Layer) Dialog(UIView older, UIView newer) => NewFlow ? (newer, UILayerType.MiniFleet) : (older, Modal);

    /// <summary>The window in which ships are sent there; null for a place without one.</summary>
    public static (UIView View, UILayerType Layer)? WindowOf(MapLocationModel place) => Of(place.ObjectType) switch
    {
        { } kind when NewFlow && kind.NewerWindowOf(place) is { } newer => (newer, UILayerType.MiniFleet),
        { Window: { } older, Layer: { } layer } => (older, layer),
        _ => null,
    };

    private static bool NotDone(MapLocationModel place) => !place.Done;

    private UIView? NewerWindowOf(MapLocationModel place) =>
        place is SocialContractorModel social && !social.HasActiveContract(GameContext.SynchronizedTime.Timestamp) ? UIView.SocialContractorRefreshing : Window2;
}
