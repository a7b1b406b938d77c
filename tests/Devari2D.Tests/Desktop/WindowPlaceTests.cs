/*
 * Opens real windows with and without a remembered place and checks where they end up. Open waits
 * for the desktop to settle before it reads the place, since a window manager may still move or
 * resize a new window.
 */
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
        var left = new WindowPlace(x, y, 800, 600);
        var place = Open(new Size(640, 480), left);
        Assert.Equal((800, 600, isThere), (place.Width, place.Height, place == left));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWindowThatIsLargerThanTheScreenFillsIt(bool wasLeft)
    {
        var size = new Size(4000, 3000);
        // The same limit holds for a size that is asked for and for one that was remembered.
        var place = Open(size, wasLeft ? new WindowPlace(0, 0, size.Width, size.Height) : null);
        Assert.True(place is { X: >= 0, Y: >= 0 } && place.Width < size.Width && place.Height < size.Height, place.ToString());
    }

    private static WindowPlace Open(Size size, WindowPlace? left)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display.");
        // Other tests draw without a display.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "");
        using var window = new SdlWindow(new WindowOptions("Test", size, Samples: 0) { Place = left });
        var seen = DateTime.UtcNow.AddSeconds(2);
        // Poll comes first in the condition, so events are handled during the whole 2 seconds, and
        // any still waiting after that are too.
        while (window.Poll(out _) || DateTime.UtcNow < seen)
            Thread.Yield();
        return window.Place;
    }
}
