/*
 * Shows the player's materials on two tabs, warehouse and inventory, and offers ways to more room.
 * Start maps the buttons and listeners and then selects the warehouse tab, which leads through
 * OnSelectedFilterChanged to UpdateView. UpdateView rebuilds the list and the notices around it,
 * and runs again when materials, capacity or subscription change.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the player holds: goods that need room, and things that do not.</summary>
public sealed class Storage : BaseViewController
{
    private readonly PagingButtons _paging = new();

    [Component] private Button? btnRemoveAll;
    [Component] private Button btnSubscribe = null!, btnEnlarge = null!;
    [Component] private ToggleButton btnWarehouse = null!, btnInventory = null!;
    [Component] private ListControl lstStorage = null!;
    [Component] private Label lblSubscriptionDescription = null!, lblIncreaseWarehouseNumber = null!, lblSurplus = null!;

    /// <summary>
    /// Looked up anew at each use, so it follows the city; null when there is no storage building
    /// to upgrade.
    /// </summary>
    private static BuildingModel? Upgradable => GameContext.BuildablesModel.GetUpgradable(BuildingType.Storage);

    public Storage()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_paging);
    }

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        var tabs = Own(ToggleGroup.Of(btnWarehouse, btnInventory));
        MapButton(btnRemoveAll, OnBtnRemoveAllTriggered);
        MapButton(btnSubscribe, OnBtnSubscribe);
        MapButton(btnEnlarge, OnBtnEnlarge);
        MapSignal(tabs.OnSelectedChanged, OnSelectedFilterChanged);
        // The three sources that can alter the list or the notices share one handler, which
        // rebuilds everything and does not read the cause.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, UpdateView);
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, UpdateView);
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, UpdateView);
        // Must follow the mapping of OnSelectedChanged, since nothing else in Start fills the
        // list.
        tabs.SelectedControl = btnWarehouse;
    }

    private void OnSelectedFilterChanged(ICanBeSelected? tab)
    {
        PlayFx(FxKey.UiClicked);
        View.CurrentState = tab == btnInventory ? "INVENTORY" : "default";
        // Reset before UpdateView, which reads the page and would otherwise carry the old tab's
        // page over to the new one.
        lstStorage.Page = 0;
        UpdateView(tab);
    }

    private void UpdateView(object? cause)
    {
        var isWarehouse = View.CurrentState != "INVENTORY";
        var materials = (isWarehouse ? StorageList.Warehouse : StorageList.Inventory).ToList();
        View.CurrentState = materials.Count == 0 ? "EMPTY" : "NORMAL";
        // Needs both goods to delete and a tester; the button may also be absent from the layout.
        btnRemoveAll?.Visible = materials.Count > 0 && GameContext.SessionData.IsTester;
        if (isWarehouse && materials.Count > 0)
            ShowSubscription();
        // Whoever comes because his ships have no room finds the way out here.
        if (isWarehouse && StorageRoom.IsFull && Upgradable is not null)
        {
            // Reached only with the warehouse tab open, no room left and a storage building that
            // can be upgraded, so the offer to enlarge has somewhere to lead.
            View.CurrentState = "FULL";
            View.Fill(lblSurplus, Utils.FormatNumber(StorageRoom.Surplus));
        }
        if (isWarehouse)
            new StorageBar(View).Show();
        // Remembered before the list is filled anew and put back afterwards, so an update does not
        // throw the player to another page. If the list has shrunk, page 4 with a last page of 2
        // becomes 2.
        var page = lstStorage.Page;
        // The data shown so far goes in along with the new materials, matched by id; on the first
        // call there may be none, and null is passed.
        lstStorage.Show<StorageListRenderer>(materials.KeepPlaces(lstStorage.DataProvider?.Data, id: static material => material.Id));
        lstStorage.Page = Math.Min(page, lstStorage.LastPage);
        _paging.Follow(lstStorage);
    }

    /// <summary>
    /// An active subscription shows the bonus it gives, an inactive one the bonus it would give.
    /// Inactive with a bonus below 1, there is nothing to offer and the view is left as it is.
    /// </summary>
    private void ShowSubscription()
    {
        var (subscription, now) = (GameContext.Subscription, GameContext.SynchronizedTime.Timestamp);
        var bonus = subscription.GetStorageBonus(now);
        if (subscription.IsActive(now))
        {
            View.CurrentState = "SUBSCRIPTION_ACTIVE";
            View.Fill(lblSubscriptionDescription, bonus);
        }
        else if (bonus >= 1)
        {
            View.CurrentState = "SUBSCRIPTION_AVAIL";
            View.Fill(lblIncreaseWarehouseNumber, bonus);
            // Disabled while a purchase still awaits delivery, so it cannot be ordered again
            // meanwhile.
            btnSubscribe.Enabled = !subscription.WaitingToDelivery();
        }
    }

    private void OnBtnSubscribe()
    {
        // First, so that whoever waits for the store to close knows where the player is.
        ShipShop.OpenSubscription();
        Close();
    }

    private void OnBtnEnlarge()
    {
        PlayFx(FxKey.UiClicked);
        // The windows go first, so that the city is uncovered when the signpost leads to the
        // building.
        GameContext.UI.HideWindows();
        Signpost.Lead(Upgradable!);
    }

    private void OnBtnRemoveAllTriggered()
    {
        // Asked again at the tap, although UpdateView already shows the button to testers only.
        if (GameContext.SessionData.IsTester)
            new DeleteAllPlayerMaterialsCommand().Execute();
    }
}
