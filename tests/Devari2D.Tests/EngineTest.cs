using System.Xml.Linq;

namespace Devari2D.Tests;

/// <summary>
/// For tests that need the engine: a headless window of 800 x 600 and a device that records. The engine is static, so they run
/// one after the other.
/// </summary>
[Collection(nameof(EngineTest))]
public abstract class EngineTest : IDisposable
{
    private static readonly List<GTextureFont> Fonts = [];

    private readonly FrameLoop _loop;

    protected EngineTest()
    {
        Engine.Reset();
        Engine = Engine.Instance;
        Engine.Initialise(Window, Device);
        Engine.OnError.Add(Errors.Add);
        _loop = new FrameLoop(Engine);
    }

    protected Engine Engine { get; }

    protected HeadlessWindow Window { get; } = new(800, 600);

    protected RecordingDevice Device { get; } = new();

    /// <summary>What left a callback; a test that expects errors empties it.</summary>
    protected List<Exception> Errors { get; } = [];

    public void Dispose()
    {
        Fonts.ForEach(static font => font.Dispose());
        GTextureManager.DisposeAll();
        GFocusManager.SetFocus(null);
        Engine.Reset();
        Assert.Empty(Errors);
    }

    protected bool Frame(double milliseconds = 16) => _loop.Frame(milliseconds);

    /// <summary>Adds an opaque picture of one colour.</summary>
    protected static GTexture MakeTexture(string id, int width, int height, double scaleFactor = 1)
    {
        var pixels = new byte[width * height * 4];
        Array.Fill(pixels, byte.MaxValue);
        return GTextureManager.CreateTexture(id, new GNativeImage(width, height, pixels), scaleFactor);
    }

    /// <summary>A font in which every small letter, the space and the full stop are 10 wide, with lines of 20.</summary>
    protected static GTextureFont MakeFont(string id)
    {
        var letters = "abcdefghijklmnopqrstuvwxyz0123456789 .".Select(letter =>
            $"<char id='{(int)letter}' x='0' y='0' width='8' height='16' xoffset='0' yoffset='0' xadvance='10'/>");
        var description = XElement.Parse(
            $"<font><info face='Test' size='16'/><common lineHeight='20'/><chars>{string.Concat(letters)}</chars></font>");
        var font = GFontManager.CreateTextureFont(id, MakeTexture(id + ".png", 16, 16), description);
        Fonts.Add(font);
        return font;
    }

    /// <summary>The corners of a quad of the last frame: left, top, right, bottom in pixels.</summary>
    protected (float Left, float Top, float Right, float Bottom) Quad(int index)
    {
        var corners = Device.Frame.Vertices.Slice(index * 4, 4);
        return (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y);
    }

    protected void Send(InputKind kind, double x, double y) =>
        Window.Send(new InputEvent(kind, X: (float)x, Y: (float)y, Down: kind == InputKind.PointerDown));
}

[CollectionDefinition(nameof(EngineTest), DisableParallelization = true)]
public sealed class EngineTestGroup;
