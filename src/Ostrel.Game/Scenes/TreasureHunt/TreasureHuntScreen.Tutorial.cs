namespace Ostrel.Game.Scenes;

// What the guide points at. A point follows ship and camera for as long as it is kept.
public sealed partial class TreasureHuntScreen
{
    public IPointProvider TutorialShipPosition => new ShipPointProvider(_model, ConfigData, _cameraData);

    public TilePointProvider TutorialArrowPosition => new ArrowPointProvider(_model, ConfigData, _cameraData);

    public IsoPoint TutorialArrowPositionIso => TutorialArrowPosition.GetIsoPoint()!.Value;

    public static IPointProvider TutorialFuelPosition => new StaticPointProvider(default);

    public TilePointProvider TutorialChestPosition => new ChestPointProvider(_model, ConfigData, _cameraData);

    public IsoPoint? TutorialChestPositionIso => TutorialChestPosition.GetIsoPoint();

    public TilePointProvider TutorialIslandPosition => new IslandPointProvider(_model, ConfigData, _cameraData);

    public IsoPoint? TutorialIslandPositionIso => TutorialIslandPosition.GetIsoPoint();
}
