/*
 * Names the changes that GameSettingsModel announces, with one typed key for each kind, and passes
 * the key's name to the base event. The event carries no new value, so a listener has to read that
 * from the model.
 */
namespace Ostrel.Game.Foundation;

public sealed class GameSettingsModelEvent(EventType<GameSettingsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<GameSettingsModelEvent> MusicToggle = new("GameSettingsServiceEvent.MUSIC_TOGGLE");
    public static readonly EventType<GameSettingsModelEvent> FxToggle = new("GameSettingsServiceEvent.FX_TOGGLE");
    public static readonly EventType<GameSettingsModelEvent> GemsConfirmationToggle =
        new("GameSettingsServiceEvent.GEMS_CONFIRMATION_TOGGLE");
    public static readonly EventType<GameSettingsModelEvent> MusicVolumeChanged =
        new("GameSettingsServiceEvent.MUSIC_VOLUME_CHANGED");
    public static readonly EventType<GameSettingsModelEvent> FxVolumeChanged =
        new("GameSettingsServiceEvent.FX_VOLUME_CHANGED");
    public static readonly EventType<GameSettingsModelEvent> SnowChanged = new("GameSettingsServiceEvent.SNOW_CHANGED");
    /// <summary>
    /// Sent on every pause and unpause, even a repeated one, since SetPause compares nothing first.
    /// </summary>
    public static readonly EventType<GameSettingsModelEvent> MusicAndFxToggled =
        new("GameSettingsServiceEvent.MUSIC_AND_FX_TOGGLED");
}
