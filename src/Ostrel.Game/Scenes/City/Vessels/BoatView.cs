/*
 * Shows a fishing boat that rocks, turns and sets its sails by the state of its model. The arrival
 * events set the heading and the docked flag, Update rocks the hull and hands the latest step to
 * the course, and Render chooses the sails from distance, flag and turns left. The sail parts come
 * through a load callback and are null until it has run; a level-up loads the model anew.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A fishing boat: under sail on its way, with the sail furled over the fish, bare when it has nothing to do.</summary>
public sealed class BoatView : VesselView
{
    private const double MillisecondsPerRadian = 800;
    private const double RollDegrees = 2;
    private const double PitchDegrees = 6;

    private G3DPart? _unfoldedModel;
    private G3DPart? _foldedModel;
    private bool _atDocks;

    public BoatView(BoatModel model)
    {
        Model = model;
        model.AddEventListener(BoatModelEvent.LevelUp, OnLevelUp);
        model.AddEventListener(BoatModelEvent.AtDockingSpot, AtDockingSpot);
        model.AddEventListener(BoatModelEvent.AtFishingSpot, AtFishingSpot);
        // No arrival event has come yet, so the starting place is read from the position, by X
        // alone.
        _atDocks = model.IsoX == model.DockPosition.X;
        HeadFor(_atDocks ? model.DockRotation : model.SpotRotation);
        GetG3dScene();
    }

    public override BoatModel Model { get; }

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public double RotationY { get; private set; }

    public override double Scale => Model.Scale;

    public override GVector3D MaxBounds => Model.MaxBounds;

    public override void Update(double deltaTime)
    {
        Phase += deltaTime / MillisecondsPerRadian;
        var lightness = Lightness(Model.Mass);
        // Sine and cosine keep roll and pitch a quarter of a cycle apart; at mass 2 they reach 1
        // and 3 degrees.
        RotationX = RollDegrees * Math.Sin(Phase) * lightness;
        RotationY = PitchDegrees * Math.Cos(Phase) * lightness;
        Follow(IsoX - Model.LastIsoX, IsoY - Model.LastIsoY, deltaTime);
    }

    public override void Place() => Body.Place(Scale, IsoX, IsoY, 0, RotationX, RotationY, RotationZ);

    public override void Render(GMatrix3D cameraMatrix, ModelPass pass)
    {
        if (_unfoldedModel is not null && _foldedModel is not null)
        {
            // Of 5 turns, 3 left is between turns, while 5 or 0 is not: a docked boat at rest then
            // shows neither sail.
            var isBetweenTurns = Model.TurnsLeft != 0 && Model.TurnsLeft != Model.TurnsCount;
            _unfoldedModel.Visible = DistanceTraveled > 0 || (_atDocks && isBetweenTurns);
            _foldedModel.Visible = DistanceTraveled == 0 && !_atDocks;
        }
        Draw(cameraMatrix, pass);
    }

    public override void Dispose()
    {
        // These mirror the constructor; a listener left behind would let the model call a disposed
        // view.
        Model.RemoveEventListener(BoatModelEvent.LevelUp, OnLevelUp);
        Model.RemoveEventListener(BoatModelEvent.AtDockingSpot, AtDockingSpot);
        Model.RemoveEventListener(BoatModelEvent.AtFishingSpot, AtFishingSpot);
        base.Dispose();
    }

    private void OnLevelUp(BoatModelEvent raised) => GetG3dScene();

    private void AtDockingSpot(BoatModelEvent arrived)
    {
        HeadFor(Model.DockRotation);
        _atDocks = true;
    }

    private void AtFishingSpot(BoatModelEvent arrived)
    {
        HeadFor(Model.SpotRotation);
        _atDocks = false;
    }

    private void GetG3dScene() => Body.Load(GameContext.AssetStorage.GetBoatG3dScene(Model.ModelName ?? ""), GetSails);

    /// <summary>
    /// The parts belong to the pose just loaded, so both are looked up again after each load.
    /// </summary>
    private void GetSails(G3DPose pose) =>
        (_unfoldedModel, _foldedModel) = (pose.FindPart(ShipParts.UnfoldedName), pose.FindPart(ShipParts.FoldedName));
}
