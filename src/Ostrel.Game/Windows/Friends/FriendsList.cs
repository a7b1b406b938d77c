/*
 * Ranks the player and his neighbours in one sorted list per tab and shows one of them at a time.
 * SetView ties buttons to tab keys and prepares the list control; Start maps the listeners,
 * settles whether the global contract tab is available and asks for the friends. When they are
 * loaded, OnFriendsLoaded builds the lists in _tabs and SetFriendsData shows the first. After
 * that, clicks and the end of the global contracts go through SetFriendsData too, which keeps
 * Filter, the buttons, the list and its rows in step. Subclasses can change what happens on
 * loading and how the height follows the number of entries.
 */
namespace Ostrel.Game.Windows;

/// <summary>A side panel that ranks the player among his neighbours, by one figure on each tab.</summary>
public class FriendsList : BaseViewController
{
    /// <summary>The keys of the tabs are also the states of the rows.</summary>
    public const string XpFilter = "default", ShipsFilter = "SHIPS", CoinsFilter = "COINS", GlobalContractFilter = "GLOBAL_CONTRACT";

    /// <summary>The id of the player's own entry.</summary>
    public const string Me = "ME";

    private const string GlobalContractor = "GLOBAL_CONTRACTOR";
    private const int GlobalContractsLevel = 20;

    /// <summary>What the panel has below its list, and between itself and the lower edge of the stage.</summary>
    private const int RoomBelow = 36;

    /// <summary>Of the large button in the corner, of which the panel hides all or nothing.</summary>
    private const int CornerHeight = 210;

    /// <summary>
    /// Holds the global contract button only where the view has one, so code that goes through the
    /// tabs must not expect that key.
    /// </summary>
    private readonly Dictionary<string, ToggleButton> _filter2Button = [];
    private readonly Dictionary<string, List<FriendVO>> _tabs = [];
    /// <summary>
    /// Carries the key of the new tab to the rows, which redraw on it.
    /// </summary>
    private readonly UISignal1<object?> _listSignal = new();
    private double _defaultListHeight;

    [Component] private ToggleButton btnLevel = null!, btnShips = null!, btnCoins = null!;
    [Component] private ToggleButton? btnGlobalContract;
    [Component] private ListControl lstFriends = null!;
    [Component] private UIGroup grpRoot = null!;

    public FriendsList()
    {
        AddTrait(new HideOnWindowOpened());
        AddTrait(new InvisibleOnBuilder());
        AddTrait(KeyboardTrait.CloseStatic());
    }

    /// <summary>The key of the tab that is shown; none before the list has come.</summary>
    public string? Filter { get; private set; }

    protected ListControl List => lstFriends;

    /// <summary>
    /// Height of one row as a fraction; the cast keeps an integer division from cutting it off.
    /// </summary>
    protected double RowHeight => (double)lstFriends.PageHeight / lstFriends.ItemsPerPage;

