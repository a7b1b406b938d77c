/*
 * Shows a harbour ship and ties its 3D model to the states in which the ship is rendered. State
 * events load or release the model and prepare the heading, while Update rocks the hull, follows
 * the course and drives the part animations. Render then sets the visible parts for level and
 * sails before it draws. Loading ends in a callback that fills the parts and animations together,
 * so until then the ship has neither. A tween, started when the ship is selected, tilts it through
 * a field of its own.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A ship in the harbour. Its model is in memory only while it is there.</summary>
public sealed class ShipView : VesselView, IParticlesOwner
{
    private const double RollDegrees = 2.7;
    private const double Heave = 4;

    // The nod of a ship that is chosen; each of its three stages lasts the same.
    private const double NodDegrees = 10;
    private const double NodSeconds = 0.2;

    private static readonly GTweenProperty<ShipView> Nod = new(static view => view._selectedTweenY, static (view, y) => view._selectedTweenY = y);

    private string? _modelName;
    private ShipParts? _parts;
    private ShipViewAnim[] _animations = [];
    private GTweenStep? _nod;
    private bool _isLeaving;
    private double _selectedTweenY;

    public ShipView(ShipModel model)
    {
        Model = model;
        model.AddEventListener(ShipModelEvent.StateChanged, OnStateChanged);
        model.AddEventListener(ShipModelEvent.Selected, OnSelected);
        model.AddEventListener(ShipModelEvent.LevelChanged, OnLevelChanged);
        HeadFor(model.DockingRotation);
        // A ship that is not rendered yet gets its model later, from OnStateChanged.
        if (Rendered)
            GetG3dScene();
    }

    public override ShipModel Model { get; }

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public double IsoZ { get; private set; }

    public double RotationY => _selectedTweenY;

    public override double Scale => Model.Scale;

    public override double Alpha => Model.Alpha;

    public override GVector3D MaxBounds => Model.MaxBounds;

    public override bool Rendered => Model.Rendered;

    public override bool Interactable => Model.State is ShipState.AtDocks or ShipState.ToDocks or ShipState.FromDocks;

    /// <summary>A merchant shows his ship at its best.</summary>
    private bool IsFolded =>
        Model.State is ShipState.AtDocks or ShipState.ToDepot && Model is not { IsOffer: true, SourceType: SourceType.MerchantOffer };

    public override void Update(double deltaTime)
    {
        // Phase runs in seconds, so one rocking takes 2π, about 6.3 s. It advances before the test
        // below, so a hidden ship keeps its rhythm.
        Phase += deltaTime / 1000;
        if (!Rendered)
            return;
        // At mass 2 the roll reaches 1.35 degrees and the heave 2 units.
        var lightness = Lightness(Model.Mass);
        RotationX = Math.Sin(Phase + Math.PI) * RollDegrees * lightness;
        IsoZ = Math.Cos(Phase) * Heave * lightness;
        if (Model.IsMoving)
            Follow(Model.DistanceX, Model.DistanceY, deltaTime, Model.IsMooring ? Model.DockingRotation : null);
        else if (Model.State != ShipState.ToDocks)
            Follow(0, 0, deltaTime);
        // The animations read the distance that Follow has just brought up to date.
        foreach (var animation in _animations)
            animation.Update(DistanceTraveled, deltaTime);
        // Its smoke rises from the funnel, even while only the smoke is in the picture.
        if (Model.IsMoving)
            Place();
    }

    public override void Place() => Body.Place(Scale, IsoX, IsoY, IsoZ, RotationX, RotationY, RotationZ);

    public override void Render(GMatrix3D cameraMatrix, ModelPass pass)
    {
        _parts?.Show(Model.Level, IsFolded);
        foreach (var animation in _animations)
            animation.Render(pass);
        Draw(cameraMatrix, pass);
    }

    public override void Dispose()
    {
        Model.RemoveEventListener(ShipModelEvent.StateChanged, OnStateChanged);
        Model.RemoveEventListener(ShipModelEvent.Selected, OnSelected);
        Model.RemoveEventListener(ShipModelEvent.LevelChanged, OnLevelChanged);
        // The tween writes into this view, so it has to end with it.
        GTween.Abort(_nod);
        base.Dispose();
    }

    private void OnStateChanged(ShipModelEvent changed)
    {
        // Kept before the flag is overwritten; the flag is updated even for a ship that is not
        // rendered.
        var wasLeaving = _isLeaving;
        _isLeaving = Model.State == ShipState.FromDocks;
        if (!Rendered)
        {
            // Parts and animations belong to the released pose and go with it.
            Body.Release();
            (_parts, _animations) = (null, []);
            Follow(0, 0, 0);
            return;
        }
        if (!Body.IsRequested)
            GetG3dScene();
        // A ship called back while leaving is already in view, so it turns round gradually instead
        // of jumping to its new heading.
        if (Model.State == ShipState.ToDocks && !wasLeaving)
            Appear();
        if (Model.State != ShipState.AtDocks)
            return;
        // At the berth no movement gives a direction, so the goal is set here.
        HeadFor(Model.DockingRotation);
        foreach (var animation in _animations)
            animation.Reset();
    }

    /// <summary>The lent ship may have become another kind.</summary>
    private void OnLevelChanged(ShipModelEvent changed)
    {
        // If no model is requested, nothing needs replacing: the next load reads the current name
        // anyway.
        if (Body.IsRequested && _modelName != Model.ModelName)
            GetG3dScene();
    }

    private void OnSelected(ShipModelEvent selected)
    {
        // Two nods at once would both write the same angle. One nod takes 0.6 s: 0.2 to reach 10
        // degrees, 0.2 of rest and 0.2 back to 0.
        GTween.Abort(_nod);
        _nod = GTween.Create(this).Prop(Nod, NodDegrees, NodSeconds).Delay(NodSeconds).Prop(Nod, 0, NodSeconds, ease: GSine.EaseOut);
    }

    private void GetG3dScene()
    {
        // Remembered so that OnLevelChanged can tell whether the kind of ship has changed.
        _modelName = Model.ModelName;
        Body.Load(GameContext.AssetStorage.GetCityShipG3dScene(_modelName ?? ""), AssignG3dScene);
    }

    private void AssignG3dScene(G3DPose pose)
    {
        _parts = new ShipParts(pose);
        // Definitions for which Create returns null are dropped, and a model without a list gives
        // an empty array.
        _animations = [.. (Model.Animations ?? []).Select(definition => ShipViewAnim.Create(pose, definition)).OfType<ShipViewAnim>()];
    }
}
