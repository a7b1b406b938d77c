namespace Devari2D;

/// <summary>A sound that is read from its file while it plays. It holds no memory and no file.</summary>
public sealed class GAudioClip
{
    private GAudioClip(string path, Mp3Info info)
    {
        Path = path;
        Info = info;
    }

    public string Path { get; }

    /// <summary>Seconds, exact to a sample: the end of an effect is timed by it.</summary>
    public double Length => (double)Info.SampleCount / Info.SampleRate;

    public int SampleRate => Info.SampleRate;

    public int Channels => Info.Channels;

    internal Mp3Info Info { get; }

    /// <summary>Reads the frame headers of an MP3 file. A bad file raises an error that names it and its fault.</summary>
    public static GAudioClip Open(string path)
    {
        using var file = OpenFile(path);
        return new GAudioClip(path, Mp3Info.Read(file, path));
    }

    /// <summary>Decodes the clip from its start; once, or again and again without a gap.</summary>
    public GAudioDecoder Decode(bool loop) => new(OpenFile(Path), Info, loop);

    // A sound may be replaced or deleted on disk while it plays.
    private static FileStream OpenFile(string path) =>
        new(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 16 * 1024);
}
