/*
 * Runs the hunt's part of the HUD, both the button that leads in and the display once there. Start
 * wires the buttons and listeners and draws for the first time; after that, model changes and a
 * clock of one second end in Tick. Tick works out the hunt's state, has ShowEntry redraw only when
 * that has changed, and then sets the alerts and the centre button. OnChanged writes the counts of
 * materials and SetupMaterialIcons their pictures. Two fields last from tick to tick: what was
 * shown, and the screen whose camera is followed.
 */
namespace Ostrel.Game.Windows;

/// <summary>The button that leads to the treasure hunt, and the display in the lagoon: its stock, quests, shop and the way home.</summary>
public sealed class TreasureHuntHUDControl : HudTrait
{
    /// <summary>
    /// Endings of the view names, as in imgOne, tipOne and lblOne. The index is also the place in
    /// Hunt.UiMaterialIds, so that list must have an entry for each name here.
    /// </summary>
    private static readonly string[] SlotNames = ["One", "Two", "Three", "Four", "Five"];

    /// <summary>By the highest place that has a material.</summary>
    private static readonly string[] MaterialStates =
    [
        "TREASURE_HUNT_NO_MATERIALS", "TREASURE_HUNT_ONE_MATERIAL", "TREASURE_HUNT_TWO_MATERIALS",
        "TREASURE_HUNT_THREE_MATERIALS", "TREASURE_HUNT_FOUR_MATERIALS", "TREASURE_HUNT_FIVE_MATERIALS",
    ];

    [Component] private Button btnTreasureHunt = null!, btnHomeTreasureHunt = null!, btnCenterTreasureHunt = null!, btnShopTreasureHunt = null!;
    [Component] private Button btnTreasureHuntProgressInfo = null!, btnThGems = null!;
    [Component] private Button? btnThGemCounter;
    [Component] private IBaseControl grpAlertTreasureHunt = null!, grpAlertShopTreasureHunt = null!, grpAlertTreasureHuntProgressInfo = null!;
    [Component] private IHaveText lblTreasureHuntInfo = null!, lblTreasureHuntTime = null!, lblTreasureHuntName = null!, lblThGem = null!;
    [Component] private Group tutorialFuel = null!;

    /// <summary>
    /// The screen whose camera signal is mapped already. Without it Tick would map the same signal
    /// again every second.
    /// </summary>
    private ITreasureHuntScreen? _followed;

    /// <summary>What the button shows; hidden while the hunt is off. The clock looks every second, and must not write what is there.</summary>
    private (TileMapState State, bool IsLoading, int MapDefId)? _shown;

    public Button TutorialShopButton => btnShopTreasureHunt;

    public Group TutorialFuelPoint => tutorialFuel;

    public Image? TutorialFuelIcon => View.Find<Image>("imgOne");

    /// <summary>
    /// A hidden shop button gives no alert, whatever the shop has to tell.
    /// </summary>
    public bool ShowTreasureHuntHudAlert => btnShopTreasureHunt.Visible && Shop.HasNotification;

    public bool ShowTreasureHuntQuestAlert => btnTreasureHuntProgressInfo.Visible && Quests.HasQuestNotification;

    private static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    private static TreasureHuntQuests Quests => GameContext.TreasureHuntQuests;

    private static TreasureHuntShopModel Shop => GameContext.TreasureHuntShop;

