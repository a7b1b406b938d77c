using System.Drawing;

namespace Devari2D;

/// <summary>
/// The stage has at most 1080 lines: a larger or sharper window shows no more than others, but the same in more pixels. So a pixel of
/// the stage may be wider than one of the window.
/// </summary>
public static class StagePixels
{
    private const float MostLines = 1080;

    extension(IWindow window)
    {
        public Size StageSize => Size.Round(window.PixelSize / window.Fineness);

        /// <summary>Pixels of the stage in one of the points in which the system counts.</summary>
        public float StagePixelsPerPoint => window.PixelsPerPoint / window.Fineness;

        private float Fineness => Math.Max(1, window.PixelSize.Height / MostLines);
    }
}
