using System.Xml.Linq;
using Devari2D;

namespace Ostrel.UI;

/// <summary>Draws the UI with the engine: one camera shows a tree of elements, and fonts and textures come from packages.</summary>
public sealed class DevariFramework : UIFramework
{
    private const int WhitePixelSize = 2;

    private static readonly Logger Log = Logger.Of<DevariFramework>();
    private static int _prefixCounter;
    private static int _textureCounter;

    private readonly Dictionary<string, List<DevariBitmapFont>> _fonts = [];
    private readonly List<GTexture> _atlases = [];
    private GCameraController? _camera;
    private GTexture? _singleWhitePixel;

    public DevariFramework(GCameraController? camera)
    {
        _camera = camera;
        DescriptorFactory = new DevariDescriptorFactory();
        OnDeviceScaleChanged();
    }

    /// <summary>Stands in front of all ids of this UI: several are alive together, and ids are global.</summary>
    public string Prefix { get; } = UIText.Of(_prefixCounter++) + "_";

    /// <summary>A package is only finished while the application is in the foreground.</summary>
    public bool MustBeActive { get; set; }

    /// <summary>The face for texts whose own has no font.</summary>
    public string? DefaultBitmapFont { get; set; }

    public GCameraController? Camera => _camera;

    /// <summary>The tree that shows this UI.</summary>
    public GUI? Root
    {
        get;
        set
        {
            field = value;
            if (value is null)
                return;
            Engine.ClickGuard.Tolerance = UIFactory.DpiTolerance;
            value.Node.MouseEnabled = true;
            value.Node.MouseChildren = true;
            value.Root.MouseEnabled = false;
            value.Root.MouseChildren = true;
            if (_camera is not null)
            {
                value.Node.AddChild(_camera.Node);
                value.Node.CameraGroup = _camera.ContextCamera.Group;
            }
            if (TooltipLayer is not null)
                value.Root.AddChild((GUIElement)TooltipLayer.NativePart);
        }
    }

    /// <summary>How often each font was asked for, in the order of the first time: what a package has to bring.</summary>
    public OrderedDictionary<(string Font, int Size, bool Outline), int> RequiredTextFormats { get; } = [];

    /// <summary>Every text input in the order in which Tab visits them.</summary>
    internal List<DevariTextInput> TextInputs { get; } = [];

    /// <summary>What plain colours are drawn with.</summary>
    internal GTexture SingleWhitePixel
    {
        get => _singleWhitePixel ??= MakeWhitePixel();
        set => _singleWhitePixel = value;
    }

    public override UIGroup CreateGroup() => new DevariGroup(this);

    public override Label CreateLabel() => new DevariLabel(this);

    public override Image CreateImage() => new DevariImage(this);

    public override Image CreateTiledImage() => new DevariImage(this, tiled: true);

    public override TextInput CreateTextInput() => new DevariTextInput(this);

    public override UIHitZone CreateInteraction(UIControl target) => new DevariHitZone(target, this);

    public override UIPackageLoader NewPackageLoader() => new DevariUIPackageLoader(this);

    /// <summary>A decoded picture becomes a texture of its own; one of the engine's textures stays with its owner.</summary>
    public override UITexture TextureFrom(object source) => source is GNativeImage image
        ? new DevariUITexture(GTextureManager.CreateTexture("GUI_T_" + UIText.Of(_textureCounter++), image), owner: true)
        : new DevariUITexture((GTexture)source);

    public override UITexture QuadFrom(int color, double alpha = 1)
    {
        var quad = new DevariUITexture(SingleWhitePixel);
        quad.Skin.Red = ColorUtils.Red(color);
        quad.Skin.Green = ColorUtils.Green(color);
        quad.Skin.Blue = ColorUtils.Blue(color);
        quad.Skin.Alpha = alpha;
        return quad;
    }

    public override UITexture Scale3From(UITexture texture, double first, double second, bool horizontal) =>
        new DevariScale3Texture((DevariUITexture)texture, first, second, horizontal);

    public override UITexture Scale9From(UITexture texture, UIRectangle edges) =>
        new DevariScale9Texture((DevariUITexture)texture, edges);

    public override Position? FindTrimmedPart(UITexture? texture)
    {
        if (texture is not DevariUITexture { Texture: var source } || source.GetFrame() is not { } frame)
            return null;
        return new Position
        {
            PercentX = false,
            PercentY = false,
            X = -frame.X,
            Y = -frame.Y,
            Width = source.Width,
            Height = source.Height,
        };
    }

    public override void AddChildAt(IBaseControl child, int index) => Root!.Root.AddChildAt((GUIElement)child.NativePart, index);

