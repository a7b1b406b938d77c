/*
 * Gives each test a running engine, a loaded package and an empty stage, and fails the test at the
 * end if an error was collected on the way. xUnit creates a new instance for each test, so the
 * constructor is the set-up and Dispose the clean-up. Tests build views with Generate or Show,
 * drive them with the input helpers and read the outcome from the controls or from Device. Work
 * done on workers reaches the test while frames are run, so waiting means calling Frame in a loop.
 */
using System.IO.Compression;
using System.Text;
using Devari2D;

namespace Ostrel.UI.Tests;

/// <summary>
/// For tests with live controls: the real back-end in a headless window of 800 x 600 units, and a small package that came through
/// the loader. The engine is static, so they run one after the other.
/// </summary>
[Collection(nameof(UiTest))]
public abstract class UiTest : IDisposable
{
    /// <summary>Milliseconds. Only a load that hangs reaches it, however busy the machine is.</summary>
    protected const int LongestLoad = 60_000;

    // 256 x 256 white pixels.
    private const string Picture =
        "iVBORw0KGgoAAAANSUhEUgAAAQAAAAEAAQAAAAB0CZXLAAAAM0lEQVR42u3KoQEAAAwCIP9/Wk9YXYBMeoggCIIgCIIgCIIgCIIgCIIgCIIgCIIgCMLvMPPS4dI8z/G7AAAAAElFTkSuQmCC";

    /// <summary>
    /// Tests count on these numbers: the names of the boxes state their sizes, and trimmed is 30 x
    /// 40 pixels out of a 50 x 50 frame. A region must stay within the 256 x 256 page.
    /// </summary>
    private const string Atlas = """
        <TextureAtlas>
          <SubTexture name="box100x50" x="0" y="0" width="100" height="50"/>
          <SubTexture name="box20" x="100" y="0" width="20" height="20"/>
          <SubTexture name="letters_16" x="0" y="100" width="64" height="64"/>
          <SubTexture name="trimmed" x="120" y="0" width="30" height="40" frameX="-10" frameY="-5" frameWidth="50" frameHeight="50"/>
        </TextureAtlas>
        """;

    private readonly FrameLoop _loop;

    protected UiTest()
    {
        // Clears what the test before may have left in the static engine; the instance is fetched
        // only afterwards, because the property keeps it for the whole test.
        Engine.Reset();
        Engine = Engine.Instance;
        Engine.Initialise(Window, Device);
        // Connected before anything is loaded, so that errors during the set-up are collected too
        // and make Dispose fail.
        Engine.OnError.Add(Errors.Add);
        // Has to be in place before Load, so that work continued after an await can come back to
        // this thread.
        SynchronizationContext.SetSynchronizationContext(Engine.MainThread);
        _loop = new FrameLoop(Engine);
        var gui = GNode.CreateWithComponent<GUI>();
        Framework = new DevariFramework(GNode.CreateWithComponent<GCameraController>()) { Root = gui };
        Engine.Root.AddChild(gui.Node);
        Load(Package(), Factory, Framework);
        Framework.InitTooltipLayer();
        Stage = Framework.CreateLayer();
        (Stage.Width, Stage.Height) = (800, 600);
        // Index 0 puts the stage before anything InitTooltipLayer has added, so tooltips are not
        // covered by it.
        Framework.AddChildAt(Stage, 0);
    }

    protected Engine Engine { get; }

    protected HeadlessWindow Window { get; } = new(800, 600);

    protected RecordingDevice Device { get; } = new();

    protected List<Exception> Errors { get; } = [];

    protected DevariFramework Framework { get; }

    protected UIFactory Factory { get; } = new();

    /// <summary>As large as the window.</summary>
    protected UIGroup Stage { get; }

