/*
 * Passes addresses through the context to a window that records them, and expects complete http
 * and https addresses to arrive while other schemes, bare names and null leave no trace.
 */
namespace Devari2D.Tests;

public sealed class GContextTests : EngineTest
{
    [Theory]
    [InlineData("https://example.com/news?id=1", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("market://details", false)]
    [InlineData("example.com", false)]
    [InlineData(null, false)]
    public void OnlyWebAddressesAreOpened(string? address, bool opened)
    {
        Engine.Context.OpenAddress(address);

        Assert.Equal(opened ? [new Uri(address!)] : [], Window.OpenedAddresses);
    }
}
