using System.Runtime.InteropServices;
using Devari2D.Desktop;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Tests;

public sealed class SdlAudioTests : EngineTest
{
    private static readonly string Tone = Path.Combine(AppContext.BaseDirectory, "Audio", "tone.mp3");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASoundThatIsStoppedFadesOut(bool isAlone)
    {
        const short Loudest = short.MaxValue / 2, Fading = Loudest / 20;
        const int Begun = 2000, LongerThanFading = 50_000;
        var stop = 0;
        var samples = Record((audio, heard) =>
        {
            // SDL hands a sound that is alone to its device as it is, and mixes several as fractions.
            if (!isAlone)
                audio.Play("nothing", GAudioClip.Open(Tone), volume: 0, loop: true);
            var voice = audio.Play("tone", GAudioClip.Open(Tone), volume: 1, loop: true);
            WaitUntil(() => heard().Count(static sample => sample > Loudest * 0.8) > Begun);
            stop = heard().Length;
            voice.Dispose();
            WaitUntil(() => heard().Length > stop + LongerThanFading);
        });

        // A tone of 441 Hz takes 100 samples for a period, and so never changes fast.
        var steps = samples.Skip(stop).Zip(samples.Skip(stop + 2), static (one, next) => Math.Abs(next - one)).Max();
        Assert.InRange(samples.Max(), Loudest * 0.8, Loudest * 1.2);
        Assert.InRange(steps, 0, Loudest * 0.12);
        Assert.All(samples[^2000..], static sample => Assert.InRange(sample, -Fading, Fading));
    }

    /// <summary>On a busy machine sound comes late.</summary>
    private static void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(1)));

    /// <summary>All that a device hears, both channels in turn.</summary>
    private static short[] Record(Action<SdlAudio, Func<short[]>> play)
    {
        var file = Path.GetTempFileName();
        short[] Heard() => MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();
        SDL_SetHintWithPriority("SDL_AUDIO_DRIVER", "disk", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHintWithPriority("SDL_AUDIO_DISK_OUTPUT_FILE", file, SDL_HintPriority.SDL_HINT_OVERRIDE);
        try
        {
            using (var audio = new SdlAudio())
                play(audio, Heard);
            return Heard();
        }
        finally
        {
            SDL_ResetHint("SDL_AUDIO_DRIVER");
            SDL_ResetHint("SDL_AUDIO_DISK_OUTPUT_FILE");
            File.Delete(file);
        }
    }
}
