/*
 * Takes its place, size and bounds from a BarrelModel, while FloatingView moves it up, down and
 * through the swings that NextSwing chooses. The model's Sink event ends both, with a tilt first
 * if the barrel was clicked.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A barrel. A tap knocks it over before it goes down.</summary>
public sealed class BarrelView : FloatingView
{
    private const double TiltDegrees = -20;
    private const double TiltTime = 0.2;
    private const double TiltBackTime = 0.3;

    private static readonly GTweenProperty<BarrelView> Roll = new(static view => view.RotationX, static (view, x) => view.RotationX = x);
    private static readonly GTweenProperty<BarrelView> Pitch = new(static view => view.RotationY, static (view, y) => view.RotationY = y);

    private GTweenStep? _tilt;

    public BarrelView(BarrelModel model)
        : base(startPos: -30, topPos: 0, bottomPos: -5)
    {
        Model = model;
        model.AddEventListener(BarrelModelEvent.Sink, OnSink);
        // One random number sets both angles, so they grow together: 0.5 gives 8 and 7 degrees.
        var lean = Random.Shared.NextDouble();
        (RotationX, RotationY) = (Math.Round(3 + 10 * lean), Math.Round(3 + 8 * lean));
        Body.Load(GameContext.AssetStorage.GetG3dScene(model.ModelName ?? ""));
        Animate();
    }

    public override BarrelModel Model { get; }

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public override double Scale => Model.Scale;

    public override GVector3D MaxBounds => Model.MaxBounds;

    public override bool Interactable => !Model.Clicked;

    public override void Dispose()
    {
        Model.RemoveEventListener(BarrelModelEvent.Sink, OnSink);
        GTween.Abort(_tilt);
        base.Dispose();
    }

    protected override Swing NextSwing()
    {
        var to = new GVector3D(Across(RotationX, 3, 10), Across(RotationY, 3, 10), 0);
        // Half the time that both turns would take one after the other: from (8, 7) to (-5, -5) is
        // 25 degrees, at 6 a second and halved about 2.1 seconds.
        return new Swing(to, (Math.Abs(to.X - RotationX) + Math.Abs(to.Y - RotationY)) / SwingSpeed * 0.5);
    }

    private void OnSink(BarrelModelEvent sunk)
    {
        if (!Model.Clicked)
        {
            Sink(BarrelModel.DownTime);
            return;
        }
        GTween.Abort(_tilt);
        _tilt = GTween.Create(this).Prop(Roll, TiltDegrees, TiltTime, ease: GSine.EaseIn).Prop(Pitch, 0, TiltTime, ease: GSine.EaseIn)
            .Then().Prop(Roll, 0, TiltBackTime, ease: GSine.EaseOut);
        // Sink also clears the swing, so Update no longer writes the angles that the tilt is
        // changing. The delay is the model's TiltTime, not the constant of that name in this
        // class.
        Sink(BarrelModel.SinkTime, BarrelModel.TiltTime);
    }
}
