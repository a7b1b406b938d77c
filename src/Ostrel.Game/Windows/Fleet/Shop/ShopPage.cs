/*
 * Gives the detail pages of the classic shop their size, their closing sound and the subscribe
 * button. A subclass that overrides Begin has to call the base, or that button stays without a
 * handler.
 */
namespace Ostrel.Game.Windows;

/// <summary>A page of the classic shop's details. It fills its list.</summary>
public abstract class ShopPage<TItem> : Row<TItem>
{
    [Component] private Button btnSubscribe = null!;

    public override void SetContext(object? context)
    {
        base.SetContext(context);
        if (context is UIRectangle area && View?.Root is { } root)
            (root.Width, root.Height) = (area.Width, area.Height);
    }

    public override void Destroy() => PlayFx(FxKey.UiClose);

    protected override void Begin(TItem item) => MapButton(btnSubscribe, OnBtnSubscribe);

    /// <summary>
    /// Null is not a row, so the window takes it as the wish to close.
    /// </summary>
    protected void CloseShop() => Tell(null);

    private void OnBtnSubscribe()
    {
        CloseShop();
        PlayFx(FxKey.UiClicked);
        ShipShop.OpenSubscription();
    }
}
