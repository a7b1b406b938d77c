namespace Ostrel.Game.Windows;

/// <summary>Follows a place that a tester moves, and shows the corner that he would write into its definition.</summary>
public sealed class MapEditorLocationMapInfo : MapLocationInfo
{
    protected override void Setup()
    {
        LblText.Visible = false;
        OnPlace(Close, MapModelEvent.LocationsRemoved);
        MapTicker(UpdateBounds);
    }

    private void UpdateBounds(double deltaTime)
    {
        LblTime?.Text = $"{(int)NumberUtils.Round(Data.IsoX - Data.IsoWidth * 0.5)} {(int)NumberUtils.Round(Data.IsoY - Data.IsoHeight * 0.5)}";
        GameContext.UI.UpdateBounds(Id, Data.IsoX, Data.IsoY, Data.IsoWidth, Data.IsoHeight);
    }
}
