namespace Devari2D;

/// <summary>The sound output. Without a sound card everything runs silently and in real time.</summary>
public interface IAudio : IDisposable
{
    /// <summary>Starts a clip; any number sound at once, also of one clip. The name is for messages.</summary>
    IVoice Play(string name, GAudioClip clip, double volume, bool loop);
}

/// <summary>One sounding clip. Disposing it silences it at once.</summary>
public interface IVoice : IDisposable
{
    /// <summary>0 to 1.</summary>
    double Volume { get; set; }
}
