using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>A place of the sea map.</summary>
public abstract class MapLocationModel(MapLocationDefinition definition) : ContextEventDispatcher
{
    public abstract ObjectType ObjectType { get; }

    public string CargoModelName => "crate";

    public GVector3D CargoMaxBounds => new(40, 40, 56);

    public virtual int GetTravelTime(int level = 1) => definition.GetTravelTime(level);

    public virtual MapLocationPath? GetPath() => definition.GetPath();

    public abstract bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData);

    public abstract VoyageFigures? FiguresFor(ShipModel ship);
}
