using System.Drawing;
using Devari2D.Desktop;
using SDL;

namespace Devari2D.Tests;

[Collection(nameof(EngineTest))]
public sealed class WindowPlaceTests
{
    [Theory]
    [InlineData(140, 90, true)]
    [InlineData(140, 9000, false)]
    public void AWindowOpensWhereThePlayerLeftItUnlessThatScreenIsGone(int x, int y, bool isThere)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display.");
        // Other tests draw without a display.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "");
        var left = new WindowPlace(x, y, 800, 600);

        using var window = new SdlWindow(new WindowOptions("Test", new Size(640, 480), Samples: 0) { Place = left });
        var seen = DateTime.UtcNow.AddSeconds(2);
        while (window.Poll(out _) || DateTime.UtcNow < seen)
            Thread.Yield();

        Assert.Equal((800, 600, isThere), (window.Place.Width, window.Place.Height, window.Place == left));
    }
}
