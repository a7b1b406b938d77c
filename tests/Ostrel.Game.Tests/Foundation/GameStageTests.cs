/*
 * Follows input and resizing from the window in memory through FrameLoop to the signals of the
 * stage. Handlers write into one list, which is compared after the frames have run, so the order
 * of the signals is checked too.
 */
namespace Ostrel.Game.Tests;

public sealed class GameStageTests : GameTest
{
    private readonly FrameLoop _loop;
    private readonly List<string> _calls = [];

    /// <summary>
    /// Belongs in the constructor body: field initialisers run before the base constructor, which
    /// resets and initialises the engine this loop needs.
    /// </summary>
    public GameStageTests() => _loop = new FrameLoop(Engine.Instance);

    [Fact]
    public void InputReachesTheGameInWholePixels()
    {
        Stage.OnMouseDown.Add((x, y) => _calls.Add($"down {x} {y}"));
        Stage.OnMouseMove.Add((x, y, down) => _calls.Add($"move {x} {y} {down}"));
        Stage.OnMouseWheel.Add((_, _, notches) => _calls.Add($"wheel {notches}"));
        Stage.OnDeactivate.Add(() => _calls.Add("away"));
        Window.Send(new InputEvent(InputKind.PointerDown, X: 2.9f, Y: -0.7f));
        Window.Send(new InputEvent(InputKind.PointerMove, X: 5, Y: 6));
        Window.Send(new InputEvent(InputKind.Wheel, X: 5, Y: 6, Delta: -1));
        Window.Send(new InputEvent(InputKind.Focus, Down: false));
        _loop.Frame(16);

        // Fractions are cut towards zero, so -0.7 becomes 0, not -1. The move reports True because
        // the pointer went down just before it.
        Assert.Equal(["down 2 0", "move 5 6 True", "wheel -1", "away"], _calls);
        Assert.Equal((5, 6), (Stage.StageX, Stage.StageY));
    }

    [Fact]
    public void ANewSizeIsKnownBeforeTheFrameIsHandled()
    {
        Stage.OnUpdate.Add(delta => _calls.Add($"{delta} {Stage.StageWidth}"));
        Stage.OnResize.Add((width, height) => _calls.Add($"resize {width} {height}"));
        _loop.Frame(16);
        Window.Send(new InputEvent(InputKind.Resize, X: 1280, Y: 720));
        _loop.Frame(17);
        Assert.Equal(["16 1920", "resize 1280 720", "17 1280"], _calls);
    }
}
