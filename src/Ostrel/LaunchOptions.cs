using System.Globalization;

namespace Ostrel;

/// <summary>What may stand behind the program's name: where the player's files live, and after how many seconds to close by itself.</summary>
internal sealed record LaunchOptions(string DataFolder, double Seconds)
{
    public const string Usage = "Usage: Ostrel [--data FOLDER] [--seconds N]";

    /// <summary>Null when the arguments are not understood.</summary>
    public static LaunchOptions? Parse(string[] arguments)
    {
        var home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var options = new LaunchOptions(Path.Combine(home, "Ostrel"), double.PositiveInfinity);
        for (var index = 0; index < arguments.Length; index += 2)
        {
            var value = index + 1 < arguments.Length ? arguments[index + 1] : "";
            if (arguments[index] == "--data" && value.Length > 0)
                options = options with { DataFolder = Path.GetFullPath(value) };
            else if (arguments[index] == "--seconds" && double.TryParse(value, CultureInfo.InvariantCulture, out var seconds))
                options = options with { Seconds = seconds };
            else
                return null;
        }
        return options;
    }
}
