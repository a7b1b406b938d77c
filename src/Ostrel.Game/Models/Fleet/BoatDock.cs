namespace Ostrel.Game.Models;

/// <summary>The mooring of one fishing boat, with its way to the fishing ground and back.</summary>
public sealed class BoatDock(BoatPathDefinition path)
{
    public HarbourLeg PathTo => field ??= Way.Leg(0, path.DockIndex + 1, BoatModel.OneWayTime);

    public HarbourLeg PathFrom => field ??= Way.Leg(path.DockIndex + 1, Way.Segments, BoatModel.OneWayTime);

    public int DockRotation => path.DockRotation;

    public int SpotRotation => path.SpotRotation;

    public BoatModel? Boat { get; set; }

    private HarbourPath Way => field ??= new HarbourPath(path.Points, path.Controls);
}
