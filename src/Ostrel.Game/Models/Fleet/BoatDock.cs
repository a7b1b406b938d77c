using Ostrel.Game.Definitions;

namespace Ostrel.Game.Models;

/// <summary>The mooring of one fishing boat, with its way to the fishing ground and back.</summary>
public sealed class BoatDock
{
    public BoatDock(BoatPathDefinition path)
    {
        var way = new HarbourPath(path.Points, path.Controls);
        var spot = path.DockIndex + 1;
        PathTo = way.Leg(0, spot, BoatModel.OneWayTime);
        PathFrom = way.Leg(spot, way.Segments, BoatModel.OneWayTime);
        DockRotation = path.DockRotation;
        SpotRotation = path.SpotRotation;
    }

    public HarbourLeg PathTo { get; }

    public HarbourLeg PathFrom { get; }

    public int DockRotation { get; }

    public int SpotRotation { get; }

    public BoatModel? Boat { get; set; }
}
