using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Tests;

public sealed class GameStageTests : GameTest
{
    private readonly HeadlessWindow _window = new(800, 600);
    private readonly FrameLoop _loop;
    private readonly GameStage _stage;
    private readonly List<string> _calls = [];

    public GameStageTests()
    {
        Engine.Instance.Initialise(_window, new RecordingDevice());
        _loop = new FrameLoop(Engine.Instance);
        _stage = new GameStage(Engine.Instance);
    }

    [Fact]
    public void InputReachesTheGameInWholePixels()
    {
        _stage.OnMouseDown.Add((x, y) => _calls.Add($"down {x} {y}"));
        _stage.OnMouseMove.Add((x, y, down) => _calls.Add($"move {x} {y} {down}"));
        _stage.OnMouseWheel.Add((_, _, notches) => _calls.Add($"wheel {notches}"));
        _stage.OnDeactivate.Add(() => _calls.Add("away"));
        _window.Send(new InputEvent(InputKind.PointerDown, X: 2.9f, Y: -0.7f));
        _window.Send(new InputEvent(InputKind.PointerMove, X: 5, Y: 6));
        _window.Send(new InputEvent(InputKind.Wheel, X: 5, Y: 6, Delta: -1));
        _window.Send(new InputEvent(InputKind.Focus, Down: false));
        _loop.Frame(16);

        Assert.Equal(["down 2 0", "move 5 6 True", "wheel -1", "away"], _calls);
        Assert.Equal((5, 6), (_stage.StageX, _stage.StageY));
    }

    [Fact]
    public void ANewSizeIsKnownBeforeTheFrameIsHandled()
    {
        _stage.OnUpdate.Add(delta => _calls.Add($"{delta} {_stage.StageWidth}"));
        _stage.OnResize.Add((width, height) => _calls.Add($"resize {width} {height}"));
        _loop.Frame(16);
        _window.Send(new InputEvent(InputKind.Resize, X: 1920, Y: 1080));
        _loop.Frame(17);
        Assert.Equal(["16 800", "resize 1920 1080", "17 1920"], _calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBackKeyHidesTheGameOnlyIfNobodyWantsIt(bool handled)
    {
        _stage.OnBackButton.Add(preventDefault =>
        {
            if (handled)
                preventDefault();
        });
        _window.Send(new InputEvent(InputKind.Key, Key: GKeyCode.Escape, Down: false));
        _loop.Frame(16);
        Assert.False(_window.IsMinimized);
        _loop.Frame(16);
        Assert.Equal(!handled, _window.IsMinimized);
    }
}
