namespace Devari2D;

/// <summary>Plays nothing and keeps what would sound, so that everything above runs without a sound card.</summary>
public sealed class RecordingAudio : IAudio
{
    private readonly List<RecordedVoice> _voices = [];

    /// <summary>What was started and not stopped, oldest first.</summary>
    public IReadOnlyList<RecordedVoice> Voices => _voices;

    public IVoice Play(string name, GAudioClip clip, double volume, bool loop)
    {
        var voice = new RecordedVoice(name, clip, loop, _voices) { Volume = volume };
        _voices.Add(voice);
        return voice;
    }

    public void Dispose() => _voices.Clear();
}

public sealed class RecordedVoice : IVoice
{
    private readonly List<RecordedVoice> _voices;

    internal RecordedVoice(string name, GAudioClip clip, bool loop, List<RecordedVoice> voices)
    {
        Name = name;
        Clip = clip;
        Loop = loop;
        _voices = voices;
    }

    public string Name { get; }

    public GAudioClip Clip { get; }

    public bool Loop { get; }

    public double Volume { get; set; }

    public void Dispose() => _voices.Remove(this);
}
