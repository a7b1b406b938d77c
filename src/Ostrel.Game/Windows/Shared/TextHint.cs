namespace Ostrel.Game.Windows;

/// <summary>A line of text that rises from a thing and fades away.</summary>
public sealed class TextHint : BaseViewController, IKeyTarget
{
    public static readonly IReadOnlyList<string> FrustratedFisherman = ["SPPI044", "SPPI045", "SPPI046", "SPPI052", "SPPI053"];
    public const string FrustratedCaptain = "SPPI047";
    public const string ShipSailingAway = "SPPI054";
    public const string ShipBought = "SHIP_BOUGHT";
    public const string NoFreeBerth = "SHIP_FULL";
    public const string MissingMaterial = "SPPI043";
    public const string StorageFull = "SPPI049";
    public const string MissingStorage = "SPPI050";
    public const string StorageFullProduction = "SPBI037";
    public const string MissingStorageProduction = "SPBI038";
    public const string ProductionQueueFull = "SPBI035";
    public const string NewSlot = "SPBI036";
    public const string FreeSlot = "QUEUE_FREE";
    public const string ProductionRecipeStarted = "SPBI041";
    public const string ProductionRecipeUpgraded = "SPBI042";
    public const string VideoRewardBarrelCancelled = "SPPI063";
    public const string VideoRewardBarrelWatched = "SPPI062";
    public const string RuinUnlockInformation = "SPUB022";
    public const string DecorationUnlockInformation = "SPUB023";
    public const string DecorationComesLater = "DEC_LATER";
    public const string NoCargoToCollect = "SPFO019";
    public const string DockToAssignSwitchCaptain = "ADM130";
    public const string TimeLockedDestination = "SPTL071";
    public const string PlaceClosed = "SEND_CLOSED";
    public const string UnloadSubscriptionShipFirst = "SPSUB056";

    private static readonly string[] StorageAtItsLargest = ["SPBI037_2", "SPBI037_3"];

    private const int Patience = 1000;

    /// <summary>So many letters are read before the text begins to fade.</summary>
    private const int ShortText = 25;
    private const double SecondsForLetter = 0.04;

    private readonly double _shownAt = SynchronizedTime.LocalTime;

    [Component]
    private Label lblText = null!;

    /// <summary>Says one text over a place of the scene.</summary>
    public static void ShowAt(GRectangle bounds, UILayerType layer, string code, params IReadOnlyList<object?> values) =>
        GameContext.UI.Show(UIView.TextHint, layer, new TextHintData(code) { Replace = values }, bounds);

    /// <summary>Says words of its own at a point of the scene, in the place of what was said before.</summary>
    public static void ShowAt(GPoint point, string text)
    {
        GameContext.UI.HideAll(UIView.TextHint);
        GameContext.UI.Show(UIView.TextHint, UILayerType.World, new TextHintData { CustomText = text }, new GRectangle(point.X, point.Y, 0, 0));
    }

    /// <summary>A window that offered something for gems goes, because there is no need for it any more.</summary>
    public static void SayNothingToBuy(BaseViewController window) =>
        GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData("GEMS_NOTHING_LEFT"), window.ViewBounds);

    /// <summary>Says one text over a control, above the windows unless another layer is named.</summary>
    public static void ShowAt(IBaseControl control, string code, UILayerType? layer = null, params IReadOnlyList<object?> values) =>
        GameContext.UI.ShowUIViewAtControl(new TextHintData(code) { Replace = values }, control, UIView.TextHint, layer ?? UILayerType.WindowHint);

    /// <summary>Says one text below a control, and leaves in sight what is over it.</summary>
    public static void ShowBelow(IBaseControl control, string code) =>
        GameContext.UI.ShowUIViewAtControl(new TextHintData(code) { Stays = true }, control, UIView.TextHint, UILayerType.WindowHint, hangs: true);

    /// <summary>Answers a click on a grey button.</summary>
    /// <param name="reason">Empty where red numbers over it say what is missing.</param>
    public static void Explain(IBaseControl button, string reason)
    {
        if (reason.Length == 0)
            ShowBelow(button, MissingMaterial);
        else
            GameContext.UI.ShowUIViewAtControl(new TextHintData { CustomText = reason }, button, UIView.TextHint, UILayerType.WindowHint);
    }

    /// <summary>Answers a click on what the player's level does not allow yet.</summary>
    public static void ExplainLevel(IBaseControl control, int level) => Explain(control, "LOCK_LEVEL".Localized(level));

    public override void Start()
    {
        base.Start();
        Own(GameContext.UI.AddKeyTarget(this));
        // Of many taps in a row only one is answered.
        if (GameContext.UI.AllControllersFor(Id).Any(other => other != this && ((TextHint)other).HasJustSpoken(_shownAt)))
            View!.Root!.Visible = false;
    }

    /// <summary>Over a scene it is something to get rid of. Over a window, a panel or a building's menu, or when the pilot speaks, the key is meant for those.</summary>
    public bool Takes(int keyCode) => keyCode == GKeyCode.Escape && View!.Root!.Visible
        && GameContext.ScreenInteraction.MainTarget is not null && GameContext.UI.ControllerForBuildingMenu() is null && GameContext.UI.FindFrontToClose(this) is null
        && GameContext.PersonalGuideControllerNew?.Active is null;

    public void OnKey(int keyCode, bool down) => Close();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not TextHintData hint)
            return;
        lblText.Text = hint.CustomText ?? Say(hint);
        lblText.TextColor = hint.TextColor;
        // Whoever asks again reads the answer once.
        if (View!.Root!.Visible)
        {
            foreach (var earlier in GameContext.UI.AllControllersFor(Id).OfType<TextHint>().Where(other => other != this && other.lblText.Text == lblText.Text))
                earlier.Close();
        }
        // A joke wants to be read to its end.
        var longer = hint.Longer + Math.Max(0, lblText.Text!.Length - ShortText) * SecondsForLetter;
        MapTween(GameContext.UI.AnimateY(Id, longer, rises: !hint.Stays)).OnComplete(Close);
    }

    /// <summary>Many places complain of the storehouse, and all say how much is too much. Only one that can still grow is to be made bigger.</summary>
    private static string Say(TextHintData hint) =>
        hint.LocaCodes is not [StorageFull or StorageFullProduction] ? GameContext.Localization.SayAnother(hint.LocaCodes, hint.Replace)
        : GameContext.Localization.SayAnother(
            GameContext.BuildablesModel.GetUpgradable(BuildingType.Storage) is null ? StorageAtItsLargest : hint.LocaCodes, [Utils.FormatNumber(StorageRoom.Surplus)]);

    private bool HasJustSpoken(double now) => View!.Root!.Visible && now - _shownAt < Patience;
}
