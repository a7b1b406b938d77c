/*
 * Runs the ship shop as one window that changes between lists and detail pages by its state.
 * Opening a ship stores the present state and the page to show, and Load then fills the detail
 * list from them. The back button turns the detail page into a page of the list and returns to the
 * stored state. Reload passes through the list as well, because the offers can change while one of
 * them is open.
 */
namespace Ostrel.Game.Windows;

/// <summary>The classic ship shop: details are pages inside it, one for each ship of the list they were opened from.</summary>
public sealed class ShopShips : ShipShopWindow
{
    [Component] private ListControl lstShopShipsDetails = null!;
    [Component] private Button btnBack = null!;

    /// <summary>The list that the details were opened from.</summary>
    private string _prevState = ShopShipsState.Ships;
    private int _detailsPage;

    public ListControl LstShopShipsDetails => lstShopShipsDetails;

    public bool RenderingDetails => State is ShopShipsState.ShipDetail or ShopShipsState.EventShipDetail or ShopShipsState.MyShipDetail;

    protected override UIView OfferItem => UIView.ShopShipRenderer;

    protected override UIView OwnedItem => UIView.ShopMyShipRenderer;

    protected override ListControl ShownList => RenderingDetails ? lstShopShipsDetails : base.ShownList;

    public override void Start()
    {
        base.Start();
        MapWayBack(btnBack, OnBtnBack);
        lstShopShipsDetails.SnapToPage = true;
        // A page is as wide as the list itself, so that snapping comes to rest on whole pages.
        lstShopShipsDetails.PageWidth = (int)lstShopShipsDetails.Width;
        lstShopShipsDetails.RendererContext = new UIRectangle(0, 0, lstShopShipsDetails.Width, lstShopShipsDetails.Height);
    }

    protected override void Load(string state, bool pageFocus)
    {
        // Must be asked before RenderingDetails, which is true for this state too; the player's
        // own ships need another source and another renderer.
        if (state == ShopShipsState.MyShipDetail)
        {
            Fill<ShopMyShipDetail>(lstShopShipsDetails, UIView.ShopMyShipDetail, Ships, _detailsPage);
        }
        else if (RenderingDetails)
        {
            Fill<ShopShipDetail>(lstShopShipsDetails, UIView.ShopShipDetail, Offers, _detailsPage);
        }
        else
        {
            // Drops the detail pages while a list is shown.
            lstShopShipsDetails.DataProvider = null;
            base.Load(state, pageFocus);
        }
    }

    /// <summary>The details stay with their ship, or lead back to the list when that is gone.</summary>
    protected override void Reload()
    {
        // These pages show ships of the fleet, so their page number must not be used as an index
        // into Offers.
        if (State == ShopShipsState.MyShipDetail)
            return;
        // Page 3 with one item to a page is offer 3. It is read before the state changes and the
        // offers are reloaded, since afterwards the same index may mean another ship.
        var shown = RenderingDetails ? Offers[lstShopShipsDetails.Page * lstShopShipsDetails.ItemsPerPage] : null;
        if (shown is not null)
            SetState(_prevState);
        base.Reload();
        // Looks the ship up by DefId, because its place may have moved, say from 3 to 2. If it is
        // gone, FindIndex gives -1 and the list stays.
        if (shown is not null && Offers.ToList().FindIndex(offer => offer.DefId == shown.DefId) is >= 0 and var index)
            Open(Offers[index], index);
    }

    /// <summary>
    /// Capacity per slot comes first: 300 in two slots counts as 150 and beats 140 in one. The cast
    /// keeps the fraction, and Max prevents a division by zero.
    /// </summary>
    protected override IEnumerable<ShipModel> Order(IOrderedEnumerable<ShipModel> ships) => ships
        .ThenByDescending(static ship => (double)ship.Capacity / Math.Max(1, ship.SlotUsage))
        .ThenByDescending(static ship => ship.Sailors)
        .ThenBy(static ship => ship.DefId);

    protected override void Open(ShipDTO offer, int index) =>
        OpenDetails(State == ShopShipsState.EventShips ? ShopShipsState.EventShipDetail : ShopShipsState.ShipDetail, index);

    protected override void Open(ShipModel ship, int index) => OpenDetails(ShopShipsState.MyShipDetail, index);

    /// <summary>
    /// State is stored before SetState replaces it, or the way back would lead to the details
    /// again.
    /// </summary>
    private void OpenDetails(string state, int index)
    {
        (_prevState, _detailsPage) = (State!, index / lstShopShipsDetails.ItemsPerPage);
        SetState(state);
    }

    private void OnBtnBack()
    {
        PlayFx(FxKey.UiClicked);
        if (!RenderingDetails)
            return;
        var list = _prevState == ShopShipsState.MyShips ? LstMyShips : LstShopShips;
        // Detail 10, at one to a page, lies on page 10 / 4 = 2 of a list with four to a page. For
        // NewShips the page is left as it was.
        if (_prevState != ShopShipsState.NewShips)
            MainPage = lstShopShipsDetails.Page * lstShopShipsDetails.ItemsPerPage / list.ItemsPerPage;
        SetState(_prevState);
    }
}
