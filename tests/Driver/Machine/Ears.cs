namespace Ostrel.Tests;

/// <summary>The sound output of a story.</summary>
internal sealed class Ears : IAudio
{
    private const string Effect = "fx - ";

    /// <summary>Where each effect that a story plays leaves an empty file of its name; null when nobody asks.</summary>
    private static readonly string? Folder = Environment.GetEnvironmentVariable("OSTREL_SOUNDS") is { Length: > 0 } folder ? folder : null;

    private readonly RecordingAudio _audio = new();

    public HashSet<string> Effects { get; } = [];

    public IEnumerable<string> Sounding => _audio.Voices.Where(static voice => voice.Volume > 0).Select(static voice => voice.Name);

    public IVoice Play(string name, GAudioClip clip, double volume, bool loop)
    {
        if (name.StartsWith(Effect, StringComparison.Ordinal) && name[Effect.Length..] is var effect && Effects.Add(effect) && Folder is not null)
            File.Open(Path.Combine(Directory.CreateDirectory(Folder).FullName, effect), FileMode.OpenOrCreate, FileAccess.Read, FileShare.ReadWrite).Dispose();
        return _audio.Play(name, clip, volume, loop);
    }

    public void Dispose() => _audio.Dispose();
}
