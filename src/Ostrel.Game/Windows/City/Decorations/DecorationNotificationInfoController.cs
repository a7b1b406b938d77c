namespace Ostrel.Game.Windows;

/// <summary>Over a slot that has skins which the player has not seen.</summary>
public sealed class DecorationNotificationInfoController : DecorationBubble
{
    [Component] private IHaveInteraction grpRoot = null!;

    protected override void Begin(DecorationViewData slot) => MapButton(grpRoot, () => new DecorationOpenPreviewCommand(slot.Key).Execute());
}
