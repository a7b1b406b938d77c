namespace Ostrel.Game.Windows;

/// <summary>The hunt has ended under the player's keel. However it closes, it takes him home.</summary>
public sealed class TreasureHuntExpiredMessageController : BaseViewController
{
    [Component] private IHaveInteraction btnConfirm = null!;

    public TreasureHuntExpiredMessageController() => AddTrait(KeyboardTrait.CloseStatic());

    public override void Start()
    {
        base.Start();
        MapButton(btnConfirm, Close);
    }

    protected override void OnClosing() => new TreasureHuntLeave().Execute();
}
