using Devari2D;

namespace Ostrel.Tests;

/// <summary>The sound output of a story.</summary>
public sealed class Ears : IAudio
{
    private const string Effect = "fx - ";

    private readonly RecordingAudio _audio = new();

    /// <summary>By all stories of this process.</summary>
    public static HashSet<string> EverHeard { get; } = [];

    internal HashSet<string> Effects { get; } = [];

    internal IEnumerable<string> Sounding => _audio.Voices.Where(static voice => voice.Volume > 0).Select(static voice => voice.Name);

    public IVoice Play(string name, GAudioClip clip, double volume, bool loop)
    {
        if (name.StartsWith(Effect, StringComparison.Ordinal) && Effects.Add(name[Effect.Length..]))
            EverHeard.Add(name[Effect.Length..]);
        return _audio.Play(name, clip, volume, loop);
    }

    public void Dispose() => _audio.Dispose();
}
