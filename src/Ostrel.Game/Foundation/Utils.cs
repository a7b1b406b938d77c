using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ostrel.Game.Foundation;

/// <summary>How numbers, prices and times read everywhere, and small sums.</summary>
public static partial class Utils
{
    public const int LongestTime = 128;

    /// <summary>Colour of an amount that suffices.</summary>
    public const int MaterialsEnough = 0x555555;

    /// <summary>Colour of an amount that may be sent.</summary>
    public const int SendMaterialsOk = 0x595966;

    /// <summary>Colour of an amount that is missing.</summary>
    public const int MissingMaterialsRed = 0xff001b;

    /// <summary>The frames per second for which steps per frame are tuned.</summary>
    public const int TargetFramerate = 60;

    /// <summary>Shows a picture grey: it cannot be had now.</summary>
    public static readonly GDesaturateFilter DesaturateFilter = new();

    private const string HexDigits = "0123456789ABCDEF";

    /// <summary>The units behind the numbers of a remaining time.</summary>
    public static string DaysLoca { get; set; } = "d";

    public static string HoursLoca { get; set; } = "h";

    public static string MinutesLoca { get; set; } = "m";

    public static string SecondsLoca { get; set; } = "s";

    /// <summary>The remaining time of a long event, with "%s" for the days.</summary>
    public static string EventDaysLoca { get; set; } = "%s d";

    /// <summary>Groups of three: 1234567 is "1 234 567".</summary>
    public static string FormatNumber(double inputNumber) => Group(NumberText(inputNumber));

    /// <summary>What a value reads like inside a text: whole numbers as <see cref="FormatNumber"/> writes them.</summary>
    public static object? InText(object? value) => value switch
    {
        int number => FormatNumber(number),
        long number => FormatNumber(number),
        double number => FormatNumber(number),
        _ => value,
    };

    /// <summary>A short form for narrow places, cut and never rounded: 12345 is "12 K".</summary>
    public static string FormatNumberKMBT(double inputNumber)
    {
        var text = NumberText(inputNumber);
        return text.Length switch
        {
            >= 14 => Group(text[..^12]) + " T",
            >= 11 => Group(text[..^9]) + " B",
            >= 8 => Group(text[..^6]) + " M",
            >= 5 => Group(text[..^3]) + " K",
            _ => Group(text),
        };
    }

    /// <summary>At least so many decimals: 4.5 is "4.50". The caller has rounded the price.</summary>
    public static string FormatCurrency(double price, int decimals)
    {
        var text = NumberText(price);
        var point = text.IndexOf('.', StringComparison.Ordinal);
        if (point < 0)
        {
            point = text.Length;
            text += ".";
        }
        return text.PadRight(point + 1 + decimals, '0');
    }

    /// <summary>The time left, in its two largest units ("2d 5h") or as "53:07:09".</summary>
    public static string CreateTimeString(int nowTime, int endTime, bool dotSeparator = false) =>
        WriteTime(stackalloc char[LongestTime], endTime - nowTime, dotSeparator).ToString();

    /// <summary>The time left of an event: whole days, and the last two days as a countdown.</summary>
    public static string CreateEventTimeString(int nowTime, int endTime) => WriteEventTime(stackalloc char[LongestTime], endTime - nowTime).ToString();

    /// <summary><see cref="CreateTimeString"/> for what counts every second, in room for <see cref="LongestTime"/> letters.</summary>
    public static ReadOnlySpan<char> WriteTime(Span<char> room, int secondsLeft, bool dotSeparator)
    {
        var left = Math.Max(0, secondsLeft);
        var (seconds, minutes, hours, days) = (left % 60, left / 60, left / 3600, left / SynchronizedTime.OneDayInSeconds);
        var rest = dotSeparator ? Put(Put(Put(room, hours, ":", "00"), minutes % 60, ":", "00"), seconds, "", "00")
            : days >= 1 ? PutTwo(room, days, DaysLoca, hours % 24, HoursLoca)
            : hours >= 1 ? PutTwo(room, hours, HoursLoca, minutes % 60, MinutesLoca)
            : minutes >= 1 ? PutTwo(room, minutes, MinutesLoca, seconds, SecondsLoca)
            : Put(room, seconds, SecondsLoca);
        return room[..^rest.Length];

        // Each gives the room that is left.
        static Span<char> Put(Span<char> room, int number, string unit, string? format = null)
        {
            number.TryFormat(room, out var digits, format, CultureInfo.InvariantCulture);
            unit.CopyTo(room[digits..]);
            return room[(digits + unit.Length)..];
        }

        static Span<char> PutTwo(Span<char> room, int large, string largeUnit, int small, string smallUnit)
        {
            room = Put(room, large, largeUnit);
            room[0] = ' ';
            return Put(room[1..], small, smallUnit);
        }
    }

    /// <summary>The same for <see cref="CreateEventTimeString"/>.</summary>
    public static ReadOnlySpan<char> WriteEventTime(Span<char> room, int secondsLeft)
    {
        var days = secondsLeft / SynchronizedTime.OneDayInSeconds;
        return days < 2
            ? WriteTime(room, secondsLeft, dotSeparator: true)
            : EventDaysLoca.Replace("%s", (days + 1).ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }

    /// <summary>The value rounded up to a multiple of the step; a step below 1 rounds up to a whole number.</summary>
    public static int RoundTo(double value, int step) => (int)FroundTo(value, step);

    /// <inheritdoc cref="RoundTo"/>
    public static double FroundTo(double value, int step) =>
        step < 1 ? Math.Ceiling(value) : Math.Ceiling(value / step) * step;

    /// <summary>Turns a step per frame into one for the milliseconds that really passed.</summary>
    public static double StepToDeltaTime(double deltaTime, double step) => step / (1000.0 / TargetFramerate) * deltaTime;

    /// <summary>A whole number from min to max, both included, on which nobody else has to agree.</summary>
    public static int RandomNumber(int min, int max) =>
        min + (int)Math.Floor(Random.Shared.NextDouble() * ((double)max - min + 1));

    public static string GenerateRandomID(int length = 32) =>
        length < 1 ? "" : Random.Shared.GetString(HexDigits, length);

    /// <summary>Whether the text has an address in it.</summary>
    public static bool ValidMail(string? text) => text is { Length: >= 3 } && Mail().IsMatch(text);

    /// <inheritdoc cref="GContext.OpenAddress"/>
    public static void OpenURL(string? url) => Engine.Instance.Context.OpenAddress(url);

    /// <summary>Networks that want a password of their own answer with a page in place of the server.</summary>
    public static bool IsWebPage(string answer)
    {
        const int Beginning = 255;
        var start = answer.AsSpan(0, Math.Min(answer.Length, Beginning));
        return start.Contains("<!doctype html", StringComparison.OrdinalIgnoreCase)
            || start.Contains("<html", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The shortest decimal text.</summary>
    public static string NumberText(double number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Group(string number)
    {
        var text = new StringBuilder(number);
        var point = number.IndexOf('.', StringComparison.Ordinal);
        for (var i = (point < 0 ? number.Length : point) - 3; i > (number[0] == '-' ? 1 : 0); i -= 3)
            text.Insert(i, ' ');
        return text.ToString();
    }

    [GeneratedRegex("[A-Z0-9._%-]+@[A-Z0-9.-]+.[A-Z][A-Z][A-Z]?", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Mail();
}
