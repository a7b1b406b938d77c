namespace Ostrel.Game.Services;

/// <summary>What a request may tell the loader besides the file's name.</summary>
public record LoaderData
{
    /// <summary>A file that fails again and again is worth a warning.</summary>
    public bool LogWarning { get; init; }
}
