/*
 * Checks how a settings model built from JSON reads loosely typed flags, when it counts as
 * changed, and how a pause differs from the player's choice. Read builds the model from literal
 * JSON, and Note collects the types of the events it raises in order.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class GameSettingsModelTests : GameTest
{
    private readonly List<string> _events = [];

    [Fact]
    public void SwitchingSoundOnMakesItAudible()
    {
        var settings = Read("""{"fx":0,"music":true,"musicVolume":30,"clouds":"1","scale":778}""");
        settings.AddEventListener(GameSettingsModelEvent.FxToggle, Note);
        settings.AddEventListener(GameSettingsModelEvent.FxVolumeChanged, Note);
        Assert.Equal((true, false, 0.778), (settings.MusicOn, settings.Clouds, settings.CityScale));

        // The JSON already has sound off, so this assignment is no change; switching the map
        // editor on does not count as one either.
        settings.FxOn = false;
        settings.MapEditor = true;
        Assert.False(settings.Changed);

        // The JSON gives no sound volume, so switching on has to end at an audible 50. The volume
        // event comes before the toggle event.
        settings.FxOn = true;
        Assert.Equal(50, settings.FxVolume);
        Assert.True(settings.Changed);
        Assert.Equal(["GameSettingsServiceEvent.FX_VOLUME_CHANGED", "GameSettingsServiceEvent.FX_TOGGLE"], _events);
    }

    [Fact]
    public void APauseLeavesThePlayersChoice()
    {
        var settings = Read("""{"fx":1,"music":1}""");
        settings.PauseMusicAndFx();
        Assert.Equal((false, true), (settings.MusicOn, settings.MusicChosen));
        settings.UnpauseMusicAndFx();
        Assert.Equal((true, false), (settings.MusicOn, settings.Changed));
    }

    private static GameSettingsModel Read(string json) => new(new JsonView(JsonDocument.Parse(json).RootElement));

    private void Note(GameSettingsModelEvent e) => _events.Add(e.Type);
}
