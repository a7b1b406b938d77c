/*
 * Joins the model of a place to its picture: position and bounds are read from the model, pictures
 * from the theme's atlases. MapLocationViews makes a view with Of, dresses it with SwapTheme and
 * calls Dispose when the place goes, which ends the listening begun in the constructor. Mouse
 * events of the model start a spring, which the clock moves tick by tick until Scale meets its
 * goal.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The picture of a place. It springs to a larger size while the place is the chosen one.</summary>
public class MapLocationView : BaseTileView
{
    /// <summary>
    /// The share of the remaining way that a tick adds to the step; Flex is the share of the last
    /// step that lives on.
    /// </summary>
    private const double Drag = 0.2;
    private const double Flex = 0.7;
    private const double OverScale = 1.1;
    private const double OutScale = 0.9;

    private static readonly Logger Log = Logger.Of<MapLocationView>();

    private readonly SynchronizedTime _clock = GameContext.SynchronizedTime;
    private GTexture? _finished;
    private double _finalScale;
    private double _scaleStep;

    protected MapLocationView(MapLocationModel model)
    {
        Model = model;
        model.AddEventListener(MapLocationModelEvent.MouseOver, OnMouseOver);
        model.AddEventListener(MapLocationModelEvent.MouseOut, OnMouseOut);
    }

    public MapLocationModel Model { get; }

    public double Scale { get; private set; } = OutScale;

    /// <summary>What it looks like now: a place where something is built may have another picture once that is done.</summary>
    public GTexture? Picture => Model.Done ? _finished ?? Texture : Texture;

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public override int Left => Model.Left;

    public override int Right => Model.Right;

    public override int Top => Model.Top;

    public override int Bottom => Model.Bottom;

    public override int DefId => Model.DefId;

    public static MapLocationView Of(MapLocationModel model) => model is ShipwreckModel ? new ShipwreckView(model) : new MapLocationView(model);

    public void SwapTheme(string? atlas)
    {
        Texture = GetTexture(atlas);
        _finished = MapLayerRenderer.Picture(atlas, Model.Texture + "_done");
        // A place without this picture can still be found by Contains. A missing "_done" picture
        // is not logged, because Picture then falls back on this one.
        if (Texture is null)
            Log.Warn("MapLocationView.updateTexture: Missing texture {0} from atlas {1}", Model.Texture, Model.Atlas);
    }

    /// <summary>By the place's own bounds, edges included. They take in some water, and leave out some beaches.</summary>
    public bool Contains(double isoX, double isoY) => Left <= isoX && isoX <= Right && Top <= isoY && isoY <= Bottom;

    /// <summary>Whether its picture is seen there.</summary>
    public bool IsSeenAt(double isoX, double isoY) => Picture?.GetAlphaAt((isoX - IsoX) / Scale, (isoY - IsoY) / Scale) > SolidAlpha;

    /// <summary>
    /// By type and id, so a model that was made anew still finds the view of its old self.
    /// </summary>
    public bool Shows(MapLocationModel place) => Model.ObjectType == place.ObjectType && Model.UniqueId == place.UniqueId;

    public override void Dispose()
    {
        Model.RemoveEventListener(MapLocationModelEvent.MouseOver, OnMouseOver);
        Model.RemoveEventListener(MapLocationModelEvent.MouseOut, OnMouseOut);
        _clock.RemoveTicker(Update);
    }

    protected virtual GTexture? GetTexture(string? atlas) => MapLayerRenderer.Picture(atlas, Model.Texture);

    private void OnMouseOver(MapLocationModelEvent over) => SpringTo(OverScale);

    private void OnMouseOut(MapLocationModelEvent left) => SpringTo(OutScale);

    private void SpringTo(double scale)
    {
        (_finalScale, _scaleStep) = (scale, 0);
        _clock.AddTicker(Update);
    }

    private void Update(double deltaTime)
    {
        // From 0.9 to 1.1 the steps are 0.04, 0.06, 0.062 and about 0.051, which leads to 1.113:
        // it overshoots, then swings back. The time passed is not used, so the pace depends on the
        // number of ticks.
        _scaleStep = _scaleStep * Flex + (_finalScale - Scale) * Drag;
        Scale += _scaleStep;
        // Ends at the first tick whose size rounds to the goal, such as 1.096 for 1.1, even in
        // full swing. A goal needs at most two decimals, or the ticker would never stop.
        if (Math.Floor(Scale * 100 + 0.5) / 100 != _finalScale)
            return;
        Scale = _finalScale;
        _clock.RemoveTicker(Update);
    }
}
