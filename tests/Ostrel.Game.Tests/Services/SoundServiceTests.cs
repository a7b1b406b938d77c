/*
 * Tests the music, ambient sounds and effects of the sound service by the voices that a recording
 * audio engine keeps. The constructor loads the clips and two music definitions, City and Map,
 * before it creates the service. A test then starts sounds, moves time on with Go, and compares
 * names and volumes through Volume or Sounding. Expected volumes follow from the settings: 0.8 for
 * music and 0.5 for effects, scaled by how far a fade has come.
 */
using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class SoundServiceTests : AssetTest
{
    // The clip lasts 13,000 samples: 200 of them are 58.96 seconds.
    private const string City = """
        {"def_id":1,"name":"city","music_name":"city1,city2","fade_in_time":4,"fade_out_time":6,"repeat_min":200,"repeat_max":200,
        "silence_min":30,"silence_max":30,"persistent_ambient":"harbour",
        "ambients":{"ambient":[{"ambient_name":"gull","delay":1000000,"repeat_count":2},{"ambient_name":"bell","repeat_count":1}]}}
        """;
    /// <summary>
    /// Unlike City it has no fade-out, rest or persistent ambient. It shares the gull with City, so
    /// the tests can see whether the turns of a sound carry over between scenes.
    /// </summary>
    private const string Map = """
        {"def_id":2,"name":"map","music_name":"sea1","fade_in_time":2,"repeat_min":99,"repeat_max":99,
        "ambients":{"ambient":[{"ambient_name":"gull","delay":1000000,"repeat_count":2}]}}
        """;

    private readonly GameSettingsModel _settings = new(new JsonView(JsonElement.Parse(
        """{"fx":1,"music":1,"fxVolume":50,"musicVolume":80}""")));
    private readonly SoundService _service;

    public SoundServiceTests()
    {
        var tone = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Services", "tone.mp3"));
        foreach (var name in (string[])["music/city1", "music/city2", "music/sea1", "ambient/harbour", "fx/gull", "fx/bell", "fx/uiClicked", "fx/notificationSound"])
            Content[$"sound/{name}.mp3"] = tone;
        // The session has to start after Content is filled, or its file list would lack the
        // sounds. Loading them here lets the tests move time on without waiting for the server.
        StartSession();
        Load(Storage.GetMusicSound("city1"));
        Load(Storage.GetMusicSound("city2"));
        Load(Storage.GetMusicSound("sea1"));
        Load(Storage.GetPersistentAmbient("harbour"));
        foreach (var name in (string[])["gull", "bell", "uiClicked", "notificationSound"])
            Load(Storage.GetFxSound(name));
        // Three dollar signs make {{{ }}} the insertion marks, so the double braces that close the
        // JSON stay plain text.
        GameContext.SetValue(DefinitionsDatabase.Load(
            [new("music.json", Encoding.UTF8.GetBytes($$$"""{"items":{"item":[{{{City}}},{{{Map}}}]}}"""))]));
        _service = new SoundService(_settings);
        GameContext.SetValue(_service);
        _service.SetVolume(1);
    }

    [Fact]
    public void MusicFadesInHoldsFadesOutRestsAndBeginsAnew()
    {
        _service.PlayMusic(MusicKey.City);

        Assert.Equal(0, Volume("music - city"));
        // Half of the 4 seconds of fading in, so half of 0.8.
        Go(2);
        Assert.Equal(0.4, Volume("music - city")!.Value, 0.02);
        // Now at 62.9 seconds, just before the fade-out begins at 4 + 58.96.
        Go(2 + 58.9);
        Assert.Equal(0.8, Volume("music - city")!.Value, 0.02);
        // About 3 of the 6 seconds of fading out have gone.
        Go(3);
        Assert.Equal(0.4, Volume("music - city")!.Value, 0.02);
        // At 97.9 seconds the rest of 30 seconds is nearly over; it ends at about 98.96, and the
        // next fade-in is complete 4 seconds later.
        Go(3 + 29);
        Assert.Equal(0, Volume("music - city")!.Value, 0.02);
        Go(1 + 4);
        Assert.Equal(0.8, Volume("music - city")!.Value, 0.02);
    }

    [Fact]
    public void WhatRingsOnIsRelievedByTheNextSession()
    {
        _service.PlayMusic(MusicKey.City);
        Go(10);
        _service.RingOn();
        _service.Dispose();
        // Even with the tweens gone, the voice that rings on must keep its volume after its
        // service is disposed.
        GTween.AbortAll();
        Assert.Equal(0.8, Volume("music - city")!.Value, 0.02);

        using var next = new SoundService(_settings);
        next.PlayMusic(MusicKey.Map);
        Go(3);
        // The new service has taken over the old voice: 3 of City's 6 seconds of fading out leave
        // 0.4, while Map is full after 2.
        Assert.Equal([("music - city", 0.4), ("music - map", 0.8)], Sounding());
    }

    [Fact]
    public void AThemeLeavesSoftlyWhileTheNextOneBegins()
    {
        _service.PlayMusic(MusicKey.City);
        Go(10);
        _service.PlayMusic(MusicKey.Map);
        Go(3);

        Assert.Equal([("music - city", 0.4), ("music - map", 0.8)], Sounding());
        Go(4);
        Assert.Equal([("music - map", 0.8)], Sounding());
        // City comes for 2 seconds, Map for 1, then City again for 1. The first City has then
        // faded for only 2 of its 6 seconds, so two voices share one name.
        _service.PlayMusic(MusicKey.City);
        Go(2);
        _service.PlayMusic(MusicKey.Map);
        Go(1);
        _service.PlayMusic(MusicKey.City);
        Go(1);
        // The music of the first visit still fades, while that of the second begins.
        Assert.Equal(2, Sounding().Count(static sound => sound.Name == "music - city"));
        GameContext.Dispose();
        Assert.Empty(Sounding());
    }

    [Fact]
    public void MusicThatIsSwitchedOnInItsRestBeginsOnce()
    {
        _service.PlayMusic(MusicKey.City);
        Go(4 + 59 + 6 + 10);
        // After 79 seconds the music is some 10 seconds into its rest, which would end at about
        // 99. Switching on begins a new round at once, and the old end of the rest, passed by the
        // last step, must not begin another.
        _settings.MusicOn = false;
        Assert.Empty(Sounding());

        _settings.MusicOn = true;
        Go(10);
        Assert.Equal(0.8, Volume("music - city")!.Value, 0.02);
        // When its rest would have ended.
        Go(12);
        Assert.Equal(0.8, Volume("music - city")!.Value, 0.02);
    }

    [Fact]
    public void TheTunesOfASceneTakeTurnsHoweverOftenItIsLeft()
    {
        HashSet<GAudioClip> heard = [];
        for (var visit = 0; visit < 2; visit++)
        {
            _service.PlayMusic(MusicKey.City);
            // The last voice is the newest; one from the visit before may still be fading under
            // the same name.
            heard.Add(Voices.Last(static voice => voice.Name == "music - city").Clip);
            _service.PlayMusic(MusicKey.Map);
        }

        Assert.Equal([Storage.GetMusicSound("city1").Asset, Storage.GetMusicSound("city2").Asset], heard.OrderBy(static clip => clip.Path));
    }

    [Fact]
    public void AmbientSoundsRestAfterTheirTurnsInEveryScene()
    {
        _service.PlayMusic(MusicKey.City);
        Assert.Equal(("persistent ambient - harbour", 0.8), Voices.Where(voice => voice.Loop).Select(v => (v.Name, v.Volume)).Single());
        var heard = new HashSet<RecordedVoice>();
        for (var second = 0.0; second < 120; second += 0.1)
        {
            // Short steps catch the brief sounds while they are among the voices, and the set
            // counts each voice once however often it is seen.
            Go(0.1);
            heard.UnionWith(Voices.Where(voice => voice.Name.StartsWith("ambient", StringComparison.Ordinal)));
            if (second is > 60 and < 60.1)
                _service.PlayMusic(MusicKey.Map);
        }

        // Both scenes list the gull with two turns, yet it is heard twice in all: its long delay
        // goes on through the change of scene. The bell has no delay and keeps returning.
        Assert.Equal(2, heard.Count(voice => voice.Name == "ambient - gull"));
        Assert.InRange(heard.Count(voice => voice.Name == "ambient - bell"), 4, 30);
        _service.PlayMusic(MusicKey.City);
        _settings.MusicVolume = 20;
        Assert.Equal(0.2, Volume("persistent ambient - harbour"));
    }

    [Fact]
    public void EffectsOverlapUntilTheyEndOrAreSwitchedOff()
    {
        _service.PlayFx(FxKey.UiClicked);
        _service.PlayFx(FxKey.UiClicked);
        // Two clicks at the same moment make one voice; the click 0.1 seconds later gets a voice
        // of its own.
        Assert.Single(Sounding());
        Go(0.1);
        _service.PlayFx(FxKey.UiClicked);
        _service.PlayFx(FxKey.NotificationSound, isSingletonSound: true);
        _service.PlayFx(FxKey.NotificationSound, isSingletonSound: true);
        _service.PlayFx("");
        Assert.Equal([("fx - notificationSound", 0.5), ("fx - uiClicked", 0.5), ("fx - uiClicked", 0.5)], Sounding());

        _settings.FxVolume = 100;
        Go(0.7);
        // The first click, now 0.8 seconds old, has ended, and the one begun 0.1 later still
        // sounds. The new volume reaches voices that were already playing.
        Assert.Equal([("fx - notificationSound", 1), ("fx - uiClicked", 1)], Sounding());

        _settings.PauseMusicAndFx();
        _service.PlayFx(FxKey.UiClicked);
        Assert.Empty(Sounding());
        _settings.UnpauseMusicAndFx();
        // The pause cut this sound off, so its singleton rule must not hold back a new start.
        _service.PlayFx(FxKey.NotificationSound, isSingletonSound: true);
        Assert.Single(Sounding());
        Go(0.9);
        Assert.Empty(Sounding());
    }

    private static IReadOnlyList<RecordedVoice> Voices => ((RecordingAudio)Engine.Instance.Audio).Voices;

    /// <summary>
    /// Null when no such voice sounds. Two voices of one name throw, so a test that reads the
    /// volume also proves that the music did not begin twice.
    /// </summary>
    private static double? Volume(string name) => Voices.SingleOrDefault(voice => voice.Name == name)?.Volume;

    /// <summary>Without what is heard only now and then.</summary>
    private static IEnumerable<(string Name, double Volume)> Sounding() => Voices
        .Where(static voice => !voice.Name.StartsWith("ambient", StringComparison.Ordinal))
        .Select(static voice => (voice.Name, Math.Round(voice.Volume, 1))).Order();

    /// <summary>
    /// Time goes in steps of 0.1 so that fades and timers run as they would over frames. The limit
    /// of 0.001 keeps a rounding remainder from adding a step.
    /// </summary>
    private void Go(double seconds)
    {
        for (var left = seconds; left > 0.001; left -= 0.1)
            PassSeconds(0.1);
    }
}
