using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

/// <summary>
/// The system's sound output. SDL mixes; one thread of our own decodes a little ahead of what is heard. The device opens with the
/// first sound, so that the window need not wait for it.
/// </summary>
public sealed class SdlAudio : IAudio
{
    private static readonly Logger Log = Logger.Of<SdlAudio>();

    private readonly MainThreadQueue _mainThread = Engine.Instance.MainThread;
    private readonly AutoResetEvent _wake = new(false);
    private readonly List<SdlVoice> _newVoices = [];
    private readonly HashSet<string> _damaged = [];
    private SDL_AudioDeviceID _device;
    private Thread? _thread;
    private volatile bool _disposed;

    public IVoice Play(string name, GAudioClip clip, double volume, bool loop)
    {
        if (_thread is null)
        {
            _device = OpenDevice();
            _thread = new Thread(DecodeVoices) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
            _thread.Start();
        }
        var voice = new SdlVoice(_device, name, clip, volume, loop);
        lock (_newVoices)
        {
            _newVoices.Add(voice);
        }
        _wake.Set();
        return voice;
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        _wake.Set();
        _thread?.Join();
        if (_thread is not null)
        {
            SDL_CloseAudioDevice(_device);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        _wake.Dispose();
    }

    // Without a sound card the start succeeds and only the device fails to open. The dummy driver then takes the sound in real time.
    private static unsafe SDL_AudioDeviceID OpenDevice()
    {
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0)
            return device;
        Log.Info("No sound: {0}", SDL_GetError());
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    private void DecodeVoices()
    {
        var sounding = new List<SdlVoice>();
        while (true)
        {
            lock (_newVoices)
            {
                sounding.AddRange(_newVoices);
                _newVoices.Clear();
            }
            if (_disposed)
                break;
            sounding.RemoveAll(voice => !Decode(voice));
            _wake.WaitOne(sounding.Count > 0 ? SdlVoice.TimeAhead / 4 : Timeout.InfiniteTimeSpan);
        }
        // What still sounds has time to fade out.
        sounding.ForEach(static voice => voice.Dispose());
        for (var start = Stopwatch.GetTimestamp(); sounding.Count > 0 && Stopwatch.GetElapsedTime(start) < SdlVoice.TimeAhead;)
        {
            Thread.Sleep(10);
            sounding.RemoveAll(voice => !Decode(voice));
        }
        foreach (var voice in sounding)
        {
            voice.Free();
            voice.Decode();
        }
    }

    private bool Decode(SdlVoice voice)
    {
        try
        {
            return voice.Decode();
        }
        catch (Exception error)
        {
            voice.Free();
            if (_damaged.Add(voice.Name))
                _mainThread.Post(() => Log.Verbose(LogLevel.Warn, $"{voice.Name}: the sound ends early", error));
            return true;
        }
    }
}
