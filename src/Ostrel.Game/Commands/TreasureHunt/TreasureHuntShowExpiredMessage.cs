namespace Ostrel.Game.Commands;

/// <summary>The hunt is over. Its windows go first: their shelves are empty now, and their buttons lead nowhere.</summary>
public sealed class TreasureHuntShowExpiredMessage : TreasureHuntCommand
{
    protected override void Act()
    {
        foreach (var window in (UIView[])[UIView.TreasureHuntPaymentConfirmation, UIView.TreasureHuntShop, UIView.TreasureHuntProgress, UIView.TreasureHuntChestMessage])
            UI.HideAll(window);
        UI.ShowView(UIView.TreasureHuntExpired, UILayerType.Popup);
    }
}
