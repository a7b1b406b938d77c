/*
 * Turns the engine's window input and frames into the signals of IStage. The constructor hooks the
 * handlers to the engine; mouse, key and focus input is then passed on as it arrives, while the
 * back key and the window's size are polled once a frame. Properties are written before the
 * matching signal goes out, so a listener that reads the stage finds the same values it was just
 * given.
 */
namespace Ostrel.Game.Foundation;

/// <summary>The stage of the real window. There is one as long as the program runs.</summary>
public sealed class GameStage : IStage
{
    private readonly Engine _engine;
    private readonly Action<Exception> _report;

    public GameStage(Engine engine)
    {
        _engine = engine;
        // Kept in a field because each frame's dispatch of OnUpdate is given it again.
        _report = engine.ReportError;
        // Starting from the real size means that the first frame sends OnResize only if the window
        // has changed since.
        StageWidth = engine.Context.NativeStage.Width;
        StageHeight = engine.Context.NativeStage.Height;
        engine.Context.OnMouse.Add(OnMouse);
        engine.Context.OnKey.Add(OnKey);
        engine.Context.OnFocus.Add(OnFocus);
        engine.OnUpdate.Add(OnEnterFrame);
    }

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

    public UISignal0 OnBackButton { get; } = new();

    public int StageWidth { get; private set; }

    public int StageHeight { get; private set; }

    public bool PointerIsTouch { get; private set; }

    public bool IsPressed { get; private set; }

    public int StageX { get; private set; }

    public int StageY { get; private set; }

    private void OnEnterFrame(double delta)
    {
        if (_engine.Context.BackKeyReleased)
            OnBackButton.Dispatch();
        // The size is checked before the update, so listeners of OnUpdate already work with the
        // new StageWidth and StageHeight.
        CheckSize();
        OnUpdate.Dispatch(delta, _report);
    }

    private void CheckSize()
    {
        var size = _engine.Context.NativeStage;
        if (size.Width == StageWidth && size.Height == StageHeight)
            return;
        StageWidth = size.Width;
        StageHeight = size.Height;
        OnResize.Dispatch(StageWidth, StageHeight);
    }

    private void OnMouse(GMouseInput input)
    {
        // These are set for any type of input, so the position stays current even when no case
        // below matches.
        PointerIsTouch = input.FromTouch;
        IsPressed = input.ButtonDown;
        // The cast cuts the fraction off toward zero: 10.9 becomes 10.
        StageX = (int)input.X;
        StageY = (int)input.Y;
        switch (input.Type)
        {
            case MouseInputType.MouseDown:
                OnMouseDown.Dispatch(StageX, StageY);
                break;
            case MouseInputType.MouseUp:
                OnMouseUp.Dispatch(StageX, StageY);
                break;
            case MouseInputType.MouseWheel:
                OnMouseWheel.Dispatch(StageX, StageY, input.Delta);
                break;
            case MouseInputType.MouseMove:
                OnMouseMove.Dispatch(StageX, StageY, input.ButtonDown);
                break;
        }
    }

    private void OnKey(GKeyInput key) => (key.Down ? OnKeyDown : OnKeyUp).Dispatch(key.KeyCode);

    private void OnFocus(bool hasFocus) => (hasFocus ? OnActivate : OnDeactivate).Dispatch();
}
