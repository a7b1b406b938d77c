using Devari2D;
using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Scenes;

/// <summary>The cloud over one square of the fog.</summary>
public sealed class FogView(FogModel model)
{
    private const int ThickAlpha = 124;

    /// <summary>Every second cloud is mirrored, so that a few pictures make a sky.</summary>
    private readonly bool _isFlipped = Random.Shared.NextDouble() < 0.5;

    private GTexture? _texture;
    private double _red = 1, _green = 1, _blue = 1;

    public FogModel Model { get; } = model;

    public double Alpha { get; set; } = 1;

    private double Left => Model.IsoX - Model.Width * 0.5;

    private double Right => Model.IsoX + Model.Width * 0.5;

    private double Top => Model.IsoY - Model.Height * 0.5;

    private double Bottom => Model.IsoY + Model.Height * 0.5;

    /// <param name="colour">Tints the cloud; white leaves it as it is.</param>
    public void SetTexture(GTexture? texture, int colour)
    {
        (_texture, Model.Width, Model.Height) = (texture, (int)(texture?.Width ?? 0), (int)(texture?.Height ?? 0));
        (_red, _green, _blue) = (ColorUtils.Red(colour), ColorUtils.Green(colour), ColorUtils.Blue(colour));
    }

    /// <summary>Where the cloud is thick: the water that one sees beside it is not under it.</summary>
    public bool Contains(double isoX, double isoY)
    {
        var (u, v) = ((isoX - Left) / Model.Width, (isoY - Top) / Model.Height);
        return u is >= 0 and <= 1 && v is >= 0 and <= 1 && _texture?.GetAlphaAtUV(_isFlipped ? 1 - u : u, v) > ThickAlpha;
    }

    public void Render(in MapScreenRenderData frame)
    {
        if (Model.Visible && frame.Sees(Left, Top, Right, Bottom))
            frame.Context.Draw(_texture, Model.IsoX, Model.IsoY, _isFlipped ? -1 : 1, red: _red, green: _green, blue: _blue, alpha: Alpha);
    }
}
