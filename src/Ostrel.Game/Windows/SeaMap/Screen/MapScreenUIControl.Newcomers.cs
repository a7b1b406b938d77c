using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>
/// What the player has just opened may lie far away: the view goes there, so that he need not look for it. It never moves under a hand
/// that is about to click something.
/// </content>
public sealed partial class MapScreenUIControl
{
    private const double LeadSeconds = 0.9;

    /// <summary>So long the words over a crossroad can be read before the view leaves it.</summary>
    private const double ReadSeconds = 1.5;

    /// <summary>At a newcomer there is also something to look at. By then the words have nearly faded.</summary>
    private const double LookSeconds = 2.3;

    /// <summary>After so many the player wants to look round himself. The others have their marks.</summary>
    private const int MostStops = 3;

    /// <summary>From the middle, in parts of the stage. Farther out lies the main display.</summary>
    private const double Sight = 0.38;

    /// <summary>Between words and what they stand beside.</summary>
    private const int Gap = 10;

    /// <summary>Milliseconds after which a player who is still busy has other plans. He is led there when he comes the next time.</summary>
    private const int LongestWait = 15000;

    /// <summary>Whoever has just clicked waits for what comes of it, and would not understand a long silence.</summary>
    private const int RestMs = 1200;

    private RestingHand? _hand;
    private int _waitsSince;

    private static int Now => GameContext.UIFramework.UITime.ElapsedTimeInMs;

    public void ShowNewcomers()
    {
        if (!Started || GameContext.MapModel.Newcomers.Count == 0)
            return;
        _waitsSince = Now;
        MapTicker(LeadToNewcomers);
    }

    /// <summary>The signs of all places that are too small for the chosen ship go. The others may lie out of sight.</summary>
    private void LeadToPlaceFor(ShipModel ship)
    {
        var places = SendShipInfo.PlacesFor(ship);
        if (GameContext.PersonalGuideControllerNew?.Active is null && !places.Exists(IsInSight)
            && places.MinBy(place => double.Hypot(place.IsoX - map.CameraX, place.IsoY - map.CameraY)) is { } nearest)
            map.TweenCameraToPosition(nearest.IsoX, nearest.IsoY, 0, LeadSeconds, 0, GQuad.EaseInOut, null);
    }

    private bool IsInSight(MapLocationModel place) =>
        Math.Abs(place.IsoX - map.CameraX) * map.CameraZoom < Stage.StageWidth * Sight && Math.Abs(place.IsoY - map.CameraY) * map.CameraZoom < Stage.StageHeight * Sight;

    private static bool IsWindowOpen() => UI.CountShownViews(UILayerType.MiniFleet.Id, UILayerType.DevariAlert.Id) > 0;

    /// <summary>The pilot leads the player himself, and who looks for a place for his ship is not to be led away.</summary>
    private static bool MayLead() => GameContext.PersonalGuideControllerNew?.Active is null && GameContext.VesselsModel.GetSendShipData() is null;

    private void LeadToNewcomers(double deltaTime)
    {
        if (IsWindowOpen())
        {
            _waitsSince = Now;
            return;
        }
        var isStill = _hand!.IsStill;
        if (isStill || Now - _waitsSince > LongestWait)
            UnmapTicker(LeadToNewcomers);
        if (!isStill || !MayLead())
            return;
        var places = GameContext.MapModel.Newcomers.Where(LocationKind.IsPresent).Distinct().ToLookup(Reach.IsUnreachable);
        GameContext.MapModel.Newcomers.Clear();
        // One that cannot be visited yet is only shown when there is no other.
        if (places.Contains(false))
            LeadOn([.. places[false]], MostStops);
        else
            LeadOn([.. places[true]], 1);
    }

    /// <summary>From each to the next that lies nearest.</summary>
    private void LeadOn(List<MapLocationModel> places, int stops)
    {
        if (stops == 0 || places.MinBy(place => double.Hypot(place.IsoX - map.CameraX, place.IsoY - map.CameraY)) is not { } next)
            return;
        places.Remove(next);
        LeadTo(next, "SEA_NEW".Localized(next.NameLoc.Localized()), onArrival: () =>
        {
            var (x, y) = (map.CameraX, map.CameraY);
            MapTrigger(
                () =>
                {
                    // Who has found something to do here is not led away from it.
                    if ((map.CameraX, map.CameraY) != (x, y) || IsWindowOpen() || !_hand!.IsStill || !MayLead())
                        return;
                    // The words would stay in sight, far from their island.
                    UI.HideAll(UIView.TextHint);
                    LeadOn(places, stops - 1);
                },
                LookSeconds);
        });
    }

    private void LeadTo(MapLocationModel place, string words, double delay = 0, Action? onArrival = null) => map.TweenCameraToPosition(
        place.IsoX, place.IsoY, 0, LeadSeconds, delay, GQuad.EaseInOut, () =>
        {
            SayBeside(place, words);
            onArrival?.Invoke();
        });

    /// <summary>Where the words hide the least of all signs, also at the edge of the sea.</summary>
    private void SayBeside(MapLocationModel place, string words)
    {
        UI.HideAll(UIView.TextHint);
        var hint = UI.Show(UIView.TextHint, UILayerType.World, new TextHintData { CustomText = words, Stays = true }, new UIRectangle(place.IsoX, place.IsoY, 0, 0));
        if (hint?.View?.Root is not Group text)
            return;
        text.Layout?.Measure();
        var signs = UI.Views.Where(static shown => shown.Controller is MapLocationInfo)
            .Select(static shown => (shown.Target, Ink: UIService.InkOf(shown.View.Root))).Where(static sign => sign.Ink is not null).ToList();
        var own = signs.Find(sign => sign.Target == place).Ink ?? new GRectangle(text.X, text.Y, text.Width, text.Height);
        var scale = map.CameraZoom / GameContext.UIFramework.DeviceScale;
        var aside = (Math.Max(place.IsoWidth * scale, own.Width) + text.Width) / 2 + Gap;
        var below = (place.IsoHeight * scale + text.Height) / 2 + Gap;
        var above = own.Y - Gap - (text.Y + text.Height);
        var best = new GPoint[] { new(0, below), new(0, above), new(aside, 0), new(-aside, 0), new(aside, below), new(-aside, below) }.MinBy(shift =>
        {
            MoveTo(shift);
            var bounds = new GRectangle(text.X, text.Y, text.Width, text.Height);
            return signs.Sum(sign => sign.Ink!.Value.Intersects(bounds) && sign.Ink.Value.Intersect(bounds) is var hidden ? hidden.Width * hidden.Height : 0);
        });
        MoveTo(best);

        void MoveTo(GPoint shift) => UI.UpdateBounds(hint.Id, place.IsoX + shift.X / scale, place.IsoY + shift.Y / scale, 0, 0);
    }
}
