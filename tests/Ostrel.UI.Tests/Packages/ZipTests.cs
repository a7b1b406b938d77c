/*
 * Packs archives in memory with the platform's ZipArchive and reads them back through ZipReader,
 * to show that contents survive each way of packing and that damage ends in an exception. Pack
 * serves all the tests: with several files it keeps a folder entry in front, with one file it cuts
 * that entry off, so that offset 0 is the start of the file's own header.
 */
using System.IO.Compression;
using System.Text;

namespace Ostrel.UI.Tests;

public sealed class ZipTests
{
    private static readonly byte[] Text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("Ahoy! ", 50)));

    [Theory]
    [InlineData(CompressionLevel.NoCompression, true)]
    [InlineData(CompressionLevel.Optimal, true)]
    [InlineData(CompressionLevel.Optimal, false)]
    public void FilesComeBackWhole(CompressionLevel level, bool seekable)
    {
        // A fixed seed gives the same bytes in each run, so a failure can be repeated.
        var random = new Random(7);
        // The sizes include an empty file, a single byte and both neighbours of 65536.
        var files = new[] { 0, 1, 65535, 65536, 65537, 300000 }.ToDictionary(static size => $"folder/{size}.bin", size =>
        {
            var content = new byte[size];
            // The first half stays zero and packs well, the random second half hardly at all.
            random.NextBytes(content.AsSpan(size / 2));
            return content;
        });
        var entries = ZipReader.GetEntries(Pack(files, level, seekable));

        // The folder entry is not among the expected names, so the reader has to leave it out.
        Assert.Equal(files.Keys.Order(), entries.Keys.Order());
        foreach (var (name, content) in files)
            Assert.Equal(content, Zip.GetBytes(entries[name]));
        // An entry must give the same content when it is read a second time.
        Assert.Equal(files["folder/65536.bin"], Zip.GetBytes(entries["folder/65536.bin"]));
    }

    // Offsets into the only local header, and what somebody wrote there.
    public static TheoryData<string, int, byte[], string> Lies => new()
    {
        { "encrypted", 6, [1, 0], "Unsupported flags 1" },
        { "method", 8, [12, 0], "Unsupported compression 12" },
        { "check sum", 14, [1, 2, 3, 4], "Invalid Zip Data" },
        { "packed size beyond the end", 18, [255, 255, 255, 255], "The archive ends too early" },
        { "smaller than it is", 22, [10, 0, 0, 0], "Invalid Zip Data" },
        { "larger than it is", 22, [255, 255, 255, 127], "Invalid Zip Data" },
        { "name", 26, [255, 255], "The archive ends too early" },
        { "extra fields", 28, [3, 0], "Invalid extra fields data" },
        { "signature", 0, [0], "Invalid Zip Data" },
    };

    [Theory]
    [MemberData(nameof(Lies))]
    public void ADamagedArchiveIsRefused(string what, int offset, byte[] bytes, string message)
    {
        var archive = Pack(new() { ["a.txt"] = Text }, CompressionLevel.Optimal, seekable: true);
        // Header fields are little-endian: [12, 0] at offset 8 turns the compression method into
        // 12.
        bytes.CopyTo(archive, offset);

        // The lambda covers listing and unpacking, since damage may show in either. The exceptions
        // differ in type, and SystemException is a base they share.
        var error = Assert.ThrowsAny<SystemException>(() => Zip.GetString(ZipReader.GetEntries(archive)["a.txt"]));
        Assert.True(error.Message == message, what + ": " + error.Message);
    }

    [Fact]
    public void ATruncatedArchiveIsRefused()
    {
        var archive = Pack(new() { ["a.txt"] = Text }, CompressionLevel.Optimal, seekable: true);
        // The header takes 30 bytes and the name 5, so the cut at 40 falls within the packed data.
        Assert.Throws<EndOfStreamException>(() => ZipReader.GetEntries(archive[..40]));
        Assert.Throws<EndOfStreamException>(() => ZipReader.GetEntries([]));
        Assert.Throws<InvalidDataException>(() => new ZipReader(null).GetNextEntry());
    }

    private static byte[] Pack(Dictionary<string, byte[]> files, CompressionLevel level, bool seekable)
    {
        using var memory = new MemoryStream();
        // Into a stream without a way back, sizes and check sums follow the data.
        using (var archive = new ZipArchive(seekable ? memory : new OneWay(memory), ZipArchiveMode.Create, leaveOpen: true))
        {
            archive.CreateEntry("folder/");
            foreach (var (name, content) in files)
            {
                using var entry = archive.CreateEntry(name, level).Open();
                entry.Write(content);
            }
        }
        // The folder's header is 30 bytes and its name 7, so 37 bytes go. Offsets in the central
        // directory are then 37 too high, which suits only a reader that starts from the local
        // headers.
        var bytes = memory.ToArray();
        // The folder is of no use where a test counts from the first header.
        return files.Count > 1 ? bytes : bytes[(30 + "folder/".Length)..];
    }

    /// <summary>
    /// CanSeek makes ZipArchive write without going back. Both Write overloads must pass on to the
    /// target, or bytes would end up in this stream's own buffer.
    /// </summary>
    private sealed class OneWay(Stream target) : MemoryStream
    {
        public override bool CanSeek => false;

        public override void Write(byte[] buffer, int offset, int count) => target.Write(buffer, offset, count);

        public override void Write(ReadOnlySpan<byte> buffer) => target.Write(buffer);
    }
}
