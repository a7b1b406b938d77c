/*
 * Decodes one known tone and compares the samples with the sine they should be, then feeds the
 * decoder damaged copies of the same file. The copies go through temporary files, because
 * GAudioClip.Open takes a path and its errors have to name it. The last test plays through the
 * engine that EngineTest sets up, whose audio only records its voices.
 */
namespace Devari2D.Tests;

public sealed class AudioTests : EngineTest
{
    // 130 periods of a tone of 441 Hz.
    private const int SampleCount = 13000;
    private static readonly string Tone = Path.Combine(AppContext.BaseDirectory, "Audio", "tone.mp3");

    [Fact]
    public void LoopHasNoGap()
    {
        var clip = GAudioClip.Open(Tone);
        using var decoder = clip.Decode(loop: true);
        var samples = new float[SampleCount * 3];

        Assert.Equal(SampleCount / 44100.0, clip.Length);
        Assert.Equal(samples.Length, decoder.Read(samples));
        // The tone is a whole number of periods long, so one sine runs on across both joints;
        // silence or a jump at 13000 or 26000 would leave the tolerance.
        for (var i = 0; i < samples.Length; i++)
            Assert.Equal(0.5 * Math.Sin(i * Math.Tau / 100), samples[i], 0.12);
    }

    [Fact]
    public void ClipEndsAfterItsLength()
    {
        using var decoder = GAudioClip.Open(Tone).Decode(loop: false);

        // The buffer has room for twice the clip, so the count shows where the sound ends; a
        // further read gives 0.
        Assert.Equal(SampleCount, decoder.Read(new float[SampleCount * 2]));
        Assert.Equal(0, decoder.Read(new float[10]));
    }

    [Fact]
    public void BadFilesAreRefusedByName()
    {
        var whole = File.ReadAllBytes(Tone);
        // A copy, since the whole file is still needed for the case that is cut.
        var noise = (byte[])whole.Clone();
        noise.AsSpan(whole.Length / 2, 300).Fill(7);
        foreach (var (content, fault) in new[]
        {
            ([], "no MP3 sound"),
            (whole[..250], "cut off"),
            (noise, "damaged at byte"),
        })
        {
            var path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
            File.WriteAllBytes(path, content);
            var error = Assert.Throws<InvalidDataException>(() => GAudioClip.Open(path));
            // Deleted before the message is checked, so that a wrong message leaves no file
            // behind.
            File.Delete(path);

            Assert.Contains(fault, error.Message, StringComparison.Ordinal);
            Assert.Contains(path, error.Message, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void CutFilesEndEarlierOrAreRefused()
    {
        var whole = File.ReadAllBytes(Tone);
        var path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        var samples = new float[SampleCount];
        // Steps of 13 bytes put the cut at many different places within the frames. Any exception
        // but InvalidDataException fails the test.
        for (var length = 0; length < whole.Length; length += 13)
        {
            File.WriteAllBytes(path, whole.AsSpan(0, length));
            try
            {
                var clip = GAudioClip.Open(path);
                using var decoder = clip.Decode(loop: false);
                Assert.InRange(decoder.Read(samples), 0, SampleCount);
            }
            catch (InvalidDataException error)
            {
                Assert.Contains(path, error.Message, StringComparison.Ordinal);
            }
        }
        File.Delete(path);
    }

    [Fact]
    public void SourceSoundsUntilItIsStoppedAndPassesItsVolumeOn()
    {
        var audio = Assert.IsType<RecordingAudio>(Engine.Audio);
        using var source = new GAudioSource("bell") { Clip = GAudioClip.Open(Tone), Volume = 0.25 };

        source.Play();
        // A second Play while the first sounds adds no voice.
        source.Play();
        var voice = Assert.Single(audio.Voices);
        Assert.Equal(("bell", 0.25), (voice.Name, voice.Volume));
        // Volumes above 1 are held to 1, also for a voice that is already sounding.
        source.Volume = 7;
        Assert.Equal(1, voice.Volume);
        source.Dispose();
        // Play after Dispose is allowed and starts nothing.
        source.Play();
        Assert.Empty(audio.Voices);
    }
}
