/*
 * Links the sign of an outpost to the fog on the map. Entering the button thins the fog at once,
 * while IsOver, which also follows the pointer on the place itself, waits for the pointer to rest.
 * Confirming the outpost closes the sign, and other updates redraw it.
 */
namespace Ostrel.Game.Windows;

/// <summary>Under the pointer the clouds that the outpost would clear grow thin.</summary>
public sealed class OutpostMapInfo : MapLocationInfo<OutpostModel>
{
    private const double ThinFog = 0.7;
    private const double FadeTime = 0.3;

    private bool _fogIsThin;

    protected override bool IsFinished => Place.Progress >= Place.GoalProgress;

    protected override bool HidesFromSmallShips => false;

    protected override void Setup()
    {
        MapSignal(BtnInteraction.OnMouseOver, () => ThinOut(true));
        MapSignal(BtnInteraction.OnMouseOut, () => ThinOut(false));
        MapListener(GameContext.OutpostsModel, OutpostsModelEvent.OutpostConfirmed, changed => IfNamed(changed, Close));
        MapListener(GameContext.OutpostsModel, OutpostsModelEvent.OutpostUpdated, changed => IfNamed(changed, Update));
        FollowHoverOfPlace();
        UpdateEndTime();
    }

    /// <summary>
    /// A sign that closes under the pointer may get no mouse-out, and the fog would stay thin.
    /// </summary>
    protected override void OnClosing() => ThinOut(false);

    private void ThinOut(bool thin)
    {
        // Asking for the present state starts no new fade, so closing a sign that was never
        // hovered leaves the fog alone.
        if (_fogIsThin == thin)
            return;
        _fogIsThin = thin;
        GameContext.MapScreen?.TweenFogAlpha(Place, thin ? ThinFog : 1, FadeTime);
    }

    private void IfNamed(OutpostsModelEvent changed, Action react)
    {
        if (changed.Outposts.Any(outpost => outpost.DefId == Place.DefId))
            react();
    }
}
