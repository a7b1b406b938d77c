namespace Ostrel.Game.Scenes;

public enum ShipMapState
{
    Idle,
    ToDestination,
    ToCity,
}

/// <summary>A ship on one voyage. Its place follows from the clock alone, so it is right again after the computer has slept.</summary>
public sealed class ShipMapView : IInteractable, IDisposable
{
    public const double DefaultScale = 1.5;

    private const double FocusedScale = 3;
    private const double GrowingTime = 1;
    private const double BoundsSize = 30;

    /// <summary>The size of her model, as a share of the one in the harbour.</summary>
    private const double ModelShare = 0.24;

    /// <summary>Seconds in which it goes about at its goal.</summary>
    private const double TurnTime = 1.6;

    /// <summary>The share of its way over which the ship looks ahead and back for its heading.</summary>
    private const double Glance = 0.002;

    private static readonly Logger Log = Logger.Of<ShipMapView>();

    /// <summary>How far beside the course ships sail abreast: most are less than 28 wide. A broader front would run ashore.</summary>
    private static readonly double[] Files = [0, 28, -28];

    private readonly int _sentTimestamp, _travelTime;
    private readonly PlacedModel _body = new();
    private ShipCourse _course;
    private GTweenStep? _highlighter;
    private int _lastFocusType;

    public ShipMapView(ShipModel model, MapLocationPath path)
    {
        (Model, Path) = (model, path);
        (_sentTimestamp, _travelTime, _lastFocusType) = (model.SentTimestamp, model.TravelTime, model.FocusType);
        _body.Load(GameContext.AssetStorage.GetMapShipG3dScene(model.ModelNameMap ?? ""));
    }

    public ShipModel Model { get; }

    public MapLocationPath Path { get; }

    /// <summary>Her place among ships that would sail inside each other: 0 is on the course, the next are beside it, then comes a second row.</summary>
    public int Station { get; set; }

    public ShipMapState State { get; private set; }

    public double Scale { get; private set; } = DefaultScale;

    public double IsoX { get; private set; }

    public double IsoY { get; private set; }

    /// <summary>Degrees.</summary>
    public double RotationZ => _course.RotationZ;

    public ObjectType ObjectType => ObjectType.Ship;

    public GRectangle Bounds => new(IsoX + BoundsSize, IsoY + BoundsSize, 0, 0);

    /// <param name="now">Seconds of the server's clock, with their fraction.</param>
    public void Place(double now)
    {
        var (row, file) = Math.DivRem(Station, Files.Length);
        // Each row sails a ship's length behind the one before, and a route has a point at every such length.
        var half = _travelTime * 0.5;
        var sailed = Math.Max(0, now - _sentTimestamp - row * half / (Path.Points.Count / 2));
        var outward = sailed < half;
        State = now - _sentTimestamp >= _travelTime ? ShipMapState.Idle : outward ? ShipMapState.ToDestination : ShipMapState.ToCity;
        var share = half > 0 ? Math.Clamp((outward ? sailed : sailed - half) / half, 0, 1) : 1;
        var (x, y) = outward ? (Path.FromCityX, Path.FromCityY) : (Path.ToCityX, Path.ToCityY);
        var (behind, ahead) = (Math.Max(0, share - Glance), Math.Min(1, share + Glance));
        _course.Follow(x.Calculate(ahead) - x.Calculate(behind), y.Calculate(ahead) - y.Calculate(behind), 0);
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(RotationZ));
        var aside = outward ? Files[file] : -Files[file];
        (IsoX, IsoY) = (x.Calculate(share) - cos * aside, y.Calculate(share) + sin * aside * CityScreen.CompensationFactor);
        var turn = (sailed - half) / TurnTime + 0.5;
        if (turn is > 0 and < 1 && half > TurnTime)
            _course.RotationZ += 180 * (GSine.EaseInOut(turn) - (outward ? 0 : 1));
        _body.Place(Scale, IsoX, IsoY, 0, 0, 0, RotationZ);
    }

    /// <summary>The ship that the player looks for swells after so many seconds; any other is back at its size at once.</summary>
    public void UpdateFocus(double delay)
    {
        if (Model.FocusType == _lastFocusType)
            return;
        _lastFocusType = Model.FocusType;
        CleanupHighlighter();
        if (!Model.IsFocusedIn)
        {
            Scale = DefaultScale;
            return;
        }
        _highlighter = GTween.Create(this).Delay(delay)
            .Prop<ShipMapView>(static view => view.Scale, static (view, scale) => view.Scale = scale, FocusedScale, GrowingTime, ease: GElastic.EaseOut)
            .OnComplete(() => _highlighter = null);
    }

    /// <summary>Whether her hull or sails are there.</summary>
    public bool IsSeenAt(double isoX, double isoY)
    {
        var (water, box) = (new GVector3D(isoX, -isoY / CityScreen.CompensationFactor, 0), Model.MaxBounds);
        var (x, y, z) = (ModelShare * box.X, ModelShare * box.Y, ModelShare * box.Z);
        return Utils.CheckLineAndBox(water, CityScreen.Ahead(water), new GVector3D(-x, -y, 0), new GVector3D(x, y, z), _body.SceneMatrix, Scale);
    }

    /// <summary>Nothing until its model has loaded.</summary>
    public void Render(GMatrix3D camera)
    {
        try
        {
            _body.Render(camera, ModelPass.Normal, 1);
        }
        catch (Exception error)
        {
            // One damaged model must not take the whole sea with it, nor fill the log.
            Log.Warn("The ship {0} cannot be drawn: {1}", Model.ModelNameMap, error.Message);
            _body.Release();
        }
    }

    public void Dispose()
    {
        _body.Release();
        CleanupHighlighter();
    }

    private void CleanupHighlighter()
    {
        GTween.Abort(_highlighter);
        _highlighter = null;
    }
}