    public override void SetView(IView view, UIView viewId)
    {
        base.SetView(view, viewId);
        _filter2Button[XpFilter] = btnLevel;
        _filter2Button[ShipsFilter] = btnShips;
        _filter2Button[CoinsFilter] = btnCoins;
        if (btnGlobalContract is not null)
            _filter2Button[GlobalContractFilter] = btnGlobalContract;
        lstFriends.RendererContext = this;
        lstFriends.ControlSignal = _listSignal;
        lstFriends.DragEnabled = true;
        // The height from the layout has to be kept before the first resize overwrites it, because
        // full lists return to it.
        _defaultListHeight = lstFriends.Height;
        FitToStage();
    }

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        View.CurrentState = "LOADING";
        foreach (var (key, button) in _filter2Button)
            MapSignal(button.OnSelected, selected => OnTabSelected(key, selected));
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, UpdateGlobalContracts);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, UpdateGlobalContracts);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, UpdateGlobalContracts);
        MapListener(GameContext.FriendsModel, FriendsModelEvent.Loaded, _ => OnFriendsLoaded());
        MapSignal(GameContext.NativeStage.OnResize, (_, _) => FitToStage());
        // First: a fresh list comes at once, and this state chooses its first tab.
        UpdateGlobalContracts(null);
        GameContext.FriendsModel.LoadFriends();
        MapTween(GameContext.UI.AnimateLeftOpenSlide(Id));
    }

    /// <summary>
    /// Builds the lists again from the loaded friends, with the player's own entry in each of them.
    /// The panel opens on the global contracts if UpdateGlobalContracts has switched them on,
    /// otherwise on the levels.
    /// </summary>
    protected virtual void OnFriendsLoaded()
    {
        View.CurrentState = "LOADED";
        var friends = GameContext.FriendsModel.Friends;
        var me = FriendVO.FromPlayer(Me, GameContext.PlayerModel);
        Rank(XpFilter, friends, FriendsModel.SortByLevel);
        Rank(ShipsFilter, friends, FriendsModel.SortByShips);
        Rank(CoinsFilter, friends, FriendsModel.SortByCoins);
        // Neighbours without global contracts are left out, but the player is added afterwards and
        // so is listed even with none.
        Rank(GlobalContractFilter, friends.Where(static friend => friend.GlobalContracts != 0), FriendsModel.SortByGlobalContracts);
        SetFriendsData(View.IsCurrentState(GlobalContractor + "_ON") ? GlobalContractFilter : XpFilter);

        void Rank(string key, IEnumerable<FriendVO> others, Comparison<FriendVO> order) =>
            _tabs[key] = [.. others.Append(me).Order(Comparer<FriendVO>.Create(order))];
    }

    /// <summary>A list that does not fill its page makes the panel shorter.</summary>
    protected virtual void ResizeData(int entries) =>
        SetListHeight(entries < lstFriends.ItemsPerPage ? entries * Math.Floor(RowHeight) : _defaultListHeight);

    /// <summary>
    /// Sets the list's height and makes the panel end with the list, unless that end would reach
    /// into the corner button; then the panel goes down to its lowest edge. On a stage 800 high
    /// with the panel at 100, the lowest edge is 800 - 100 - 36 = 664 and the limit 664 - 210 =
    /// 454: a list ending at 400 gives 400, one ending at 500 gives 664.
    /// </summary>
    protected void SetListHeight(double height)
    {
        lstFriends.Height = height;
        var (end, lowest) = (lstFriends.Y + height, GameContext.UIFramework.StageArea.Height - grpRoot.Y - RoomBelow);
        grpRoot.Height = end > lowest - CornerHeight ? lowest : end;
    }

    private void FitToStage()
    {
        View.Root!.Height = GameContext.UIFramework.StageArea.Height - View.Root.Y;
        // Before the first list is shown there are no entries to measure; SetFriendsData does the
        // sizing then.
        if (lstFriends.DataProvider is { } shown)
            ResizeData(shown.Length);
    }

    private void UpdateGlobalContracts(object? cause)
    {
        // Needs level 20 or more and at least one contractor whose event is active; an event id of
        // 0 does not count.
        var isRunning = GameContext.PlayerModel.Level >= GlobalContractsLevel
            && GameContext.GlobalContractorsModel.GetContractors().Exists(static place => place.EventId != 0 && GameContext.EventsModel.IsActive(place.EventId));
        View.SetSwitch(GlobalContractor, isRunning);
        // The figures go with their tab.
        if (!isRunning && Filter == GlobalContractFilter)
            SetFriendsData(XpFilter);
    }

    /// <summary>
    /// Reacts only to a change that the player made. SetFriendsData sets Filter before it touches
    /// the buttons, so signals from its own changes match neither branch.
    /// </summary>
    private void OnTabSelected(string key, bool selected)
    {
        if (selected && key != Filter)
        {
            PlayFx(FxKey.UiClicked);
            SetFriendsData(key);
        }
        else if (!selected && key == Filter)
        {
            PlayFx(FxKey.UiClicked);
            // A click on the open tab would switch its button off; it is switched on again, since
            // one tab has to stay chosen.
            _filter2Button[key].Selected = true;
        }
    }

    private void SetFriendsData(string key)
    {
        Filter = key;
        foreach (var (tab, button) in _filter2Button)
            button.Selected = tab == key;
        // A tab chosen before the friends have come only marks its button; there is no list to
        // show yet.
        if (!_tabs.TryGetValue(key, out var ranked))
            return;
        lstFriends.Page = 0;
        lstFriends.Show<FriendListRenderer>(ranked);
        ResizeData(ranked.Count);
        // Opens the page with the player on it: index 17 with 5 rows a page gives page 3, counted
        // from 0. This comes after Show and ResizeData, so that it applies to the new entries.
        lstFriends.Page = ranked.FindIndex(static friend => friend.Id == Me) / lstFriends.ItemsPerPage;
        // Rows that are already on show need the signal to change their figure; Filter is set by
        // now, and they read it when they redraw.
        _listSignal.Dispatch(key);
    }
}
