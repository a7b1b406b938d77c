namespace Ostrel.Game.Windows;

/// <summary>Over a slot that waits for a higher level of the player. Pressed, it says for which.</summary>
public sealed class DecorationRenovationLockedController : DecorationBubble
{
    [Component] private IHaveInteraction btnApply = null!;

    protected override void Begin(DecorationViewData slot) =>
        MapButtonAndSlot(btnApply, () => TextHint.ShowAt(slot.Position.Bounds, UILayerType.World, TextHint.DecorationUnlockInformation, slot.Data.PlayerLevel));
}
