using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <content>What stands and floats in the city. Each spot is a point at which a tap really finds that thing.</content>
public sealed partial class GamePlayer
{
    private const int SearchStep = 6;
    private const int SearchRings = 50;

    private static IEnumerable<IInteractable> ThingsOfCity => GameContext.BuildablesModel.Buildings
        .Concat(GameContext.CityScreen!.VesselLayer!.Views.Where(static view => view.Interactable).Select(static view => view.Model))
        .Concat(GameContext.BuildablesModel.GetBuildareas().Where(static plot => plot is { IsBought: false, Definition.Texture.Length: > 0 }))
        .Concat(GameContext.Decorations.SlotsKeys.Select(GameContext.CityScreen.GetDecorationPosition).OfType<IInteractable>());

    /// <summary>By the name of its definition or by its type; one that stands comes before a ruin.</summary>
    public BuildingModel BuildingModel(string name) =>
        FindBuilding(name, building => building.Type == name || string.Equals(building.Definition.Name, name, StringComparison.OrdinalIgnoreCase));

    public BuildingModel BuildingModel(int defId) => FindBuilding($"of kind {defId}", building => building.DefId == defId);

    /// <inheritdoc cref="BuildingModel(string)"/>
    public Spot Building(string name) => Thing(BuildingModel(name));

    public Spot Building(int defId) => Thing(BuildingModel(defId));

    /// <param name="key">Such as "DECO_A1".</param>
    public Spot Decoration(string key) => Thing(GameContext.CityScreen!.GetDecorationPosition(key) ?? throw Failure($"There is no slot {key}."));

    /// <summary>The first ship in the harbour, or that one; those of a planned city are counted from 1. Like all that follow, it is waited for.</summary>
    public Spot Ship(int objectId = 0) => Afloat<ShipModel>("ship", ship => objectId == 0 || ship.ObjectId == objectId);

    public Spot Boat() => Afloat<BoatModel>("boat");

    public Spot Catch() => Afloat<BoatCargoModel>("catch");

    public Spot Barrel(ObjectType? kind = null) => Afloat<BarrelModel>("barrel", barrel => kind is null || barrel.ObjectType == kind);

    public Spot LostTreasure() => Afloat<LostTreasureModel>("lost treasure");

    /// <summary>Water on which nothing lies at its berth.</summary>
    public Spot OpenWater() => InScene("open water", 3080, 1330);

    /// <summary>The middle of a tile of the grid.</summary>
    public Spot Tile(int column, int row) => InScene($"tile {column}, {row}", () =>
    {
        var corner = GameContext.GridSettings.ToIso(column, row);
        return corner with { Y = corner.Y - GameContext.GridSettings.TileHeightHalf };
    });

    /// <summary>The point nearest to its middle where nothing else is in front; the middle itself when there is none.</summary>
    private static GPoint FindInCity(CityScreen city, IInteractable thing)
    {
        var bounds = thing is BuildareaModel plot ? plot.GridCenter : thing.Bounds;
        var middle = new GPoint(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2);
        for (var ring = 0; ring < SearchRings; ring++)
        {
            for (var step = 0; step <= ring * SearchStep; step++)
            {
                var (sin, cos) = Math.SinCos(step * Math.Tau / (ring * SearchStep + 1));
                var (x, y) = (middle.X + cos * ring * SearchStep, middle.Y + sin * ring * SearchStep);
                // With room around it: a ship rocks between the look and the tap.
                if (Finds(x, y) && Finds(x - 2, y - 2) && Finds(x + 2, y + 2) && Finds(x - 2, y + 2) && Finds(x + 2, y - 2))
                    return new GPoint(x, y);
            }
        }
        return middle;

        bool Finds(double x, double y) => thing.Equals(city.GetInteractable(
            (x - city.CameraX) * city.CameraZoom + city.DefaultCameraFocusX, (y - city.CameraY) * city.CameraZoom + city.DefaultCameraFocusY));
    }

    private BuildingModel FindBuilding(string name, Func<BuildingModel, bool> isIt) =>
        GameContext.BuildablesModel.Buildings.Where(isIt).MinBy(static building => building.IsRuin) ?? throw Failure($"There is no building {name}.");

    private Spot Afloat<TModel>(string name, Func<TModel, bool>? isIt = null)
        where TModel : class, IInteractable
    {
        const double LongestWait = 180;
        return Comes(() => Find() is not null, LongestWait) ? Thing(Find()!) : throw Failure($"No {name} comes into the harbour.");

        TModel? Find() => GameContext.CityScreen!.VesselLayer!.Views.Where(static view => view.Interactable)
            .Select(static view => view.Model).OfType<TModel>().FirstOrDefault(model => isIt?.Invoke(model) ?? true);
    }
}
