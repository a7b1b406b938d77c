using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Draws a ship over the whole interface, on a node of its own.</summary>
public sealed class G3DSceneComponent : GComponent
{
    public DisplayedShip? Scene { get; set; }

    public double Scale { get; set; } = 1;

    public double RotationX { get; set; }

    public double RotationY { get; set; }

    public double RotationZ { get; set; }

    /// <summary>In the space of the models.</summary>
    public double PosX { get; set; }

    /// <inheritdoc cref="PosX"/>
    public double PosY { get; set; }

    public bool Visible { get; set; } = true;

    /// <summary>Moves the model before each drawing.</summary>
    public G3DFrameTransform? FrameUpdate { get; set; }

    /// <summary>Nothing is drawn outside it; in pixels of the stage.</summary>
    public GRectangle? RenderMask { get; set; }

    public override void Render(GCameraController camera)
    {
        if (Scene is null || !Visible)
            return;
        FrameUpdate?.Update();
        var context = Engine.Instance.Context;
        var mask = context.MaskRectangle;
        context.MaskRectangle = RenderMask ?? mask;
        Scene.Render(PosX, -PosY * CityScreen.CompensationFactor, Scale, RotationX, RotationY, RotationZ);
        context.MaskRectangle = mask;
    }
}
