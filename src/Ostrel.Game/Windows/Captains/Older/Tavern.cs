/*
 * Shows one of four pages of captains in a single list, and SetState is the way into all of them:
 * it settles the page, sets the view, the tabs and the countdown, and fills the list. Model
 * events, tabs and filters lead back to it, so a page is rebuilt from the model and not patched.
 * The cards are TavernRenderer rows, which learn page and ship from TavernContextData and ask the
 * window to leave through _signal. Assigning or unassigning a captain closes the window too.
 */
namespace Ostrel.Game.Windows;

/// <summary>The tavern that hires captains for some voyages: those on offer, those of an event, the player's own, and those for one ship.</summary>
public sealed class Tavern : Window<TavernOpenData>
{
    /// <summary>So shortly before the next rotation no video is offered for one.</summary>
    private const int LastMinute = 60;

    /// <summary>
    /// The positions match the buttons of _toggleGroupFilter in Begin, so both must be changed
    /// together. Null stands for no filter.
    /// </summary>
    private static readonly string?[] Filters =
        [null, CaptainDefinition.CapacityFlat, CaptainDefinition.CrewFlat, CaptainDefinition.MaterialProfitPct, CaptainDefinition.XpProfitPct];

    /// <summary>
    /// The order is that of the buttons in _toggleGroupTabs. ChooseCaptain is missing because it
    /// has no tab: IndexOf then gives -1, and no tab is selected.
    /// </summary>
    private static readonly string[] Tabs = [TavernState.Captains, TavernState.MyCaptains, TavernState.EventCaptains];

    /// <summary>
    /// Raised by the rows through Tell; whatever the value, the window closes.
    /// </summary>
    private readonly UISignal1<object?> _signal = new();

    [Component] private Label lblTitle = null!, lblShipName = null!, lblNoCaptains = null!, lblCountdownValue = null!;
    [Component] private Image imgShip = null!;
    [Component] private ListControl lstCaptains = null!;
    [Component] private ToggleButton btnCaptains = null!, btnMyCaptains = null!, btnEvent = null!;
    [Component] private ToggleButton btnAll = null!, btnFlat = null!, btnCrew = null!, btnMaterial = null!, btnXp = null!;
    [Component] private Group grpCountdownRibbon = null!, grpInfoCaptains = null!, grpAlertCaptains = null!, grpAlertEvent = null!;
    [Component] private IHaveText lblInfoCount = null!, lblAlertCount = null!, lblAlertEvent = null!;

    private ToggleGroup _toggleGroupTabs = null!, _toggleGroupFilter = null!;
    private string? _state;