    public override void Start()
    {
        base.Start();
        MapButton(btnTreasureHunt, static () => new TreasureHuntOpen().Execute());
        MapButton(btnTreasureHuntProgressInfo, static () => new TreasureHuntOpenQuests().Execute());
        MapButton(btnHomeTreasureHunt, static () => new TreasureHuntLeave().Execute());
        MapButton(btnShopTreasureHunt, static () => new TreasureHuntOpenShop().Execute());
        // The ship's position is read at the press, not when the button is mapped. Without a
        // screen the press does nothing.
        MapButton(btnCenterTreasureHunt, static () => GameContext.TreasureHuntScreen?.CenterCameraToPosition(Hunt.LastShipPosition.X, Hunt.LastShipPosition.Y));
        btnThGems.Visible = GameContext.PaymentService.HasStore;
        foreach (var button in (Button?[])[btnThGems, btnThGemCounter])
            MapButton(button, static () => GameContext.PaymentService.BuyGemsWindow());
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, OnChanged);
        MapListener(Hunt, TreasureHuntModelEvent.Changed, OnChanged);
        MapListener(Shop, TreasureHuntShopModelEvent.Changed, OnChanged);
        MapListener(Hunt, TreasureHuntModelEvent.Initialized, _ => SetupMaterialIcons());
        MapListener(Quests, TreasureHuntQuestEvent.QuestUpdated, _ => Tick());
        // Time alone moves the hunt from waiting to running and on to cooldown, and no listener
        // here hears of that, so the state is worked out anew each second.
        MapTrigger(Tick, 1, repeat: true);
        SetupMaterialIcons();
        OnChanged(null);
    }

    /// <summary>
    /// Brings the display up to date at once instead of at the next second.
    /// </summary>
    public override void StateChanged() => Tick();

    private static string GetMatAmount(int materialId) => Utils.FormatNumber(GameContext.MaterialModel.GetAmount(materialId));

    private void SetupMaterialIcons()
    {
        var places = 0;
        for (var i = 0; i < SlotNames.Length; i++)
        {
            // Passes over an empty place, whose id is 0, and otherwise names the id materialId.
            if (Hunt.UiMaterialIds[i] is not (not 0 and var materialId))
                continue;
            View.Find<Image>("img" + SlotNames[i])?.Picture.ShowMaterial(materialId);
            View.Find<TextNestedView>("tip" + SlotNames[i])?.Text = GameContext.MaterialModel.GetPlayerMaterial(materialId)?.DescLoc.Localized() ?? "";
            places = i + 1;
        }
        // The last filled place counts, not the number of filled ones: ids 7, 0, 9, 0, 0 leave
        // places at 3 and choose the state for three materials. With no material it stays 0, the
        // first state.
        View.CurrentState = MaterialStates[places];
    }

    private void OnChanged(ContextEvent? cause)
    {
        // Until the hunt is initialized the counts stay as they are, but Tick must still run to
        // show or hide the button.
        if (Hunt.Initialized)
        {
            for (var i = 0; i < SlotNames.Length; i++)
                View.Find<IHaveText>("lbl" + SlotNames[i])?.Text = GetMatAmount(Hunt.UiMaterialIds[i]);
            lblThGem.Text = GetMatAmount(Material.Gem);
        }
        Tick();
    }

    private void Tick()
    {
        var screen = GameContext.TreasureHuntScreen;
        // No screen, or a hunt that is not enabled, counts as hidden, and the model is then not
        // asked.
        var state = screen is not null && TreasureHuntWatcher.EvaluateEnabled() ? Hunt.CalculateState(GameContext.SynchronizedTime.Timestamp) : TileMapState.Hidden;
        var entry = (State: state, IsLoading: screen is { IsLoading: true }, MapDefId: Hunt.CurrentMapDefId);
        // Nothing has been shown at first, so the first tick draws. The map's id is compared too,
        // because a new map can bring another name while the state stays the same.
        if (_shown != entry)
            ShowEntry(state, entry.IsLoading);
        _shown = entry;
        // News of quests counts in any state in which the button shows, the shop's only while the
        // hunt runs, and spare supplies only in cooldown.
        grpAlertTreasureHunt.Visible = btnTreasureHunt.Visible && (Quests.HasQuestNotification
            || (state == TileMapState.Running && Shop.HasNotification) || (state == TileMapState.Cooldown && Hunt.SpareSupplies.Any()));
        grpAlertShopTreasureHunt.Visible = ShowTreasureHuntHudAlert;
        grpAlertTreasureHuntProgressInfo.Visible = ShowTreasureHuntQuestAlert;
        // When the screen goes, _followed keeps the old one, and its IsRendered then decides about
        // the centre button.
        if (screen is not null && screen != _followed)
            MapSignal((_followed = screen).OnCameraUpdate, OnCameraChanged);
        // The zeros are not read. The call is needed because the ship can move while the camera
        // stands still.
        OnCameraChanged(0, 0, 0);
    }

    private void ShowEntry(TileMapState state, bool isLoading)
    {
        View.SetSwitch("TREASURE_HUNT", state != TileMapState.Hidden);
        var countdown = CountdownOf(lblTreasureHuntTime);
        // Stopped before the early return, so that no clock runs on for a hidden hunt.
        countdown.Stop();
        if (state == TileMapState.Hidden)
            return;
        View.CurrentState = isLoading ? "TREASURE_HUNT_LOADING" : "TREASURE_HUNT_LOADED";
        View.SetSwitch("TREASURE_HUNT_TIME", state != TileMapState.Cooldown);
        lblTreasureHuntName.Text = Hunt.NameLoc.Localized();
        // Waiting counts down to the start and running to the end, so both need a time window.
        // Cooldown has no time to count to, and its null clears the label below.
        var (info, until) = state switch
        {
            TileMapState.Waiting => ("SPRG011", Hunt.TimeWindow!.StartTime),
            TileMapState.Running => ("SPRG010", Hunt.TimeWindow!.EndTime),
            _ => ("SPRG024", (int?)null),
        };
        lblTreasureHuntInfo.Text = info.Localized();
        if (until is { } time)
            countdown.Start(time, style: CountdownStyle.Clock);
        else
            lblTreasureHuntTime.Text = "";
    }

    private void OnCameraChanged(double x, double y, double scale) =>
        btnCenterTreasureHunt.Visible = _followed is { IsRendered: true } && !IsShipInSight(_followed);

    /// <summary>With every way that it can go: who sees only the arrow that leads back would take the others for shut.</summary>
    private bool IsShipInSight(ITreasureHuntScreen lagoon)
    {
        var (x, y) = Hunt.LastShipPosition;
        // For a ship at 4, 7 the tiles 3, 7 and 5, 7 and 4, 6 and 4, 8 are looked at. One that can
        // be sailed to but lies off camera or under the HUD is enough for false, and the centre
        // button appears.
        return lagoon.IsPositionInsideCamera(x, y) && IsShutOrInSight(x - 1, y) && IsShutOrInSight(x + 1, y) && IsShutOrInSight(x, y - 1) && IsShutOrInSight(x, y + 1);

        bool IsShutOrInSight(int tileX, int tileY) =>
            !Hunt.CanNavigateToTileAt(tileX, tileY) || (lagoon.IsPositionInsideCamera(tileX, tileY) && !IsUnderButton(lagoon.GetStagePosition(tileX, tileY)));
    }

    private bool IsUnderButton(GPoint point) => GameContext.UIFramework.HitTest(View.Root!, point.X, point.Y);
}
