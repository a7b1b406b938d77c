namespace Ostrel.Game.UI;

/// <summary>The views that are shown on one layer, in a group as large as the stage.</summary>
public sealed class UILayer
{
    private readonly List<View> _views = [];
    private readonly UIFactory _factory;

    /// <summary>From the back to the front; those that are leaving are no longer among the views.</summary>
    private readonly List<FadingView> _fading = [];
    private string? _modalColor;

    public UILayer(UIGroup group, UILayerType layerType, UIFactory factory)
    {
        Group = group;
        LayerType = layerType;
        _factory = factory;
    }

    public UIGroup Group { get; }

    public UILayerType LayerType { get; }

    public int Count => _views.Count;

    public bool IsModal => LayerType.IsModal;

    /// <summary>Nothing below gets the pointer.</summary>
    public bool IsBlocking => IsModal && Count > 0 && Group.Visible;

    public bool Visible { set => Group.Visible = value; }

    /// <param name="fades">Those of a modal layer always do.</param>
    /// <param name="swells">Into its size, as a window does.</param>
    public void AddChild(View view, bool fades, bool swells)
    {
        _views.Add(view);
        UIGroup? shade = null;
        if (IsModal)
        {
            Group.Visible = true;
            view.Root.LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
            Group.AddChild(shade = CreateShade());
        }
        Group.AddChild(view.Root);
        if (!fades && !IsModal)
            return;
        _fading.Add(new FadingView(view, shade));
        _fading[^1].Open(swells);
        ShadeTopmost();
    }

    /// <summary>The view is done with, and disposed when it can no longer be seen.</summary>
    public void RemoveChild(View view, bool atOnce)
    {
        var wasShown = _views.Remove(view);
        var fading = _fading.Find(fading => fading.View == view);
        if (fading is null)
        {
            if (wasShown)
                Group.RemoveChild(view.Root);
            view.Dispose();
        }
        else if (atOnce)
        {
            Drop(fading);
        }
        else
        {
            fading.Leave(() => Drop(fading));
            ShadeTopmost();
        }
    }

    public void Resize(int stageWidth, int stageHeight)
    {
        (Group.Width, Group.Height) = (stageWidth, stageHeight);
        foreach (var fading in _fading)
        {
            fading.Shade?.Width = stageWidth;
            fading.Shade?.Height = stageHeight;
        }
    }

    /// <summary>Null gives the shade the layer's own colour again.</summary>
    public void SetModalColor(string? color)
    {
        _modalColor = color;
        foreach (var fading in _fading)
            Paint(fading.Shade);
    }

    public void Dispose()
    {
        while (_fading is [.., var last])
            Drop(last);
        Group.Dispose();
    }

    private UIGroup CreateShade()
    {
        var shade = _factory.Framework.CreateGroup();
        (shade.Width, shade.Height, shade.Alpha, shade.Blocking) = (Group.Width, Group.Height, 0, true);
        Paint(shade);
        return shade;
    }

    private void Paint(UIGroup? shade) =>
        shade?.Skin = (UITexture?)_factory.ResourceFactory!.GetResource($"@Quad({_modalColor ?? LayerType.ModalColor})");

    private void ShadeTopmost()
    {
        foreach (var fading in _fading)
        {
            if (fading.Shade is not null && _views.Contains(fading.View))
                fading.ShowShade(fading.View == _views[^1]);
        }
    }

    private void Drop(FadingView fading)
    {
        _fading.Remove(fading);
        Group.RemoveChild(fading.View.Root);
        if (fading.Shade is { } shade)
            Group.RemoveChild(shade);
        fading.Dispose();
        if (IsModal && _fading.Count == 0)
            Group.Visible = false;
    }
}
