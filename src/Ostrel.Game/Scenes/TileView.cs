/*
 * Holds a tile's texture, place and scale. The place is zero until SetPosition is called, and the
 * scale is 1 until SetScale.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A fixed piece of the ground; its position is the top-left corner of its picture.</summary>
public sealed class TileView : BaseTileView
{
    private int _tileX;
    private int _tileY;
    private double _isoX;
    private double _isoY;

    public TileView(GTexture texture)
    {
        Texture = texture;
        // Called on the texture, not the view, so views with the same texture share the pivot.
        texture.PivotOnCorner();
    }

    public override double IsoX => _isoX;

    public override double IsoY => _isoY;

    public override int TileX => _tileX;

    public override int TileY => _tileY;

    public double ScaleX { get; private set; } = 1;

    public double ScaleY { get; private set; } = 1;

    /// <summary>
    /// Neither pair is derived from the other; the caller keeps them in agreement.
    /// </summary>
    public override void SetPosition(int tileX, int tileY, double isoX, double isoY) =>
        (_tileX, _tileY, _isoX, _isoY) = (tileX, tileY, isoX, isoY);

    public void SetScale(double scaleX, double scaleY) => (ScaleX, ScaleY) = (scaleX, scaleY);
}
