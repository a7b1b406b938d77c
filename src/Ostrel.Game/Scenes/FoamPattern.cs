/*
 * Draws a texture whose alpha and shift follow one clock. FindTexture must have answered true
 * before the other methods run, since they use the texture unchecked. Update moves the clock and
 * writes the shift into the texture itself; Fill then tiles a rectangle with it, and Render draws
 * it at those listed positions that the frame sees.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A repeating picture of foam that fades in and out and sways by a pixel as it does.</summary>
internal sealed class FoamPattern(string textureId, bool fadesIn)
{
    private const double FadeTime = 1000;
    private const double TransparentAlpha = 0.06;
    private const double SolidAlpha = 0.24;

    private bool _fadesIn = fadesIn;
    private GTexture? _texture;
    private double _time;
    private double _alpha;

    public string TextureId => textureId;

    public bool FindTexture()
    {
        _texture = GTextureManager.GetTexture(textureId);
        _texture?.PivotOnCorner();
        return _texture is not null;
    }

    public void Update(double deltaTime, double driftX, double driftY, int swayY)
    {
        // The cap lets a long frame end exactly on the final value, where the opposite fade
        // begins: alpha 0.24 and sway 1, or 0.06 and 0.
        _time = Math.Min(_time + deltaTime, FadeTime);
        var change = SolidAlpha - TransparentAlpha;
        _alpha = _fadesIn
            ? Equation.EaseInOutSine(_time, TransparentAlpha, change, FadeTime)
            : Equation.EaseInOutSine(_time, SolidAlpha, -change, FadeTime);
        var sway = _fadesIn
            ? Equation.EaseInOutSine(_time, 0, 1, FadeTime)
            : Equation.EaseInOutSine(_time, 1, -1, FadeTime);
        var texture = _texture!;
        // The remainder is in pixels and the division makes it a part of the texture: 65 pixels on
        // a width of 64 give 1/64.
        texture.U = (sway + driftX) % texture.Width / texture.Width;
        texture.V = (swayY * sway + driftY) % texture.Height / texture.Height;
        if (_time < FadeTime)
            return;
        _fadesIn = !_fadesIn;
        _time = 0;
    }

    public void Fill(GContext context, double left, double top, double right, double bottom)
    {
        var texture = _texture!;
        // Starting at a multiple of the width keeps the tiles in place when the rectangle moves: a
        // left of -10 with a width of 64 starts at -64.
        for (var x = Math.Floor(left / texture.Width) * texture.Width; x < right; x += texture.Width)
        {
            for (var y = Math.Floor(top / texture.Height) * texture.Height; y < bottom; y += texture.Height)
                context.Draw(texture, x, y, alpha: _alpha);
        }
    }

    public void Render(in CityFrame frame, List<GPoint> positions)
    {
        var texture = _texture!;
        foreach (var position in positions)
        {
            if (frame.Sees(position.X, position.Y, position.X + texture.Width, position.Y + texture.Height))
                frame.Context.Draw(texture, position.X, position.Y, alpha: _alpha);
        }
    }
}
