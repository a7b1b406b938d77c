namespace Ostrel.Game.UI;

/// <summary>The layers of the interface. A higher number lies above a lower one.</summary>
public sealed class UILayerType
{
    private static readonly Dictionary<int, UILayerType> Map = [];

    /// <summary>Has no views: it covers a scene that begins.</summary>
    public static readonly UILayerType Curtain = new(-1, isModal: false, onStage: true);
    public static readonly UILayerType BuildingOverlay = new(0, isModal: false, onStage: false);
    public static readonly UILayerType BeforeAlwaysOn = new(1, isModal: false, onStage: false);
    public static readonly UILayerType AlwaysOn = new(2, isModal: false, onStage: false);
    public static readonly UILayerType World = new(3, isModal: false, onStage: false);
    public static readonly UILayerType World2 = new(4, isModal: false, onStage: false);
    public static readonly UILayerType World3 = new(5, isModal: false, onStage: false);
    public static readonly UILayerType MainHud = new(8, isModal: false, onStage: true);
    public static readonly UILayerType LastWorldLayer = new(10, isModal: false, onStage: true);
    public static readonly UILayerType BuildingMenuLayer = new(11, isModal: false, onStage: false);
    public static readonly UILayerType BuildingMenuHint = new(12, isModal: false, onStage: true);
    public static readonly UILayerType MiniFleet = new(13, isModal: true, onStage: true, "0x99000000");

    /// <summary>What lies here or above counts as an open window.</summary>
    public static readonly UILayerType Window = new(14, isModal: true, onStage: true);
    public static readonly UILayerType Window2 = new(15, isModal: true, onStage: true);
    public static readonly UILayerType Window3 = new(16, isModal: true, onStage: true);
    public static readonly UILayerType AnimatedChest = new(17, isModal: true, onStage: true, "0xBB000000");
    public static readonly UILayerType DevariWindow = new(18, isModal: true, onStage: true);
    public static readonly UILayerType WindowHint = new(19, isModal: false, onStage: true);
    public static readonly UILayerType Popup = new(20, isModal: true, onStage: true);
    public static readonly UILayerType News = new(21, isModal: true, onStage: true);
    public static readonly UILayerType ProductPurchase = new(22, isModal: true, onStage: true);
    public static readonly UILayerType PaymentAlert = new(23, isModal: true, onStage: true);
    public static readonly UILayerType RateBox = new(24, isModal: true, onStage: true);
    public static readonly UILayerType LevelUp = new(25, isModal: true, onStage: true);
    public static readonly UILayerType Alert = new(26, isModal: true, onStage: true);
    public static readonly UILayerType DevariAlert = new(27, isModal: true, onStage: true);
    public static readonly UILayerType PersonalGuide = new(98, isModal: false, onStage: true);

    /// <summary>Shares its place with the tooltips that controls show by themselves.</summary>
    public static readonly UILayerType TooltipLayer = new(99, isModal: false, onStage: true);
    public static readonly UILayerType DevariTooltipLayer = new(100, isModal: false, onStage: true);
    public static readonly UILayerType MaxLayer = new(int.MaxValue, isModal: true, onStage: true);

    private UILayerType(int id, bool isModal, bool onStage, string modalColor = "0x66000000")
    {
        Id = id;
        IsModal = isModal;
        OnStage = onStage;
        ModalColor = modalColor;
        Map[id] = this;
    }

    public int Id { get; }

    /// <summary>A shade lies behind the views, and nothing below gets the pointer.</summary>
    public bool IsModal { get; }

    /// <summary>The views stand on the stage; otherwise they follow places of the scene.</summary>
    public bool OnStage { get; }

    /// <summary>Alpha, red, green and blue of the shade.</summary>
    public string ModalColor { get; }

    public static UILayerType? GetById(int id) => Map.GetValueOrDefault(id);
}
