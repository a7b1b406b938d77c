using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using Ostrel.Gallery;
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

/// <summary>
/// For tests of windows: the window manager with the layouts of the build, on a device that draws nothing. Texts of the
/// layouts are their codes.
/// </summary>
public abstract class HeadlessUi : GameTest
{
    private const double FrameInMs = 16;
    private const int LargestPicture = 1024;

    private static readonly byte[] Package = WithEmptyPage(PackedContent.Read("ui/ui-pkg-mobile.zip"));

    private readonly FrameLoop _loop;

    protected HeadlessUi()
    {
        var engine = Engine.Instance;
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        _loop = new FrameLoop(engine);
        GameContext.SetValue(new Localization());
        Load();
        // All other windows need a world; stories play those.
        UIView.ErrorScreen.Map<ErrorScreenControl>();
        UIView.TextHint.Map<TextHint>();
        GameContext.SetValue(new UIService(Stage, GameContext.UIFactory));
        engine.Root.AddChild(UI.Root.Node);
    }

    protected static UIService UI => GameContext.UI;

    public override void Dispose()
    {
        try
        {
            base.Dispose();
        }
        finally
        {
            GTextureManager.DisposeAll();
            SynchronizationContext.SetSynchronizationContext(null);
            GC.SuppressFinalize(this);
        }
    }

    /// <summary>A view with a layout of its own. The text is the root control.</summary>
    protected static UIView AddView(string name, string layout, bool isCoveringScreen = false)
    {
        var lines = layout.ReplaceLineEndings("\n").Split('\n').Select(static line => $"  {line}\n");
        GameContext.UIFactory.UIPackage!.AddModelFile($"model/{name}.txt", Encoding.UTF8.GetBytes($"{name}\n{string.Concat(lines)}"));
        return UIView.WithId(name, isCoveringScreen);
    }

    /// <summary>Opens a window as the game does, and lets it settle.</summary>
    protected BaseViewController Show(UIView view, UILayerType layer, object? data = null)
    {
        var window = UI.ShowView(view, layer);
        Assert.NotNull(window);
        window.SetData(data);
        Frame(3);
        return window;
    }

    protected static T Get<T>(BaseViewController window, string id) =>
        Assert.IsAssignableFrom<T>(window.View!.ComponentsMap![id]);

    protected static string? Text(BaseViewController window, string id) => Get<IHaveText>(window, id).Text;

    /// <summary>Presses and releases the pointer in the middle of a control, as the player would.</summary>
    protected void Tap(BaseViewController window, string id)
    {
        var control = Get<IBaseControl>(window, id);
        var place = control.LocalToGlobal(new GPoint(control.Width / 2, control.Height / 2));
        Click(place.X * GameContext.UIFramework.DeviceScale, place.Y * GameContext.UIFramework.DeviceScale);
    }

    /// <summary>In pixels of the stage.</summary>
    protected void Click(double x, double y)
    {
        TakeIn();
        foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
        {
            Window.Send(new InputEvent(kind, X: (float)x, Y: (float)y, Down: kind == InputKind.PointerDown));
            Frame();
        }
    }

    protected void PressBack()
    {
        TakeIn();
        Window.Send(new InputEvent(InputKind.Key, Key: GKeyCode.Escape, Down: false));
        Frame();
    }

    /// <summary>As a player does with what has come up by itself.</summary>
    private void TakeIn()
    {
        while (Engine.Instance.ClickGuard.IsQuietEverywhere)
            Frame();
    }

    protected void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
            _loop.Frame(FrameInMs);
    }

    /// <summary>
    /// Nothing is drawn, so all pictures of the atlas may lie in the corner of one small empty page; unpacking the real one takes
    /// most of a test's time.
    /// </summary>
    private static byte[] WithEmptyPage(byte[] package)
    {
        using var stream = new MemoryStream();
        stream.Write(package);
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Update, leaveOpen: true))
        {
            Change(archive, "texture/1_main.xml", static text => Encoding.UTF8.GetBytes(
                Regex.Replace(Encoding.UTF8.GetString(text), @" ([xy])=""\d+""", " $1=\"0\"")));
            Change(archive, "texture/1_main.png", static _ => ContentFixture.Png(LargestPicture, LargestPicture));
        }
        return stream.ToArray();
    }

    private static void Change(ZipArchive archive, string name, Func<byte[], byte[]> change)
    {
        using var entry = archive.GetEntry(name)!.Open();
        var content = new byte[entry.Length];
        entry.ReadExactly(content);
        entry.SetLength(0);
        entry.Write(change(content));
    }

    private void Load()
    {
        var factory = new UIFactory();
        factory.InitHandlers(GameContext.SetValue, Errors.Add);
        factory.Initialize(Package, GameContext.Localization, new DevariFramework(CameraGroup.GetCameraFor(CameraGroup.UI))
        {
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
        });
        PumpUntil(() => GameContext.UIFactory is not null || Errors.Count > 0);
        Assert.Empty(Errors);
        GameContext.SetValue(factory.Framework);
    }
}
