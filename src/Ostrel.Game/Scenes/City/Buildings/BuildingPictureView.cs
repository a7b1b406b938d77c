namespace Ostrel.Game.Scenes;

/// <summary>A picture at a building's place, which fades, and hops when the building is chosen: its own, or that of its site.</summary>
public abstract class BuildingPictureView : BaseTileView
{
    private const double FadeSeconds = 1;
    private const double HopHeight = 2;
    private const double HopSeconds = 0.1;

    /// <summary>A filter alone would leave one flat colour of a building, so that much of it lies over the plain picture.</summary>
    private const double FilterAlpha = 0.6;

    private static readonly GTweenProperty<BuildingPictureView> Opacity = new(static view => view.Alpha, static (view, alpha) => view.Alpha = alpha);
    private static readonly GTweenProperty<BuildingPictureView> Hop = new(static view => view._animationY, static (view, y) => view._animationY = y);

    private static readonly Logger Log = Logger.Of<BuildingPictureView>();

    private GTweenStep? _upgradeTween;
    private GTweenStep? _hop;
    private double _animationY;
    private GPoint _shift;

    protected BuildingPictureView(BuildingModel model)
    {
        Model = model;
        Listeners.Add(model, BuildingModelEvent.SelectionChanged, PlaySelectionAnimation);
    }

    public BuildingModel Model { get; }

    protected ListenerList Listeners { get; } = new();

    public override void Dispose()
    {
        Listeners.Dispose();
        GTween.Abort(_upgradeTween);
        GTween.Abort(_hop);
    }

    /// <summary>Takes the picture of a loaded atlas; the whole of it, with the margins that were cut off, begins at its top left.</summary>
    protected void TakePicture(string? atlas)
    {
        Texture = GTextureManager.GetTexture(atlas + "_main");
        if (Texture is null)
            Log.Warn("Atlas {0} has no picture of a building", atlas);
        else if (Texture.GetFrame() is { } frame)
            (Texture.PivotX, Texture.PivotY) = (frame.X, frame.Y);
    }

    /// <summary>This point of the whole picture lands on the building's position.</summary>
    protected void SetAnchor(double x, double y) => _shift = new GPoint(Texture!.Width / 2 - x, Texture.Height / 2 - y);

    protected void Draw(GContext context)
    {
        Draw(context, Alpha, filter: null);
        if (Filter is not null)
            Draw(context, Alpha * FilterAlpha, Filter);
    }

    protected GTweenStep FadeTo(double alpha)
    {
        GTween.Abort(_upgradeTween);
        return _upgradeTween = GTween.Create(this).Prop(Opacity, alpha, FadeSeconds);
    }

    protected void StopFading(double alpha)
    {
        GTween.Abort(_upgradeTween);
        Alpha = alpha;
    }

    private void Draw(GContext context, double alpha, GFilter? filter) =>
        context.Draw(Texture, Model.IsoX + _shift.X, Model.IsoY + _shift.Y + _animationY, alpha: alpha, filter: filter);

    private void PlaySelectionAnimation(BuildingModelEvent changed)
    {
        if (Model is not { CollisionType: BuildingModel.NoneCollision, IsSelected: true })
            return;
        GTween.Abort(_hop);
        _hop = GTween.Create(this).Prop(Hop, -HopHeight, HopSeconds, ease: GSine.EaseOut).Then().Prop(Hop, 0, HopSeconds, ease: GSine.EaseIn);
    }
}
