namespace Devari2D.Tests;

public sealed class GFileSystemTests
{
    [Theory]
    [InlineData("a/b.png", true)]
    [InlineData("/a//b.png", true)]
    [InlineData("a/../b.png", true)]
    [InlineData("../b.png", false)]
    [InlineData("a/../../b.png", false)]
    [InlineData("..\\b.png", false)]
    [InlineData("", false)]
    [InlineData("a\0b", false)]
    public void NamesStayInsideTheirFolder(string name, bool allowed) =>
        Assert.Equal(allowed, GFileSystem.Resolve(Path.Combine(Path.GetTempPath(), "cache"), name) is not null);

    [Fact]
    public void FailedWriteKeepsTheOldFileAndLeavesNothingBehind()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var blocked = Path.Combine(folder, "file");
        // A folder in the place of the file makes the last step fail.
        Directory.CreateDirectory(Path.Combine(blocked, "inside"));

        Assert.ThrowsAny<Exception>(() => GFileSystem.Write(blocked, "text"));

        Assert.Equal(["file"], GFileSystem.List(folder));
        Directory.Delete(folder, recursive: true);
    }
}
