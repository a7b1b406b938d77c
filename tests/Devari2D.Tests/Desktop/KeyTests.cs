/*
 * Pushes a key event for each of several signs into SDL's queue and checks which of them the
 * window reports as keys.
 */
using System.Drawing;
using Devari2D.Desktop;
using SDL;

namespace Devari2D.Tests;

[Collection(nameof(EngineTest))]
public sealed class KeyTests
{
    [Fact]
    public void ASignIsTypedAndPressesNoKeyThatHasItsNumber()
    {
        const string Typed = "a1 .'#$%&(-!";
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display.");
        // The hint holds for the whole process, and another test may have left a different driver
        // in it.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "");
        using var window = new SdlWindow(new WindowOptions("Test", new Size(640, 480), Samples: 0));

        foreach (var sign in Typed)
            Press((SDL_Keycode)sign);

        var keys = new List<int>();
        // Poll also gives other inputs, which are passed over.
        while (window.Poll(out var input))
        {
            if (input.Kind == InputKind.Key)
                keys.Add(input.Key);
        }
        // The 'a' (97) arrives as 'A' (65), while '%' (37) and the other punctuation give no key.
        Assert.Equal(['A', '1', GKeyCode.Space], keys);
    }

    private static unsafe void Press(SDL_Keycode key)
    {
        var pressed = new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, down = true } };
        SDL3.SDL_PushEvent(&pressed);
    }
}
