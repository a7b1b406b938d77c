using System.Drawing;

namespace Ostrel.Tests;

/// <summary>A window whose pointer and keys are also moved by a test.</summary>
internal sealed class ScriptedWindow(IWindow window) : IWindow
{
    private readonly Queue<InputEvent> _input = new();

    public Size PixelSize => window.PixelSize;

    public float PixelsPerPoint => window.PixelsPerPoint;

    public float Dpi => window.Dpi;

    /// <summary>The next frames are not drawn.</summary>
    public bool IsUnseen { get; set; }

    /// <summary>Only for a person who plays.</summary>
    public bool OpensBrowser { get; set; }

    public bool LacksBrowser { get; set; }

    public List<Uri> OpenedAddresses { get; } = [];

    public bool IsMinimized => IsUnseen;

    public bool IsFullScreen { get => window.IsFullScreen; set => window.IsFullScreen = value; }

    public string Clipboard { get => window.Clipboard; set => window.Clipboard = value; }

    public void Send(in InputEvent input) => _input.Enqueue(input);

    /// <summary>A window that pictures are taken of keeps its size.</summary>
    public void Resize(Size size) => (window as HeadlessWindow)?.Send(new InputEvent(InputKind.Resize, X: size.Width, Y: size.Height));

    public bool Poll(out InputEvent input) => _input.TryDequeue(out input) || window.Poll(out input);

    public void StartTextInput() => window.StartTextInput();

    public void StopTextInput() => window.StopTextInput();

    public bool Pace(double framesPerSecond) => window.Pace(framesPerSecond);

    public void Close() => window.Close();

    public Task<bool> Open(Uri address)
    {
        OpenedAddresses.Add(address);
        return OpensBrowser ? window.Open(address) : Task.FromResult(!LacksBrowser);
    }

    public void Dispose() => window.Dispose();
}
