using Devari2D;
using Ostrel.Game.Models;

namespace Ostrel.Game.Scenes;

/// <summary>The cloud over one square of the fog.</summary>
public sealed class FogView(FogModel model)
{
    /// <summary>Every second cloud is mirrored, so that two pictures make a sky.</summary>
    private readonly bool _isFlipped = Random.Shared.NextDouble() < 0.5;

    private GTexture? _texture;

    public FogModel Model { get; } = model;

    public double Alpha { get; set; } = 1;

    private double Left => Model.IsoX - Model.Width * 0.5;

    private double Right => Model.IsoX + Model.Width * 0.5;

    private double Top => Model.IsoY - Model.Height * 0.5;

    private double Bottom => Model.IsoY + Model.Height * 0.5;

    public void SetTexture(GTexture? texture) =>
        (_texture, Model.Width, Model.Height) = (texture, (int)(texture?.Width ?? 0), (int)(texture?.Height ?? 0));

    public bool Contains(double isoX, double isoY) => Left <= isoX && isoX <= Right && Top <= isoY && isoY <= Bottom;

    public void Render(in MapScreenRenderData frame)
    {
        if (Model.Visible && frame.Sees(Left, Top, Right, Bottom))
            frame.Context.Draw(_texture, Model.IsoX, Model.IsoY, _isFlipped ? -1 : 1, alpha: Alpha);
    }
}
