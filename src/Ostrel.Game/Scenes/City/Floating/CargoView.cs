/*
 * Ties a floating view to a CargoModel, from which it takes place, size and whether it can be
 * tapped; subclasses give only heights, angle and swings. It starts to rise once its model has
 * loaded, and leaves on the Sink event.
 */
namespace Ostrel.Game.Scenes;

/// <summary>What floats beside a berthed ship until it is taken.</summary>
public abstract class CargoView : FloatingView
{
    protected CargoView(CargoModel model, double startPos, double topPos, double bottomPos, double rotationZ)
        : base(startPos, topPos, bottomPos)
    {
        (Model, RotationZ) = (model, rotationZ);
        model.AddEventListener(CargoModelEvent.Sink, OnSink);
        Body.Load(GameContext.AssetStorage.GetG3dScene(model.ModelName), _ => Animate());
    }

    public sealed override CargoModel Model { get; }

    public sealed override double IsoX => Model.IsoX;

    public sealed override double IsoY => Model.IsoY;

    public sealed override double Scale => Model.Scale;

    public sealed override GVector3D MaxBounds => Model.MaxBounds;

    public sealed override bool Interactable => Model.Interactable;

    public sealed override void Dispose()
    {
        Model.RemoveEventListener(CargoModelEvent.Sink, OnSink);
        base.Dispose();
    }

    private void OnSink(CargoModelEvent sunk)
    {
        // Without a pose there is nothing to show sinking, so the view ends at once, as it does
        // when the event asks for an instant sink.
        if (Pose is null || sunk.InstantSink)
            EndOfLifespan = true;
        else
            Sink();
    }
}