    public override void RemoveChild(IBaseControl child) => Root!.Root.RemoveChild((GUIElement)child.NativePart);

    public override bool IsRoot(IBaseControl control) =>
        Root is { } gui && ((GUIElement)control.NativePart).Parent == gui.Root;

    public override bool HitTestScaled(IBaseControl control, double x, double y) => ((GUIElement)control.NativePart).IsAt(x, y);

    public override void StopInteraction()
    {
        if (Root is not { } gui)
            return;
        gui.Root.MouseEnabled = false;
        gui.Root.MouseChildren = false;
    }

    public override UIGroup InitTooltipLayer()
    {
        var layer = base.InitTooltipLayer();
        Root?.Root.AddChild((GUIElement)layer.NativePart);
        return layer;
    }

    public override void Dispose()
    {
        TooltipLayer?.Dispose();
        foreach (var font in _fonts.Values.SelectMany(static fonts => fonts))
            font.Dispose();
        _fonts.Clear();
        _camera = null;
        foreach (var atlas in _atlases)
            atlas.Dispose(disposeSource: true);
        _atlases.Clear();
        _singleWhitePixel?.Dispose(disposeSource: true);
        _singleWhitePixel = null;
        base.Dispose();
    }

    /// <summary>Of the fonts with or without an outline the smallest that is large enough, else the largest.</summary>
    internal static DevariBitmapFont? PickFont(IReadOnlyList<DevariBitmapFont> fonts, int size, bool outline)
    {
        DevariBitmapFont? bigger = null;
        DevariBitmapFont? smaller = null;
        foreach (var font in fonts)
        {
            if (font.HasOutline != outline)
                continue;
            if (font.Size >= size && (bigger is null || font.Size <= bigger.Size))
                bigger = font;
            if (font.Size <= size && (smaller is null || font.Size >= smaller.Size))
                smaller = font;
        }
        return bigger ?? smaller;
    }

    /// <summary>Whether the element hangs on the screen with nothing hidden above it.</summary>
    public bool IsShown(GUIElement element)
    {
        var top = element;
        while (top is { Visible: true, Parent: { } parent })
            top = parent;
        return top.Visible && top == Root?.Root;
    }

    /// <summary>The framework frees the atlas with its picture at its own end.</summary>
    internal void RegisterAtlas(GTexture atlas) => _atlases.Add(atlas);

    internal void AddBitmapFont(string name, GTexture texture, XElement description, GPoint offset)
    {
        var font = DevariBitmapFont.Create(Prefix + name, name, texture, description, offset);
        if (font is null)
        {
            Log.Warn("Font {0} has no face or size.", name);
            return;
        }
        if (!_fonts.TryGetValue(font.FontFace, out var fonts))
            _fonts[font.FontFace] = fonts = [];
        fonts.Add(font);
    }

    /// <summary>Gives a label the letters for its format, or none when no font fits.</summary>
    internal void ApplyFontSkin(GUIElement element, UITextFormat? format, bool outline)
    {
        if (format is not null)
        {
            var key = (format.Font, format.Size, outline);
            RequiredTextFormats[key] = RequiredTextFormats.GetValueOrDefault(key) + 1;
        }
        var fonts = format is null ? null : FindFonts(format.Font);
        var font = fonts is null ? null : PickFont(fonts, format!.Size, outline) ?? PickFont(fonts, format.Size, outline: false);
        element.Skin = font?.Skin;
        if (element.Skin is GUIFontSkin skin)
            skin.TextRenderer.FontScale = format!.Size / (double)font!.Size;
    }

    protected override void OnDeviceScaleChanged() => _camera?.SetViewport(NumberUtils.Round(StageArea.Width), NumberUtils.Round(StageArea.Height));

    private List<DevariBitmapFont>? FindFonts(string face)
    {
        if (_fonts.TryGetValue(face, out var fonts))
            return fonts;
        if (DefaultBitmapFont is null)
        {
            Log.Info($"Missing font {face}, no default.");
            return null;
        }
        Log.Info($"Missing font {face}, using {DefaultBitmapFont} instead.");
        return _fonts.GetValueOrDefault(DefaultBitmapFont);
    }

    private GTexture MakeWhitePixel()
    {
        Log.Info("Missing single white pixel.");
        var pixels = new byte[WhitePixelSize * WhitePixelSize * 4];
        Array.Fill(pixels, byte.MaxValue);
        return GTextureManager.CreateTexture(Prefix + "GUI_QUAD", new GNativeImage(WhitePixelSize, WhitePixelSize, pixels));
    }
}
