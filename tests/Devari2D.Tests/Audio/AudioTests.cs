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
        for (var i = 0; i < samples.Length; i++)
            Assert.Equal(0.5 * Math.Sin(i * Math.Tau / 100), samples[i], 0.12);
    }

    [Fact]
    public void ClipEndsAfterItsLength()
    {
        using var decoder = GAudioClip.Open(Tone).Decode(loop: false);

        Assert.Equal(SampleCount, decoder.Read(new float[SampleCount * 2]));
        Assert.Equal(0, decoder.Read(new float[10]));
    }

    [Fact]
    public async Task BadFilesAreRefusedByNameOnTheMainThread()
    {
        var whole = await File.ReadAllBytesAsync(Tone, TestContext.Current.CancellationToken);
        var noise = (byte[])whole.Clone();
        noise.AsSpan(whole.Length / 2, 300).Fill(7);
        foreach (var (content, fault) in new[]
        {
            (null, "Could not find file"),
            ([], "no MP3 sound"),
            (whole[..250], "cut off"),
            (noise, "damaged at byte"),
        })
        {
            var path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
            if (content is not null)
                await File.WriteAllBytesAsync(path, content, TestContext.Current.CancellationToken);
            var request = Open(path);
            File.Delete(path);

            Assert.Null(request.Clip);
            Assert.Contains(fault, request.Error, StringComparison.Ordinal);
            Assert.Contains(path, request.Error, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void SourceSoundsUntilItIsStoppedAndPassesItsVolumeOn()
    {
        var audio = Assert.IsType<RecordingAudio>(Engine.Audio);
        using var source = new GAudioSource("bell") { Clip = Open(Tone).Clip, Volume = 0.25 };

        source.Play();
        source.Play();
        var voice = Assert.Single(audio.Voices);
        Assert.Equal(("bell", 0.25), (voice.Name, voice.Volume));
        source.Volume = 7;
        Assert.Equal(1, voice.Volume);
        source.Dispose();
        source.Play();
        Assert.Empty(audio.Voices);
    }

    private GAudioClipRequest Open(string path)
    {
        GAudioClipRequest? answer = null;
        var silenced = new GAudioClipRequest(path, _ => Assert.Fail("Answered after it was closed."));
        silenced.Dispose();
        var request = new GAudioClipRequest(path, request => answer = request);
        Assert.True(SpinWait.SpinUntil(() => Frame() && answer is not null, TimeSpan.FromSeconds(10)));
        Assert.Same(request, answer);
        return request;
    }
}
