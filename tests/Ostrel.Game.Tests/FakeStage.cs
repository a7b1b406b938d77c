/*
 * Holds signals that fire when a test dispatches them, and plain values for size and pointer. The
 * two are not connected: setting StageWidth does not raise OnResize, and dispatching OnMouseMove
 * does not change StageX or StageY. A test that needs both to agree has to do both.
 */
using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Tests;

/// <summary>A stage without a window: a test dispatches its signals itself.</summary>
public sealed class FakeStage : IStage
{
    public UISignal1<double> OnUpdate { get; } = new();

    public UISignal2<int, int> OnMouseDown { get; } = new();

    public UISignal2<int, int> OnMouseUp { get; } = new();

    public UISignal3<int, int, bool> OnMouseMove { get; } = new();

    public UISignal3<int, int, int> OnMouseWheel { get; } = new();

    public UISignal1<int> OnKeyDown { get; } = new();

    public UISignal1<int> OnKeyUp { get; } = new();

    public UISignal2<int, int> OnResize { get; } = new();

    public UISignal0 OnActivate { get; } = new();

    public UISignal0 OnDeactivate { get; } = new();

    public UISignal1<Action> OnBackButton { get; } = new();

    public int StageWidth { get; set; } = 1920;

    public int StageHeight { get; set; } = 1080;

    public bool PointerIsTouch { get; set; }

    public int StageX { get; set; }

    public int StageY { get; set; }
}
