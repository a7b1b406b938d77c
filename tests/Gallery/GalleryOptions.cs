/*
 * Turns the command line into one immutable record: leading words name the scene and its
 * arguments, and the rest is read as pairs of option and value.
 */
using System.Drawing;
using System.Globalization;

namespace Ostrel.Gallery;

/// <summary>What the gallery is asked for. Without a scene a picture of every one is saved.</summary>
internal sealed record GalleryOptions(string? Scene, string[] Arguments, string? Picture, double Time, Size Size)
{
    public const string Usage = """
        Usage: Gallery SCENE [ARGUMENT] [--size WxH]                        shows a scene in a window
               Gallery SCENE [ARGUMENT] --save FILE [--time S] [--size WxH] saves what it shows after S seconds
               Gallery --save FOLDER [--time S] [--size WxH]                saves a picture of every scene
        """;

    /// <summary>Null when the arguments are not understood.</summary>
    public static GalleryOptions? Parse(string[] arguments)
    {
        // The first word with a leading dash ends the scene arguments, so a negative number cannot
        // be one of them; it is read as an option and rejected.
        var words = arguments.TakeWhile(static word => !word.StartsWith('-')).ToArray();
        var options = new GalleryOptions(words.FirstOrDefault(), [.. words.Skip(1)], null, 1, new Size(1920, 1080));
        for (var index = words.Length; index < arguments.Length; index += 2)
        {
            var value = index + 1 < arguments.Length ? arguments[index + 1] : "";
            switch (arguments[index])
            {
                case "--save" when value.Length > 0:
                    // A repeated option replaces the earlier value. Saving every scene relies on
                    // this, as it appends its own --save after the arguments it was given.
                    options = options with { Picture = value };
                    break;
                case "--time" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds):
                    options = options with { Time = seconds };
                    break;
                case "--size" when value.Split('x') is [var width, var height]
                    && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w > 0 && h > 0:
                    options = options with { Size = new Size(w, h) };
                    break;
                default:
                    return null;
            }
        }
        // A record without a scene therefore has a picture path, which the run over every scene
        // uses as its folder without a check.
        return options.Scene is null && options.Picture is null ? null : options;
    }
}
