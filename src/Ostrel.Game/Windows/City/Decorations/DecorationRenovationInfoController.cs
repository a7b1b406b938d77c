/*
 * Opens the renovation window for its slot from the button, the slot itself or a direct call to
 * GuideTrigger.
 */
namespace Ostrel.Game.Windows;

/// <summary>Over a slot that can be renovated.</summary>
public sealed class DecorationRenovationInfoController : DecorationBubble
{
    [Component] private Button btnRenovate = null!;

    public Button BtnRenovate => btnRenovate;

    /// <summary>
    /// Passes on the bubble's own data, and leaves the bubble open.
    /// </summary>
    public void GuideTrigger() => GameContext.UI.Show(UIView.DecorationRenovation, UILayerType.Window, Data);

    protected override void Begin(DecorationViewData slot) => MapButtonAndSlot(btnRenovate, GuideTrigger);
}
