using Devari2D;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>
/// One view of the game, filled as its window would fill it: by the text of its name in Samples. Its first lines may
/// say "page" for a view of the time before the game, and "over VIEW" for what it lies on.
/// </summary>
internal sealed class ViewScene(string name, string language) : UiScene(language)
{
    private const string PageLine = "page";
    private const string OverLine = "over ";

    // As the display over the scenes decides for itself.
    private const int NarrowWidth = 1880;
    private const string NarrowState = "NARROW";

    public ViewScene(string name)
        : this(name, "EN")
    {
    }

    protected override byte[] Package => SampleData.Find(name).Contains(PageLine)
        ? File.ReadAllBytes(Path.Combine(GFileSystem.InstalledContent, "outer-ui.zip"))
        : base.Package;

    public override void Init()
    {
        // Shades and glows cannot be judged on black.
        if (!SampleData.Find(name).Contains(PageLine))
            PackedHarbour.Open(zoom: 1).SetCameraToPosition(1972, 1160, 0);
        base.Init();
        PackedHarbour.RunUntil(Engine, () => Stage is not null);
    }

    protected override void Build()
    {
        foreach (var below in SampleData.Find(name).Where(static line => line.StartsWith(OverLine, StringComparison.Ordinal)))
            Show(below[OverLine.Length..]);
        Show(name);
    }

    private void Show(string view)
    {
        var sample = SampleData.Find(view);
        var shown = Factory.GenerateView(view);
        if (shown.Config?.ContainsKey("autoResize") == true || sample.Contains(PageLine))
            shown.Root.Width = Stage.Width;
        else
            shown.Root.LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
        if (view == name && Stage.NumChildren > 0 && !sample.Contains(PageLine))
            Stage.AddChild(Shade());
        Stage.AddChild(shown.Root);
        SampleData.Fill(Factory, shown, sample.Where(static line => line != PageLine && !line.StartsWith(OverLine, StringComparison.Ordinal)));
        if (Stage.Width <= NarrowWidth && shown.States.Contains(NarrowState))
            shown.CurrentState = NarrowState;
    }

    /// <summary>What the window manager puts behind a window.</summary>
    private UIGroup Shade()
    {
        var shade = Framework.CreateGroup();
        shade.Skin = (UITexture?)Factory.ResourceFactory!.GetResource("@Quad(0x66000000)");
        shade.LayoutData = new FillLayoutData();
        return shade;
    }
}
