using System.Drawing;

namespace Devari2D;

/// <summary>The system's window, and what only the system can do for it.</summary>
public interface IWindow : IDisposable
{
    Size PixelSize { get; }

    float PixelsPerPoint { get; }

    /// <summary>Dots per inch of the monitor, 96 when unknown.</summary>
    float Dpi { get; }

    bool IsMinimized { get; }

    /// <summary>Neither minimised nor taken off the screen by the system.</summary>
    bool IsInSight => !IsMinimized;

    /// <summary>Fills the whole screen, without a frame.</summary>
    bool IsFullScreen { get; set; }

    /// <summary>The player's language and country, such as "de-AT"; empty when unknown.</summary>
    string Locale => "";

    string Clipboard { get; set; }

    bool Poll(out InputEvent input);

    /// <summary>Text events come between start and stop.</summary>
    void StartTextInput();

    void StopTextInput();

    /// <summary>As if the player had closed it.</summary>
    void Close();

    /// <summary>Asks for about so many frames a second; false when the system does not hold frames back until the screen is ready.</summary>
    bool Pace(double framesPerSecond) => false;

    /// <summary>Opens the address in the system's browser, which may take a while to say that there is none.</summary>
    Task<bool> Open(Uri address);
}
