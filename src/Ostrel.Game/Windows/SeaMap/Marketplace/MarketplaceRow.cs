namespace Ostrel.Game.Windows;

/// <summary>A row of one of a marketplace's lists. The window decides what is chosen, whatever a toggle thinks after a tap.</summary>
public abstract class MarketplaceRow<TItem> : Row<TItem>
{
    [Component] private Button btnMaterial = null!;

    protected SelectedMarketData MarketData => (SelectedMarketData)Context!;

    protected sealed override void Begin(TItem item)
    {
        MapButton(btnMaterial, OnBtnMaterial);
        MapSignal(MarketData.OnUpdate, Redraw);
    }

    protected override void Draw(TItem item) => (btnMaterial as ToggleButton)?.Selected = Index == MarketData.Selected;

    private void OnBtnMaterial()
    {
        Tell(Index);
        Redraw();
    }
}
