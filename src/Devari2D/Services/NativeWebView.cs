namespace Devari2D;

/// <summary>A platform's view of a web page over a part of the screen, without spinner, scroll bars, bounce or zoom. A desktop has none.</summary>
public abstract class NativeWebView : IDisposable
{
    public UISignal0 OnPageStarted { get; } = new();

    /// <summary>Status and address.</summary>
    public UISignal2<int, string> OnPageFinished { get; } = new();

    /// <summary>Code and message.</summary>
    public UISignal2<int, string> OnPageError { get; } = new();

    /// <summary>A link of the message scheme, which is not loaded.</summary>
    public UISignal1<string> OnMessage { get; } = new();

    public abstract void Configure(GRectangle frame, bool opensLinksOutside, string? messageScheme);

    public abstract void Load(string url);

    public abstract void Show(double seconds);

    public abstract void StopLoading();

    public abstract void Dispose();
}
