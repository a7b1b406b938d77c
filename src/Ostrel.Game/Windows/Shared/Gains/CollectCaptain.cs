/*
 * Shows the picture and the bonus of the captain whom the change names, then floats their group
 * with the same way and time as the resource gains.
 */
namespace Ostrel.Game.Windows;

/// <summary>A captain who was won rises from the button that claimed him.</summary>
public sealed class CollectCaptain : FloatingPopup<CaptainChangeData>
{
    [Component] private IBaseControl grpAnim = null!;
    [Component] private Image imgCaptain = null!;

    protected override void Launch(CaptainChangeData change)
    {
        // Without a captain definition no movement starts, so the base class closes the popup at
        // once.
        if (GameContext.Definitions.GetDefinition(ObjectType.Captain, change.DefId) is not CaptainDefinition captain)
            return;
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Texture);
        new CaptainBonusView(View).Show(captain, captain.GetBonusAmount(GameContext.CaptainsModel.CptRotPlayerLevel));
        Float(grpAnim, CollectResourceAndXp.TweenOffsetY, CollectResourceAndXp.RiseTime);
    }
}
