/*
 * Shows one way of drawing per sprite, with the sea tiled behind them through a filter that shifts
 * its pixels. Build loads the textures, sets the colour matrix and places the labels; Render
 * repeats the draw calls for each frame at positions that match those labels. The nested filter
 * makes its wave map once and afterwards changes only an offset.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Sprites in all their ways over a rippling sea: plain, turned, mirrored, tinted, faded and through filters.</summary>
internal sealed class SpritesScene : EngineScene
{
    private readonly RippleFilter _ripple = new();
    private readonly GDesaturateFilter _grey = new();
    private readonly GColorMatrixFilter _night = new();
    private GTexture _sea = null!;
    private GTexture _house = null!;
    private GTexture _mill = null!;

    protected override void Build()
    {
        // Repeating lets a lookup that the ripple pushes past one edge go on at the opposite one.
        _sea = GalleryAssets.Texture("art/texture/pattern_1.png", repeat: true);
        _house = GalleryAssets.Texture("art/atlas/building/townhall.png");
        _mill = GalleryAssets.Texture("art/atlas/building/windmill.png");
        // Less red and green, a little more blue.
        _night.SetMatrix([0.35f, 0.1f, 0, 0, 0, 0.05f, 0.45f, 0, 0, 0.02f, 0.1f, 0.1f, 0.7f, 0, 0.1f, 0, 0, 0, 1, 0]);
        string[] names = ["plain", "grey", "colour matrix", "turned", "mirrored", "tinted", "faded"];
        // The first three labels stand at 100, 500 and 900 in the upper row, the other four at 60,
        // 370, 680 and 990 in the lower.
        for (var i = 0; i < names.Length; i++)
            Elements.AddChild(GalleryAssets.Label(names[i], i < 3 ? 100 + i * 400 : 60 + (i - 3) * 310, i < 3 ? 20 : 400));
    }

    protected override void Render()
    {
        // Tiles are drawn by their centres, hence the added halves; the last ones may reach past
        // the edges so that no strip stays bare.
        for (var y = 0; y < Height; y += (int)_sea.Height)
        {
            for (var x = 0; x < Width; x += (int)_sea.Width)
                Context.Draw(_sea, x + _sea.Width / 2, y + _sea.Height / 2, alpha: 0.6, filter: _ripple);
        }
        Context.Draw(_house, 230, 220, 0.7, 0.7);
        Context.Draw(_house, 630, 220, 0.7, 0.7, filter: _grey);
        Context.Draw(_house, 1030, 220, 0.7, 0.7, filter: _night);
        Context.Draw(_mill, 160, 570, rotation: Engine.Time);
        Context.Draw(_mill, 470, 570, -1);
        Context.Draw(_mill, 780, 570, red: 1, green: 0.6, blue: 0.5);
        Context.Draw(_mill, 1090, 570, alpha: 0.4);
    }

    /// <summary>Moves a map of waves under the sea.</summary>
    private sealed class RippleFilter : GFilter
    {
        private const int Size = 64;

        public RippleFilter()
            : base("Devari2D/DisplacementShader")
        {
            var pixels = new byte[Size * Size * 4];
            for (var i = 0; i < Size * Size; i++)
            {
                // One full turn over 64 pixels, used only in whole multiples, makes opposite edges
                // of the map meet without a seam.
                var (x, y) = (i % Size * Math.Tau / Size, i / Size * Math.Tau / Size);
                // The sine keeps the value between 28 and 228, so the cast to a byte cannot
                // overflow; 128 is the middle.
                pixels[i * 4] = (byte)(128 + 100 * Math.Sin(y * 2 + Math.Sin(x)));
                pixels[i * 4 + 1] = (byte)(128 + 100 * Math.Sin(x * 3 + Math.Sin(y * 2)));
                pixels[i * 4 + 3] = 255;
            }
            Material.SetTexture(new GNativeImage(Size, Size, pixels));
            Material.SetFloat("_ScaleX", 0.03);
            Material.SetFloat("_ScaleY", 0.03);
        }

        public override void Bind() => Material.SetFloat("_Offset", Engine.Instance.Time * 0.05);
    }
}