    public Tavern()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        // The ship is passed as a function because Data is not yet there when the constructor
        // runs.
        AddTrait(new LeavesWithShip(this, () => Data?.Ship));
    }

    private static CaptainsModel Captains => GameContext.CaptainsModel;

    private static NotificationModel Badges => GameContext.NotificationModel;

    protected override void Begin(TavernOpenData data)
    {
        PlayFx(FxKey.UiOpen);
        _toggleGroupTabs = Own(ToggleGroup.Of(btnCaptains, btnMyCaptains, btnEvent));
        _toggleGroupFilter = Own(ToggleGroup.Of(btnAll, btnFlat, btnCrew, btnMaterial, btnXp));
        // Must be set before SetState, since FilterCaptains uses the index to look into Filters.
        _toggleGroupFilter.Index = 0;
        (lstCaptains.CropLastPage, lstCaptains.ControlSignal) = (true, _signal);
        lstCaptains.ControlClass = typeof(TavernRenderer);
        AddTrait(new PagingButtons()).Follow(lstCaptains);
        AddVideoReward();
        // The first page is filled before the toggle signals are mapped, so that the indices set
        // while opening run neither handler and play no click.
        SetState(data.State);

        MapSignal(_signal, _ => Leave());
        MapSignal(_toggleGroupTabs.OnSelectedIndexChanged, OnSelectedTabChanged);
        MapSignal(_toggleGroupFilter.OnSelectedIndexChanged, OnSelectedFilterChanged);
        MapListener(Captains, CaptainsModelEvent.CaptainAdded, OnCaptainAdded);
        MapListener(Captains, CaptainsModelEvent.CaptainAssigned, _ => Leave());
        MapListener(Captains, CaptainsModelEvent.CaptainUnassign, _ => Leave());
        MapListener(Captains, CaptainsModelEvent.CaptainConsumed, _ => SetState(_state));
        MapListener(Captains, CaptainsModelEvent.CaptainSold, _ => SetState(_state));
        // The model's offers can change while another page is open. RefreshIn then does nothing,
        // because SetState reads the model afresh when the player turns to that page.
        MapListener(Captains, CaptainsModelEvent.RotatedCaptainsUpdate, _ => RefreshIn(TavernState.Captains));
        MapListener(Captains, CaptainsModelEvent.RotatedSubCaptainsUpdate, _ => RefreshIn(TavernState.Captains));
        MapListener(Captains, CaptainsModelEvent.EventCaptainsUpdate, _ => RefreshIn(TavernState.EventCaptains));
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, _ => RefreshIn(TavernState.Captains));
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, RefreshOffers);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, RefreshOffers);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, RefreshOffers);
        MapListener(Badges, NotificationModelEvent.Update, _ => UpdateNotifications());
    }

    private void SetState(string? state)
    {
        // An event may end, or the page may be asked for without a ship, so both cases fall back
        // to the ordinary offers. The cases below rely on this when they use CaptainEvent and Ship
        // without a null check.
        var isGone = (state == TavernState.EventCaptains && Captains.CaptainEvent is null) || (state == TavernState.ChooseCaptain && Data.Ship is null);
        // _state is written before the tab index changes: a tab handler run by that change then
        // finds the page already current and does not call SetState again.
        _state = state = isGone ? TavernState.Captains : state;
        View.CurrentState = state switch { TavernState.ChooseCaptain => "CHOOSE", TavernState.MyCaptains => "MY_CAPTAINS", _ => "default" };
        _toggleGroupTabs.Index = Array.IndexOf(Tabs, state);
        // The event tab follows the visibility of btnCaptains, so it must be set after the view
        // state, which may hide that button.
        btnEvent.Visible = Captains.TotalEventCaptains >= 1 && btnCaptains.Visible;
        grpCountdownRibbon.Visible = state == TavernState.Captains;
        CountdownOf(lblCountdownValue).Start(Captains.NextRotationTime, style: CountdownStyle.Clock);
        switch (state)
        {
            case TavernState.Captains:
                // The subscription's captain leads the list; OfType drops him when he is null.
                Fill("SPCP006", [.. Captains.RotatedCaptains.Prepend(CaptainOfferRules.SubscriptionCaptain).OfType<CaptainDefinition>()]);
                break;
            case TavernState.EventCaptains:
                Fill(Captains.CaptainEvent!.NameLoc, [.. Captains.EventCaptains]);
                break;
            case TavernState.MyCaptains:
                // MoreCaptains closes the list, so this page has a card even when the filter
                // leaves no captain.
                Fill("SPCP007", [.. FilterCaptains(Captains.GetMyCaptains()), TavernRenderer.MoreCaptains]);
                break;
            case TavernState.ChooseCaptain:
                ChooseFor(Data.Ship!);
                break;
        }
        UpdateNotifications();
    }

    private void ChooseFor(ShipModel ship)
    {
        lblShipName.Text = ship.Definition.NameLoc.Localized();
        imgShip.Picture.ShowShip(ship.Definition);
        new ShipStats(View).Show(ship.Sailors, ship.Sailors, ship.Capacity, ship.Capacity, ship.SlotUsage);
        // The sort is stable and true comes before false when descending, so the ship's own
        // captain leads and the others keep their order.
        List<object?> usable = [.. FilterCaptains(Captains.GetMyCaptains([0, ship.ObjectId])).OrderByDescending(captain => captain == ship.Captain)];
        // Here the MoreCaptains card appears just when no captain is left to choose, unlike on the
        // page of the player's own captains.
        Fill("SPCP022", usable.Count > 0 ? usable : [TavernRenderer.MoreCaptains], ship);
    }

    private List<CaptainModel> FilterCaptains(List<CaptainModel> captains) =>
        Filters[_toggleGroupFilter.Index] is { } bonusType ? captains.FindAll(captain => captain.BonusType == bonusType) : captains;

    /// <summary>The list begins at the page of the first captain who is new to the player.</summary>
    private void Fill(string? titleCode, List<object?> captains, ShipModel? ship = null)
    {
        lblTitle.Text = titleCode.Localized();
        lblNoCaptains.Visible = captains.Count == 0;
        // The order matters: the list is emptied, then given its new context, then filled, so that
        // the new rows find the right page and ship in it.
        lstCaptains.DataProvider = null;
        lstCaptains.RendererContext = new TavernContextData(_state!, ship);
        // MoreCaptains is a plain object and never counts as new. A list for a ship starts at its
        // first page, where the ship's own captain stands.
        var firstNew = ship is null ? captains.FindIndex(static captain => captain is INotification target && Badges.HasNotification(target)) : 0;
        // Whole division gives the page: with 4 cards on a page, a first new captain at index 7
        // opens page 1, the second. FindIndex gives -1 when nobody is new, which Max turns into
        // page 0.
        lstCaptains.UpdateProviderPage(ListProvider.CreateFrom(captains), Math.Max(0, firstNew) / lstCaptains.ItemsPerPage);
    }

    private void RefreshIn(string state)
    {
        if (_state == state)
            SetState(state);
    }

    /// <summary>
    /// Level and events can change both kinds of offer, so either page is refilled. The cause is
    /// not needed, but the listeners pass one.
    /// </summary>
    private void RefreshOffers(object? cause)
    {
        if (_state is TavernState.Captains or TavernState.EventCaptains)
            SetState(_state);
    }

    /// <summary>
    /// The alert count covers event captains too, so theirs are taken off for the ordinary tab: 5
    /// alerts with 2 of the event show as 3 and 2. Without a running event nothing is taken off.
    /// </summary>
    private void UpdateNotifications()
    {
        var ofEvent = Captains.CaptainEvent is { } running ? Badges.CountEventNotifications(NotificationType.Alert, ObjectType.Captain, running.DefId) : 0;
        Badge.Show(grpAlertEvent, lblAlertEvent, btnEvent, ofEvent);
        Badge.Show(grpAlertCaptains, lblAlertCount, btnCaptains, Badges.CountNotifications(NotificationType.Alert, ObjectType.Captain) - ofEvent);
        Badge.Show(grpInfoCaptains, lblInfoCount, btnMyCaptains, Badges.CountNotifications(NotificationType.Info, ObjectType.Captain));
    }

    private void OnSelectedTabChanged(int index)
    {
        PlayFx(FxKey.UiClicked);
        // The index is -1 when no tab is selected, as on the page for a ship; it must not reach
        // Tabs.
        if (index >= 0 && Tabs[index] != _state)
            SetState(Tabs[index]);
    }

    /// <summary>
    /// Refills the current page; the new index is picked up by FilterCaptains, which the two pages
    /// of the player's own captains use.
    /// </summary>
    private void OnSelectedFilterChanged(int index)
    {
        PlayFx(FxKey.UiClicked);
        SetState(_state);
    }

    /// <summary>Whom the player hires in a tavern that he opened for a ship goes straight aboard. A reward that arrives meanwhile does not.</summary>
    private void OnCaptainAdded(CaptainsModelEvent added)
    {
        // On these pages the newcomer belongs in the list, so it is refilled and nobody is
        // assigned.
        if (_state is TavernState.ChooseCaptain or TavernState.MyCaptains)
            SetState(_state);
        else if (Data.Ship is { } ship && added.Captains is [{ SourceType: SourceType.Shop or SourceType.Subscription } captain, ..])
            new AssignCaptainCommand(captain, ship, isSwitch: ship.Captain is not null).Execute();
    }

    private void Leave()
    {
        PlayFx(FxKey.UiClose);
        Close();
    }

    /// <summary>
    /// The offer depends on the time left, so it is updated once a second. With 61 seconds to the
    /// rotation a video can still be offered, with 60 no longer.
    /// </summary>
    private void AddVideoReward()
    {
        var video = Own(new VideoOffer(
            View,
            VideoRewardPlacement.CaptainsRotation,
            static _ => new RotateCaptainsForVideoCommand().Execute(),
            static () => Captains.NextRotationTime - GameContext.SynchronizedTime.Timestamp > LastMinute));
        video.Offer(defId: 0);
        MapTrigger(video.Update, 1, repeat: true);
    }
}
