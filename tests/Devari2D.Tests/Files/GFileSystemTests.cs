namespace Devari2D.Tests;

public sealed class GFileSystemTests
{
    [Fact]
    public void FailedWriteKeepsTheOldFileAndLeavesNothingBehind()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var blocked = Path.Combine(folder, "file");
        // A folder in the place of the file makes the last step fail.
        Directory.CreateDirectory(Path.Combine(blocked, "inside"));

        Assert.ThrowsAny<Exception>(() => GFileSystem.Write(blocked, "text"));

        Assert.Equal([blocked], Directory.EnumerateFileSystemEntries(folder));
        Directory.Delete(folder, recursive: true);
    }
}
