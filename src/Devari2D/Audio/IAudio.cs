namespace Devari2D;

/// <summary>The sound output. Without a sound card everything runs silently and in real time.</summary>
public interface IAudio : IDisposable
{
    /// <summary>Starts MPEG audio. A streamed voice decodes while it plays; others are decoded once.</summary>
    IVoice Play(Func<Stream> openMp3, float volume, bool loop, bool streamed);
}

public interface IVoice : IDisposable
{
    float Volume { get; set; }

    bool Playing { get; }

    TimeSpan Length { get; }
}
