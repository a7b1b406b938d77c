/*
 * Shows a LostTreasureModel as a floating chest that rises once its model has loaded and sinks on
 * the Sink event. Each StateChange event switches between the closed and the open part, and it can
 * be tapped until everything is collected.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The lost treasure, whose lid is open while a chest waits to be emptied.</summary>
public sealed class LostTreasureView : FloatingView
{
    public LostTreasureView(LostTreasureModel model)
        : base(startPos: -25, topPos: -15, bottomPos: -20)
    {
        Model = model;
        model.AddEventListener(LostTreasureModelEvent.Sink, OnSink);
        model.AddEventListener(LostTreasureModelEvent.StateChange, OnStateChanged);
        Body.Load(GameContext.AssetStorage.GetG3dScene(model.ModelName ?? ""), _ =>
        {
            // State changes that came before the pose was there had no parts to switch, so the lid
            // is set here, before the chest rises.
            UpdateVisual();
            Animate();
        });
    }

    public override LostTreasureModel Model { get; }

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public override double Scale => Model.Scale;

    public override GVector3D MaxBounds => Model.MaxBounds;

    public override bool Interactable => !Model.CollectedAll();

    public override void Dispose()
    {
        Model.RemoveEventListener(LostTreasureModelEvent.Sink, OnSink);
        Model.RemoveEventListener(LostTreasureModelEvent.StateChange, OnStateChanged);
        base.Dispose();
    }

    private void OnSink(LostTreasureModelEvent sunk) => Sink();

    private void OnStateChanged(LostTreasureModelEvent changed) => UpdateVisual();

    private void UpdateVisual()
    {
        // Just one of the two parts is visible at a time; a part that the model lacks is passed
        // over.
        var isOpen = Model.State == LostTreasureModel.Collectable;
        Pose?.FindPart("Model::CLOSED")?.Visible = !isOpen;
        Pose?.FindPart("Model::OPEN")?.Visible = isOpen;
    }
}
