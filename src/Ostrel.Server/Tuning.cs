using System.Text.Json;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>The figures of "Tuning.json". Each rule reads its own section into a record of its own.</summary>
internal static class Tuning
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { RespectRequiredConstructorParameters = true };
    private static readonly JsonView Figures = Load();

    public static int LoadsPerPurse => Figures.Int("loadsPerPurse");

    public static double ShareOfMedianCrew => Figures.Number("shareOfMedianCrew");

    /// <summary>The material with which captains are recruited.</summary>
    public static int RecruitToken => Figures.Int("recruitToken");

    public static double ShareOfALoad(int material) =>
        Figures.Object("shareOfALoad")!.Value is var shares && shares.Has($"{material}") ? shares.Number($"{material}") : shares.Number("other");

    public static T Section<T>(string name) => Figures.Element.GetProperty(name).Deserialize<T>(Options)!;

    private static JsonView Load()
    {
        using var stream = typeof(Tuning).Assembly.GetManifestResourceStream("Tuning.json")!;
        using var json = JsonDocument.Parse(stream, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
        return new JsonView(json.RootElement.Clone());
    }
}

/// <summary>Whole numbers to draw from, both ends included.</summary>
internal readonly record struct Between(int From, int To)
{
    public int Draw(Random random) => random.Next(From, To + 1);
}
