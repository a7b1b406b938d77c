using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

/// <summary>A sounding clip. The main thread sets its volume and ends it, the sound thread fills it.</summary>
internal sealed unsafe class SdlVoice : IVoice
{
    /// <summary>Decoded ahead, so that a busy moment of the machine is not heard.</summary>
    public static readonly TimeSpan TimeAhead = TimeSpan.FromSeconds(0.4);

    /// <summary>Seconds. A sound that is cut off in mid-swing ticks.</summary>
    private const double FadeOut = 0.3;

    private readonly Lock _lock = new();
    private readonly GAudioClip _clip;
    private readonly bool _loop;
    private readonly int _bytesAhead;
    private SDL_AudioStream* _stream;
    private GAudioDecoder? _decoder;
    private float[]? _samples;
    private bool _decoded;
    private bool _ended;

    public SdlVoice(SDL_AudioDeviceID device, string name, GAudioClip clip, double volume, bool loop)
    {
        Name = name;
        Volume = volume;
        _clip = clip;
        _loop = loop;
        _bytesAhead = (int)(clip.SampleRate * TimeAhead.TotalSeconds) * clip.Channels * sizeof(float);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.SampleRate };
        _stream = SDL_CreateAudioStream(&format, null);
        SDL_SetAudioStreamGain(_stream, (float)volume);
        SDL_BindAudioStream(device, _stream);
    }

    public string Name { get; }

    public double Volume
    {
        get;
        set
        {
            field = value;
            lock (_lock)
            {
                if (_stream != null)
                    SDL_SetAudioStreamGain(_stream, (float)value);
            }
        }
    }

    /// <summary>Fills up what is decoded ahead; false once all of it was heard or the voice was ended.</summary>
    public bool Decode()
    {
        while (GetBytesLeft() is >= 0 and var left)
        {
            if (left >= _bytesAhead || (_decoded && left > 0))
                return true;
            if (_decoded)
                Free();
            else
                DecodePiece();
        }
        _decoder?.Dispose();
        return false;
    }

    /// <summary>Leaves nothing to be heard but the fading out of what was decoded ahead.</summary>
    public void Dispose()
    {
        lock (_lock)
        {
            if (_stream == null || _ended)
                return;
            _ended = _decoded = true;
            SDL_LockAudioStream(_stream);
            FadeRest();
            SDL_UnlockAudioStream(_stream);
        }
    }

    /// <summary>Silences it at once.</summary>
    public void Free()
    {
        lock (_lock)
        {
            if (_stream != null)
                SDL_DestroyAudioStream(_stream);
            _stream = null;
        }
    }

    /// <summary>SDL changes a volume in steps, so the samples themselves become softer.</summary>
    private void FadeRest()
    {
        // What the stream gives is what its device takes: whole numbers when nothing else sounds.
        SDL_AudioSpec given;
        SDL_GetAudioStreamFormat(_stream, null, &given);
        var rest = new byte[(int)(given.freq * FadeOut) * given.channels * SDL_AUDIO_BYTESIZE(given.format)];
        var soft = given with { format = SDL_AUDIO_F32 };
        byte* converted = null;
        var size = 0;
        fixed (byte* samples = rest)
        {
            var taken = SDL_GetAudioStreamData(_stream, (nint)samples, rest.Length);
            if (taken > 0)
                SDL_ConvertAudioSamples(&given, samples, taken, &soft, &converted, &size);
        }
        var faded = new Span<float>(converted, size / sizeof(float));
        for (var i = 0; i < faded.Length; i++)
            faded[i] *= 1 - (float)i / faded.Length;
        SDL_ClearAudioStream(_stream);
        SDL_SetAudioStreamFormat(_stream, &soft, null);
        SDL_SetAudioStreamGain(_stream, 1);
        SDL_PutAudioStreamData(_stream, (nint)converted, size);
        SDL_FlushAudioStream(_stream);
        SDL_free(converted);
    }

    private int GetBytesLeft()
    {
        lock (_lock)
        {
            return _stream == null ? -1 : _decoded ? SDL_GetAudioStreamAvailable(_stream) : SDL_GetAudioStreamQueued(_stream);
        }
    }

    // The lock is not held while decoding: the main thread never waits for it.
    private void DecodePiece()
    {
        _decoder ??= _clip.Decode(_loop);
        _samples ??= new float[4096 * _clip.Channels];
        var count = _decoder.Read(_samples);
        lock (_lock)
        {
            if (_ended)
                return;
            _decoded = count < _samples.Length;
            fixed (float* samples = _samples)
            {
                SDL_PutAudioStreamData(_stream, (nint)samples, count * sizeof(float));
            }
            if (_decoded)
                SDL_FlushAudioStream(_stream);
        }
    }
}
