namespace Ostrel.Game.Windows;

/// <summary>Unloads the ships as it opens, and shows what they brought.</summary>
public sealed class MiniFleetCollectAll : Window<IReadOnlyList<ShipModel>>
{
    private bool _collected;

    public MiniFleetCollectAll() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(IReadOnlyList<ShipModel> ships)
    {
        if (_collected)
            return;
        _collected = true;
        PlayFx(FxKey.UiOpen);
        new HaulView(View).Show(ShipActions.CollectAll(ships));
    }
}
