/*
 * Lists the slots of the hunt's shop and lists them again whenever the model reports a change. The
 * cards reach purchases, videos and stamps through one shared delegate, which also lets them close
 * this window.
 */
namespace Ostrel.Game.Windows;

/// <summary>The hunt's shop: a card for each slot.</summary>
public sealed class TreasureHuntShopController : Window<TreasureHuntShopModel>
{
    private readonly TreasureHuntShopDelegate _delegate;

    [Component] private ListControl lstItems = null!;

    public TreasureHuntShopController()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new MaterialToolbar());
        _delegate = AddTrait(new TreasureHuntShopDelegate(Close));
    }

    protected override void Begin(TreasureHuntShopModel shop)
    {
        // Must come before the rows are shown, since each card casts its context to this delegate.
        lstItems.RendererContext = _delegate;
        MapListener(shop, TreasureHuntShopModelEvent.Changed, Redraw);
    }

    protected override void Draw(TreasureHuntShopModel shop)
    {
        var items = shop.GetItems();
        View.CurrentState = items.Count == 0 ? "EMPTY" : "default";
        lstItems.Show<TreasureHuntShopItemRenderer>(items);
    }
}
