namespace Ostrel.Game.Windows;

/// <summary>The skins of one slot. A tap tries one on.</summary>
public sealed class DecorationShopController : Window<DecorationViewData>
{
    /// <summary>The bar is so much wider than its cards.</summary>
    private const int BarRim = 56;

    [Component] private IHaveText lblName = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Group grpBar = null!;

    private DecorationShopDelegate? _delegate;
    private List<DecorationSkinData> _availableSkins = [];

    /// <summary>The first skin that the player lacks and that is not limited in time; else the very first.</summary>
    public int GetFirstFreeNonSelectedItemIndex() => Math.Max(0, _availableSkins.FindIndex(DecorationShopDelegate.IsForGood));

    public DecorationSkinData? FirstFreeNonSelectedItem => _availableSkins.ElementAtOrDefault(GetFirstFreeNonSelectedItemIndex());

    public void SelectFirstFreeNonSelectedItem() => _delegate!.Select(FirstFreeNonSelectedItem!.DefId);

    public void ScrollToItem(int index) => lstItems.ScrollToItem(index);

    public DecorationShopRenderer? GetListRenderer(int index) =>
        lstItems.Rows<DecorationShopRenderer>().FirstOrDefault(row => row.Index == index);

    protected override void Begin(DecorationViewData slot)
    {
        lstItems.RendererContext = _delegate = new DecorationShopDelegate(slot);
        lblName.Text = slot.Data.NameLoc.Localized();
        MapListener(GameContext.Decorations, DecorationsModelEvent.Changed, Redraw);
    }

    protected override void Draw(DecorationViewData slot)
    {
        _availableSkins = _delegate!.GetAvailableSkins().KeepPlaces(_availableSkins, id: static skin => skin.DefId);
        grpBar.Width = lstItems.PageSize / lstItems.ItemsPerPage * Math.Min(_availableSkins.Count, lstItems.ItemsPerPage) + BarRim;
        lstItems.Show<DecorationShopRenderer>(_availableSkins);
    }

    protected override void OnClosing() => _delegate?.ReportSeenSkins();
}