    /// <summary>
    /// Controls go first, then the factory and the textures they use. The context is taken off the
    /// thread, which may run other tests later. The assertion stands last, so that a failure cannot
    /// skip the clean-up.
    /// </summary>
    public void Dispose()
    {
        Stage.Dispose();
        Factory.Destroy();
        GTextureManager.DisposeAll();
        SynchronizationContext.SetSynchronizationContext(null);
        Engine.Reset();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each call makes a new dictionary, so a test may replace or add entries without touching
    /// another's. The property map comes from the descriptor factory itself and so matches the
    /// classes it describes.
    /// </summary>
    protected static Dictionary<string, byte[]> Package() => new()
    {
        ["metadata/config.xml"] = "<config><width>800</width><height>600</height></config>"u8.ToArray(),
        ["metadata/propertyMap.json"] = Encoding.UTF8.GetBytes(new DevariDescriptorFactory().CreatePropertyMap()),
        ["texture/page.png"] = Convert.FromBase64String(Picture),
        ["texture/page.xml"] = Encoding.UTF8.GetBytes(Atlas),
        ["font/letters_16.fnt"] = Encoding.UTF8.GetBytes(Font()),
    };

    protected static byte[] Zip(Dictionary<string, byte[]> files)
    {
        using var stream = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before
        // ToArray; leaveOpen keeps the stream usable until then.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, content) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(content);
            }
        }
        return stream.ToArray();
    }

    /// <summary>
    /// With 0 milliseconds a frame still handles pending work, but no time passes for animations.
    /// </summary>
    protected void Frame(double milliseconds = 16, int count = 1)
    {
        for (var i = 0; i < count; i++)
            _loop.Frame(milliseconds);
    }

    /// <summary>Puts a view of the layout on the stage and lets it settle. The text goes without its first line.</summary>
    protected View Show(string layout)
    {
        var view = Generate(layout);
        Stage.AddChild(view.Root);
        Frame(count: 3);
        return view;
    }

    protected View Generate(string layout)
    {
        // Indents the layout by two spaces to make it a child of the first line: "Group" and "
        // width 10" become "test", "  Group" and "   width 10". Line numbers in errors are
        // therefore one higher than in the layout.
        var lines = layout.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n').Select(static line => "  " + line + "\n");
        Factory.UIPackage!.AddModelFile("model/test.txt", Encoding.UTF8.GetBytes("test\n" + string.Concat(lines)));
        // The model is called test each time, so a descriptor cached from an earlier layout would
        // be used again.
        Factory.ClearDescriptorCache();
        return Factory.GenerateView("test");
    }

    /// <summary>A group of a fixed size.</summary>
    protected UIGroup Add(ICanHaveChildren parent, double width, double height)
    {
        var group = Framework.CreateGroup();
        (group.Width, group.Height) = (width, height);
        parent.AddChild(group);
        return group;
    }

    /// <summary>A group whose size is only an offer.</summary>
    protected UIGroup Measured(ICanHaveChildren parent, double width, double height)
    {
        var group = Framework.CreateGroup();
        (group.MeasuredWidth, group.MeasuredHeight) = (width, height);
        parent.AddChild(group);
        return group;
    }

    protected static T Get<T>(View view, string id) => Assert.IsAssignableFrom<T>(view.ComponentsMap[id]);

    protected UITexture Texture(string name) => Factory.GetTexture(name)!;

    protected void Press(double x, double y) => Send(InputKind.PointerDown, x, y, true);

    /// <summary>
    /// With down left at true the move is a drag; pass false for a pointer that only hovers.
    /// </summary>
    protected void Move(double x, double y, bool down = true) => Send(InputKind.PointerMove, x, y, down);

    protected void Release(double x, double y) => Send(InputKind.PointerUp, x, y, false);

    /// <summary>Another program comes in between.</summary>
    protected void LosePress() => Send(InputKind.PressLost, 0, 0);

    protected void Click(double x, double y)
    {
        Press(x, y);
        Release(x, y);
    }

    /// <summary>
    /// Runs one frame after the event, so its effects can be checked on return. A Click is thus two
    /// events and two frames.
    /// </summary>
    protected void Send(InputKind kind, double x, double y, bool down = false, float delta = 0)
    {
        Window.Send(new InputEvent(kind, X: (float)x, Y: (float)y, Delta: delta, Down: down));
        Frame();
    }

    private static string Font()
    {
        // Every glyph advances by 10, so text widths are easy to foresee. All share one cell,
        // which does no harm on a white page. Upper-case letters have no glyph.
        var letters = "abcdefghijklmnopqrstuvwxyz0123456789 .".Select(letter =>
            $"<char id='{(int)letter}' x='0' y='0' width='8' height='16' xoffset='0' yoffset='0' xadvance='10'/>");
        return $"<font><info face='Test' size='16'/><common lineHeight='20'/><chars>{string.Concat(letters)}</chars></font>";
    }

    protected void Load(Dictionary<string, byte[]> files, UIFactory factory, UIFramework framework)
    {
        var loaded = false;
        // The handlers must be set before Initialize, which can finish a small package within the
        // call.
        factory.InitHandlers(_ => loaded = true, Errors.Add);
        factory.Initialize(Zip(files), new Texts(), framework);
        // The pictures are decoded on workers.
        for (var i = 0; i < LongestLoad && !loaded; i++)
        {
            // Runs what the workers have handed back without moving time on; the sleep leaves them
            // room to work.
            Frame(0);
            Thread.Sleep(1);
        }
        Assert.True(loaded);
    }

    private sealed class Texts : UIDataProvider
    {
        /// <summary>
        /// Returns the pattern with its %s still in it and ignores the values; filling them in is
        /// left to the caller. An unknown key gives null.
        /// </summary>
        public string? GetValue(string key, IReadOnlyList<object?>? values = null) => key switch
        {
            "GREETING" => "hello %s",
            "FAREWELL" => "bye %s",
            _ => null,
        };
    }
}

/// <summary>
/// Bears the name that the Collection attribute of UiTest refers to. DisableParallelization also
/// keeps these tests from running beside other collections.
/// </summary>
[CollectionDefinition(nameof(UiTest), DisableParallelization = true)]
public sealed class UiTestGroup;
