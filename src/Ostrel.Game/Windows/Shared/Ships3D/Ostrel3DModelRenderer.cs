using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>A ship as a model that the player tilts, turns, flings and zooms. It is drawn over the whole interface.</summary>
public sealed class Ostrel3DModelRenderer(UIFactory factory) : ModelRenderer(factory), IScreenInteractionTarget
{
    private const double ShipViewWidth = 450;
    private const double ShipViewHeight = 200;
    private const double MinScale = 0.25;
    private const double MaxScale = 0.5;
    private const double ScalePerWheelStep = 0.25;
    private const double Fill = 0.84;

    /// <summary>Room for the masts, in the space of the models.</summary>
    private const double Headroom = 150;

    private readonly DisplayedShip _scene = new();
    private ModelRendererInteraction? _screenInteraction;
    private ShipModel? _model;
    private ModelDrag? _drag;
    private bool _destroyed;

    /// <summary>There is none before the first ship, and none after an error page.</summary>
    public G3DSceneComponent? Component { get; private set; }

    public G3DSceneRotation DetailRotation { get; } = new();

    public double UserScale { get; private set; } = MaxScale;

    /// <summary>In widths of the view.</summary>
    public double OffsetX { get; set; }

    /// <summary>In heights of the view.</summary>
    public double OffsetY { get; set; } = 0.5;

    private DevariFramework Devari => (DevariFramework)Factory.Framework;

    /// <summary>The mean of the sizes that would fill the view's width and its height.</summary>
    public static double ShipScale(double width, double height, GVector3D maxBounds) =>
        ((width * Fill / (2 * maxBounds.Y)) + (height * Fill / (2 * maxBounds.Z))) / 2;

    /// <summary>Shows a ship; anything else empties the view.</summary>
    public override void SetData(object? value)
    {
        _model = value as ShipModel;
        Component?.Scene = null;
        _scene.Release();
        if (_model is null || _destroyed)
            return;
        if (Component is null)
            Connect();
        (OffsetX, OffsetY) = (0, 0.75);
        _scene.Load(_model.ModelName ?? "", AssignG3dScene);
    }

    /// <summary>Another window hides the model, and then has the pointer to itself.</summary>
    public bool IsSeenAt(double x, double y) => Component is { Visible: true } && this.Covers(x, y);

    public void Zoom(double scale, double delta, double x, double y) =>
        UserScale = Math.Clamp(delta == 0 ? UserScale * scale : UserScale + (delta * ScalePerWheelStep), MinScale, MaxScale);

    // Dragging follows the pointer of the interface, which needs no way to be covered first.
    void IScreenInteractionTarget.TouchDown(double x, double y)
    {
    }

    void IScreenInteractionTarget.TouchUp(double x, double y)
    {
    }

    void IScreenInteractionTarget.StartDragging(double x, double y)
    {
    }

    void IScreenInteractionTarget.Drag(double dx, double dy)
    {
    }

    void IScreenInteractionTarget.StopDragging(double x, double y)
    {
    }

    public override void Dispose()
    {
        DestroyComponent();
        base.Dispose();
    }

    private void Connect()
    {
        Component = GNode.CreateWithComponent<G3DSceneComponent>();
        Devari.Root?.Node.AddChild(Component.Node);
        _screenInteraction = new ModelRendererInteraction(GameContext.NativeStage, this);
        OuterUI.ShowErrorSignal.Add(DestroyComponent);
        SynchronizedTime.GetInstance().AddTicker(UpdateEveryFrame);
        Devari.OnMouseDown.Add(OnStageMouseDown);
        Devari.OnMouseMove.Add(OnMouseMoveDispatched);
        Devari.OnMouseUp.Add(OnStageMouseUp);
    }

    /// <summary>The error page lies under the model's node, so the model must go.</summary>
    private void DestroyComponent()
    {
        _destroyed = true;
        _scene.Release();
        if (Component is null)
            return;
        Devari.OnMouseDown.Remove(OnStageMouseDown);
        Devari.OnMouseMove.Remove(OnMouseMoveDispatched);
        Devari.OnMouseUp.Remove(OnStageMouseUp);
        SynchronizedTime.GetInstance().RemoveTicker(UpdateEveryFrame);
        OuterUI.ShowErrorSignal.Remove(DestroyComponent);
        _screenInteraction?.Dispose();
        Component.Node.Dispose();
        Component = null;
    }

    private void AssignG3dScene()
    {
        DetailRotation.Target = Component;
        Component?.Scene = _scene;
        UpdateEveryFrame(0);
    }

    private void UpdateEveryFrame(double deltaMs)
    {
        if (Component is not { } component || _model is null)
            return;
        var (corner, pixels) = (LocalToGlobal(default), Devari.DeviceScale);
        var (width, height) = (Width > 0 ? Width : ShipViewWidth, Height > 0 ? Height : ShipViewHeight);
        component.PosX = corner.X + (width * (0.5 + OffsetX));
        component.PosY = -(corner.Y / CityScreen.CompensationFactor) - (height * (0.5 + OffsetY)) - Headroom;
        component.Scale = UserScale * ShipScale(width, height, _model.MaxBounds);
        component.RenderMask = new GRectangle(pixels * corner.X, pixels * corner.Y, pixels * width, pixels * height);
        component.Visible = Visible && Devari.IsShown((GUIElement)NativePart);
    }

    private void OnStageMouseDown(double x, double y, bool down)
    {
        if (IsSeenAt(x, y))
            _drag ??= new ModelDrag(DetailRotation);
    }

    private void OnMouseMoveDispatched(double x, double y, bool down)
    {
        if (down)
            _drag?.Move(x, y, SynchronizedTime.LocalTime);
        else
            OnStageMouseUp(x, y, down);
    }

    private void OnStageMouseUp(double x, double y, bool down)
    {
        _drag?.Release(SynchronizedTime.LocalTime);
        _drag = null;
    }
}
