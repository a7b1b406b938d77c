namespace Ostrel.Game.UI;

public sealed class LocalizationEvent(LocalizationId locaId) : ContextEvent(Updated.Name)
{
    /// <summary>The texts of a file are there.</summary>
    public static readonly EventType<LocalizationEvent> Updated = new("LocalizationEvent.UPDATED");

    public LocalizationId LocaId { get; } = locaId;
}
