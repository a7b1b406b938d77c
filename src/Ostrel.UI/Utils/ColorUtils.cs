using Devari2D;

namespace Ostrel.UI;

/// <summary>Colours are 0xRRGGBB; texts write them as "#RRGGBB", "0xRRGGBB" or with two digits of alpha in front.</summary>
public static class ColorUtils
{
    public static int ParseColorHex(string text) => LeadingNumber.ParseInt(WithPrefix(text)) ?? 0;

    /// <summary>The alpha of an eight-digit colour, 1 for any other text.</summary>
    public static double ParseAlpha(string text)
    {
        text = WithPrefix(text);
        return text.Length == 10 ? (LeadingNumber.ParseInt(text[..4]) ?? 0) / 255.0 : 1;
    }

    public static string GetColorHex(int color) => $"0x{color & 0xFFFFFF:X6}";

    public static double Red(int color) => ((color >> 16) & 0xFF) / 255.0;

    public static double Green(int color) => ((color >> 8) & 0xFF) / 255.0;

    public static double Blue(int color) => (color & 0xFF) / 255.0;

    public static int FromRGB(double red, double green, double blue) =>
        ((int)Math.Floor(red * 255) << 16) | ((int)Math.Floor(green * 255) << 8) | (int)Math.Floor(blue * 255);

    /// <summary>Multiplies channel by channel; alpha is dropped.</summary>
    public static int BlendColors(int first, int second) =>
        (BlendChannel(first, second, 16) << 16) | (BlendChannel(first, second, 8) << 8) | BlendChannel(first, second, 0);

    /// <summary>The colour that lies the given share of the way from the first to the second.</summary>
    public static int InterpolateColors(int first, int second, double ratio)
    {
        ratio = Math.Clamp(ratio, 0, 1);
        return FromRGB(
            Between(Red(first), Red(second), ratio),
            Between(Green(first), Green(second), ratio),
            Between(Blue(first), Blue(second), ratio));
    }

    /// <summary>Fades a control's colour after a delay; both times in seconds.</summary>
    public static void TweenColor(IBaseControl control, int toColor, double duration, double delay) =>
        GTween.Create(new TargetColorHelper(control, toColor))
            .Delay(delay)
            .Prop<TargetColorHelper>(static fade => fade.Progress, static (fade, progress) => fade.Progress = progress, 1, duration);

    private static double Between(double from, double to, double ratio) => from + (ratio * (to - from));

    private static int BlendChannel(int first, int second, int offset) =>
        ((first >> offset) & 0xFF) * ((second >> offset) & 0xFF) / 255;

    private static string WithPrefix(string text) => text.StartsWith('#') ? string.Concat("0x", text.AsSpan(1)) : text;

    /// <summary>The way of one control from its colour to another.</summary>
    private sealed class TargetColorHelper(IBaseControl target, int to)
    {
        private readonly int _from = target.Color;

        public double Progress
        {
            get;
            set
            {
                field = value;
                target.Color = value < 1 ? InterpolateColors(_from, to, value) : to;
            }
        }
    }
}
