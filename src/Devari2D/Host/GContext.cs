using System.Drawing;

namespace Devari2D;

/// <summary>The drawing area and its input.</summary>
public sealed partial class GContext
{
    private static readonly Logger Log = Logger.Of<GContext>();

    private readonly DrawList _frame;

    internal GContext(IWindow window, IGraphicsDevice graphics)
    {
        Window = window;
        Graphics = graphics;
        _frame = graphics.Frame;
        NativeStage = window.StageSize;
    }

    public IWindow Window { get; }

    public IGraphicsDevice Graphics { get; }

    /// <summary>Width and height of the drawing area, in pixels of the stage.</summary>
    public Size NativeStage { get; private set; }

    /// <summary>Every pointer event, also those that an element takes, and before the element gets it.</summary>
    public UISignal1<GMouseInput> OnMouse { get; } = new();

    public UISignal1<GKeyInput> OnKey { get; } = new();

    /// <summary>The window got or lost the player's attention: false when minimised or when the machine sleeps.</summary>
    public UISignal1<bool> OnFocus { get; } = new();

    public UISignal0 OnResize { get; } = new();

    /// <summary>No browser has taken an address.</summary>
    public UISignal0 OnBrowserMissing { get; } = new();

    /// <summary>The fingers of this frame, empty without a touch screen.</summary>
    public List<GTouch> Touches { get; } = [];

    /// <summary>Escape, or a phone's back key, was released in this frame.</summary>
    public bool BackKeyReleased { get; internal set; }

    public string DriverInfo => Graphics.DriverInfo;

    public void Resize(Size size)
    {
        NativeStage = size;
        OnResize.Dispatch();
    }

    /// <summary>Opens a page in the system's browser. Web addresses only: some come from the server or from page content.</summary>
    public async void OpenAddress(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            Log.Warn("Address not opened: {0}", address);
        else if (!await Window.Open(uri))
            OnBrowserMissing.Dispatch();
    }
}
