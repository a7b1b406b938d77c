using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>What the player has just opened may lie far away: the view goes there once.</content>
public sealed partial class MapScreenUIControl
{
    private const double GlideSeconds = 0.9;

    private MapLocationModel? _opened;

    /// <summary>Of several the nearest that he can visit.</summary>
    public void ShowOpened(IEnumerable<IInteractable> places)
    {
        var nearest = places.OfType<MapLocationModel>().Where(LocationKind.IsPresent)
            .OrderBy(Reach.IsUnreachable)
            .ThenBy(place => double.Hypot(place.IsoX - map.CameraX, place.IsoY - map.CameraY))
            .FirstOrDefault();
        if (!Started || nearest is null)
            return;
        _opened = nearest;
        MapTicker(LeadToOpened);
    }

    /// <summary>The window in which he opened it still lies over the sea, and often his reward after it.</summary>
    private void LeadToOpened(double deltaTime)
    {
        if (UI.IsSomethingCoveringScreen())
            return;
        UnmapTicker(LeadToOpened);
        // The pilot leads him himself.
        if (GameContext.PersonalGuideControllerNew?.Active is not null)
            return;
        var place = _opened!;
        map.TweenCameraToPosition(place.IsoX, place.IsoY, 0, GlideSeconds, easing: GQuad.EaseInOut, onComplete: () => UI.Show(
            UIView.TextHint,
            UILayerType.World,
            new TextHintData { CustomText = "SEA_NEW".Localized(place.NameLoc.Localized()), Stays = true },
            new UIRectangle(place.IsoX, place.IsoY + place.IsoHeight / 2, 0, 0)));
    }
}
