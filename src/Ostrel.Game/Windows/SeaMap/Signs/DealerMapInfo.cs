namespace Ostrel.Game.Windows;

/// <summary>A dealer who is the guest of an event shows when he opens, and then how long he stays.</summary>
public sealed class DealerMapInfo : MapLocationInfo<DealerModel>
{
    [Component] private Image imgMat1 = null!;

    protected override void Setup()
    {
        imgMat1.Picture.ShowIcon("hud_scales");
        HighlightName(EventEndTime > 0);
        OnPlace(Close, MapModelEvent.LocationsHidden);
        UpdateEndTime();
    }
}
