/*
 * Finds where the sound of an MP3 file begins and how many samples it holds, by walking from frame
 * header to frame header without decoding. Read passes over a leading ID3 tag, takes the encoder's
 * delay and padding from the first frame if that is a tag frame, then adds up the whole frames
 * that follow. Sample counts are per channel; GAudioDecoder multiplies them by the channels.
 */
using System.Buffers.Binary;

namespace Devari2D;

/// <summary>
/// What the frame headers of an MP3 file tell. An encoder adds silence at both ends; where its tag says how much, the counts
/// here leave it out, so that a loop has no gap.
/// </summary>
internal sealed record Mp3Info(int SampleRate, int Channels, long AudioStart, int SkippedSamples, long SampleCount)
{
    // What every decoder is late by, on top of the encoder's own delay.
    private const int DecoderDelay = 529;
    private const int HeaderSize = 4;

    public static Mp3Info Read(Stream file, string name)
    {
        var place = SkipTag(file);
        if (!TryReadHeader(file, place, out var first))
            throw new InvalidDataException($"{name}: no MP3 sound");
        var (delay, padding, isTag) = ReadEncoderTag(file, place, first);
        // A tag frame holds no sound, so it is neither counted nor left for the decoder to play.
        if (isTag)
            place += first.Size;
        var start = place;
        var samples = 0L;
        while (TryReadHeader(file, place, out var frame) && place + frame.Size <= file.Length)
        {
            if (frame.SampleRate != first.SampleRate)
                throw new InvalidDataException($"{name}: the sample rate changes at byte {place}");
            samples += frame.Samples;
            place += frame.Size;
        }
        if (samples == 0)
            throw new InvalidDataException($"{name}: cut off before the first sound");
        // The walk may end at a cut-off frame, at four or fewer left-over bytes or at a known end
        // tag; anything else counts as damage.
        if (place + HeaderSize < file.Length && !TryReadHeader(file, place, out _) && !IsEndTag(file, place))
            throw new InvalidDataException($"{name}: damaged at byte {place}");
        var skipped = isTag ? delay + DecoderDelay : 0;
        // Delay 576 and padding 1324 in 100 frames of 1152 samples leave 115200 - 1900 = 113300,
        // played after skipping 576 + 529 = 1105.
        var count = isTag ? samples - delay - padding : samples;
        // A cut file has lost the end that the tag speaks of.
        count = Math.Clamp(count, 0, Math.Max(0, samples - skipped));
        return new Mp3Info(first.SampleRate, first.Channels, start, skipped, count);
    }

    private static long SkipTag(Stream file)
    {
        // Size bytes 0, 0, 2, 1 mean 2 * 128 + 1 = 257, so the frames start at 267.
        Span<byte> head = stackalloc byte[10];
        if (!ReadAt(file, 0, head) || !head.StartsWith("ID3"u8))
            return 0;
        // Seven bits a byte, without the head itself.
        return 10 + ((head[6] & 127) << 21 | (head[7] & 127) << 14 | (head[8] & 127) << 7 | head[9] & 127);
    }

    private static bool IsEndTag(Stream file, long place)
    {
        Span<byte> head = stackalloc byte[3];
        return ReadAt(file, place, head) && (head.SequenceEqual("TAG"u8) || head.SequenceEqual("APE"u8) || head.SequenceEqual("ID3"u8)
            || head.SequenceEqual((ReadOnlySpan<byte>)[0, 0, 0]));
    }

    private static (int Delay, int Padding, bool IsTag) ReadEncoderTag(Stream file, long place, in Frame first)
    {
        // 144 bytes reach the end of the gap fields in the longest case: 8, then 112 of optional
        // fields, then 21 + 3.
        Span<byte> tag = stackalloc byte[144];
        if (!ReadAt(file, place + HeaderSize + first.SideInfoSize, tag) || !(tag.StartsWith("Xing"u8) || tag.StartsWith("Info"u8)))
            return default;
        var flags = BinaryPrimitives.ReadInt32BigEndian(tag[4..]);
        var encoder = 8;
        // Every set flag puts an optional field before the encoder's part and so moves that part
        // back.
        foreach (var (flag, size) in ((int, int)[])[(1, 4), (2, 4), (4, 100), (8, 4)])
            encoder += (flags & flag) != 0 ? size : 0;
        // Without an encoder name the gaps count as zero, but the frame is still a tag to pass
        // over.
        if (tag[encoder] == 0)
            return (0, 0, true);
        var gaps = tag.Slice(encoder + 21, 3);
        // Two numbers of 12 bits share three bytes: 0x24, 0x05, 0x2C give 0x240 = 576 and 0x52C =
        // 1324.
        return (gaps[0] << 4 | gaps[1] >> 4, (gaps[1] & 15) << 8 | gaps[2], true);
    }

    private static bool TryReadHeader(Stream file, long place, out Frame frame)
    {
        frame = default;
        Span<byte> bytes = stackalloc byte[HeaderSize];
        if (!ReadAt(file, place, bytes))
            return false;
        var header = BinaryPrimitives.ReadUInt32BigEndian(bytes);
        var version = (int)(header >> 19 & 3);
        var layer = (int)(header >> 17 & 3);
        var bitRate = (int)(header >> 12 & 15);
        var sampleRate = (int)(header >> 10 & 3);
        // Eleven set bits open a frame; reserved values and layers other than III are refused. Bit
        // rate 0 would give a size that the walk cannot advance by, while bit rate 15 and sample
        // rate 3 lie outside the tables below.
        if (header >> 21 != 0x7FF || version == 1 || layer != 1 || bitRate is 0 or 15 || sampleRate == 3)
            return false;
        ReadOnlySpan<int> rates = [44100, 48000, 32000];
        ReadOnlySpan<int> fullBits = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
        ReadOnlySpan<int> halfBits = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];
        // Version 3 is MPEG 1; 2 and 2.5 run at half and quarter rates with half the samples in a frame.
        var full = version == 3;
        var rate = rates[sampleRate] / (full ? 1 : version == 2 ? 2 : 4);
        var samples = full ? 1152 : 576;
        var bits = (full ? fullBits : halfBits)[bitRate] * 1000;
        var mono = (header >> 6 & 3) == 3;
        var sideInfo = full ? mono ? 17 : 32 : mono ? 9 : 17;
        // 1152 samples at 128000 bits a second and 44100 Hz take 144 * 128000 / 44100 = 417 bytes,
        // rounded down, and one more when the padding bit is set.
        frame = new Frame(
            samples / 8 * bits / rate + (int)(header >> 9 & 1), samples, rate, mono ? 1 : 2, sideInfo);
        return true;
    }

    private static bool ReadAt(Stream file, long place, Span<byte> bytes)
    {
        file.Position = place;
        return file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length;
    }

    private readonly record struct Frame(int Size, int Samples, int SampleRate, int Channels, int SideInfoSize);
}
