using System.Drawing;

namespace Devari2D;

/// <summary>A window that only exists in memory: its input is what a test puts in.</summary>
public sealed class HeadlessWindow(int width, int height) : IWindow
{
    private readonly Queue<InputEvent> _input = new();

    public Size PixelSize { get; private set; } = new(width, height);

    public float PixelsPerPoint => 1;

    public float Dpi => 96;

    public bool IsMinimized { get; set; }

    public bool IsFullScreen { get; set; }

    public string Clipboard { get; set; } = "";

    public bool TextInputActive { get; private set; }

    /// <summary>The addresses that were to be opened in the browser.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    public void Send(in InputEvent input)
    {
        if (input.Kind == InputKind.Resize)
            PixelSize = new Size((int)input.X, (int)input.Y);
        _input.Enqueue(input);
    }

    public bool Poll(out InputEvent input) => _input.TryDequeue(out input);

    public void StartTextInput() => TextInputActive = true;

    public void StopTextInput() => TextInputActive = false;

    public void Close() => _input.Enqueue(new InputEvent(InputKind.Quit));

    public Task<bool> Open(Uri address)
    {
        OpenedAddresses.Add(address);
        return Task.FromResult(true);
    }

    public void Dispose()
    {
    }
}
