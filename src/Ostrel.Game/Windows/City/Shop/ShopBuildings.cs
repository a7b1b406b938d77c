namespace Ostrel.Game.Windows;

/// <summary>The buildings that the player may add to his city. Choosing one leads to its placement, and that to the payment.</summary>
public sealed class ShopBuildings : BaseViewController
{
    private readonly UISignal1<object?> _signal = new();

    [Component] private ListControl lstShopBuildings = null!;

    public ShopBuildings()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new MaterialToolbar());
    }

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        MapSignal(_signal, _ => Close());
        lstShopBuildings.ControlSignal = _signal;
        lstShopBuildings.Show<ShopBuildingRenderer>(DTOUtil.GetBuildingDTO());
        AddTrait(new PagingButtons()).Follow(lstShopBuildings);
    }
}
