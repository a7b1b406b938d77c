using NLayer;

namespace Devari2D;

/// <summary>Decodes a clip piece by piece, without the silence that its encoder added. Not for two threads at once.</summary>
public sealed class GAudioDecoder : IDisposable
{
    private readonly Stream _file;
    private readonly Mp3Info _info;
    private readonly bool _loop;
    private readonly MpegFile _frames;
    private long _left;

    internal GAudioDecoder(Stream file, Mp3Info info, bool loop)
    {
        _file = file;
        _info = info;
        _loop = loop;
        _frames = new MpegFile(new AudioPart(file, info.AudioStart));
        SkipSilence();
    }

    /// <summary>Fills the buffer with the samples of all channels in turn; fewer come at the end, then none.</summary>
    public int Read(float[] buffer)
    {
        var filled = 0;
        while (filled < buffer.Length)
        {
            var read = _frames.ReadSamples(buffer, filled, (int)Math.Min(buffer.Length - filled, _left));
            _left -= read;
            filled += read;
            if (_left > 0 && read > 0)
                continue;
            // A file that became shorter since it was opened ends here, too.
            if (!_loop || read == 0)
                break;
            _frames.Position = 0;
            SkipSilence();
        }
        return filled;
    }

    public void Dispose()
    {
        _frames.Dispose();
        _file.Dispose();
    }

    private void SkipSilence()
    {
        var silence = new float[_info.SkippedSamples * _info.Channels];
        for (int done = 0, read = -1; done < silence.Length && read != 0; done += read)
            read = _frames.ReadSamples(silence, done, silence.Length - done);
        _left = _info.SampleCount * _info.Channels;
    }
}
