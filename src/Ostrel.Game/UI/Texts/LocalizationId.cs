namespace Ostrel.Game.UI;

/// <summary>A file of texts that the content server has in each language.</summary>
public sealed class LocalizationId
{
    public static readonly LocalizationId Main = new("main", "localization2");
    public static readonly LocalizationId Museum = new("museum", "museum");

    private LocalizationId(string id, string fileName)
    {
        Id = id;
        FileName = fileName;
    }

    public string Id { get; }

    /// <summary>Without folder and extension.</summary>
    public string FileName { get; }
}
