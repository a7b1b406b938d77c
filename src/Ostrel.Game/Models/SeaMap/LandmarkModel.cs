namespace Ostrel.Game.Models;

/// <summary>A place to which no ship sails: it has no path, and no captain is of use there.</summary>
public abstract class LandmarkModel(MapLocationDefinition definition) : MapLocationModel(definition)
{
    public override bool DrawPath
    {
        get => false;
        set { }
    }

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) => false;

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => false;

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) => false;
}
