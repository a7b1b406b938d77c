using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <content>What the player has just opened may lie far away: the view goes there, so that he need not look for it.</content>
public sealed partial class MapScreenUIControl
{
    private const double LeadSeconds = 0.9;

    /// <summary>So long the words over a crossroad can be read before the view leaves it.</summary>
    private const double ReadSeconds = 1.5;

    public void ShowNewcomers()
    {
        if (Started && GameContext.MapModel.Newcomers.Count > 0)
            MapTicker(LeadToNewcomer);
    }

    private void LeadToNewcomer(double deltaTime)
    {
        if (UI.CountShownViews(UILayerType.MiniFleet.Id, UILayerType.DevariAlert.Id) > 0)
            return;
        UnmapTicker(LeadToNewcomer);
        // The pilot leads the player himself, and who looks for a place for his ship is not to be led away.
        if (GameContext.PersonalGuideControllerNew?.Active is not null || GameContext.VesselsModel.GetSendShipData() is not null)
            return;
        var nearest = GameContext.MapModel.Newcomers.Where(LocationKind.IsPresent)
            .OrderBy(Reach.IsUnreachable)
            .ThenBy(place => double.Hypot(place.IsoX - map.CameraX, place.IsoY - map.CameraY))
            .FirstOrDefault();
        GameContext.MapModel.Newcomers.Clear();
        if (nearest is not null)
            LeadTo(nearest, "SEA_NEW".Localized(nearest.NameLoc.Localized()));
    }

    private void LeadTo(MapLocationModel place, string words, double delay = 0) => map.TweenCameraToPosition(
        place.IsoX, place.IsoY, 0, LeadSeconds, delay, GQuad.EaseInOut, () => TextHint.ShowAt(new GPoint(place.IsoX, place.IsoY + place.IsoHeight / 2.0), words));
}
