using System.Drawing;

namespace Devari2D;

/// <summary>A camera. The position of its node is the world point at the centre of the stage.</summary>
public sealed class GCameraController : GComponent
{
    private double _viewportWidth;
    private double _viewportHeight;

    public GContextCamera ContextCamera { get; } = new();

    /// <summary>From now on shows the units from (0, 0) to (width, height) over the whole stage.</summary>
    public void SetViewport(double width, double height)
    {
        _viewportWidth = width;
        _viewportHeight = height;
    }

    /// <summary>Stage pixels per unit, and the stage point of the world's origin.</summary>
    internal View GetView(Size stage)
    {
        if (_viewportWidth > 0 && _viewportHeight > 0)
            return new View(stage.Width / _viewportWidth, stage.Height / _viewportHeight, 0, 0);
        var scaleX = ContextCamera.ScaleX;
        var scaleY = ContextCamera.ScaleY;
        return new View(scaleX, scaleY, stage.Width / 2d - Node.X * scaleX, stage.Height / 2d - Node.Y * scaleY);
    }
}
