/*
 * Reports the size of the native stage and compares it with the safe area. Both are equal here, so
 * HasNotch and HasHomeIndicator give false.
 */
using System.Drawing;
using Devari2D;

namespace Ostrel.UI;

public static class ScreenUtils
{
    public static int RealScreenWidth => Screen.Width;

    public static int RealScreenHeight => Screen.Height;

    public static bool HasNotch => SafeArea.Width < Screen.Width;

    public static bool HasHomeIndicator => SafeArea.Height < Screen.Height;

    private static Size Screen => Engine.Instance.Context.NativeStage;

    // Nothing cuts into a desktop window.
    private static Rectangle SafeArea => new(Point.Empty, Screen);
}
