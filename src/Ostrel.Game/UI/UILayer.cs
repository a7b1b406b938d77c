using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>The views that are shown on one layer, in a group as large as the stage.</summary>
public sealed class UILayer
{
    private readonly List<View> _views = [];
    private readonly UIFactory _factory;

    /// <summary>Of a modal layer, from the back to the front; those that are leaving are no longer among the views.</summary>
    private readonly List<ModalView> _modals = [];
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

    /// <param name="swells">Into its size, as a window does.</param>
    public void AddChild(View view, bool swells)
    {
        _views.Add(view);
        if (!IsModal)
        {
            Group.AddChild(view.Root);
            return;
        }
        Group.Visible = true;
        view.Root.LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
        var shade = _factory.Framework.CreateGroup();
        (shade.Width, shade.Height, shade.Alpha, shade.Blocking) = (Group.Width, Group.Height, 0, true);
        Paint(shade);
        Group.AddChild(shade);
        Group.AddChild(view.Root);
        _modals.Add(new ModalView(view, shade));
        _modals[^1].Open(swells);
        ShadeTopmost();
    }

    /// <summary>The view is done with, and disposed when it can no longer be seen.</summary>
    public void RemoveChild(View view, bool atOnce)
    {
        var wasShown = _views.Remove(view);
        var modal = _modals.Find(modal => modal.View == view);
        if (modal is null)
        {
            if (wasShown)
                Group.RemoveChild(view.Root);
            view.Dispose();
        }
        else if (atOnce)
        {
            Drop(modal);
        }
        else
        {
            modal.Leave(() => Drop(modal));
            ShadeTopmost();
        }
    }

    public void Resize(int stageWidth, int stageHeight)
    {
        (Group.Width, Group.Height) = (stageWidth, stageHeight);
        foreach (var modal in _modals)
            (modal.Shade.Width, modal.Shade.Height) = (stageWidth, stageHeight);
    }

    /// <summary>Null gives the shade the layer's own colour again.</summary>
    public void SetModalColor(string? color)
    {
        _modalColor = color;
        foreach (var modal in _modals)
            Paint(modal.Shade);
    }

    public void Dispose()
    {
        while (_modals is [.., var last])
            Drop(last);
        Group.Dispose();
    }

    private void Paint(UIGroup shade) =>
        shade.Skin = (UITexture?)_factory.ResourceFactory!.GetResource($"@Quad({_modalColor ?? LayerType.ModalColor})");

    private void ShadeTopmost()
    {
        foreach (var modal in _modals)
        {
            if (_views.Contains(modal.View))
                modal.ShowShade(modal.View == _views[^1]);
        }
    }

    private void Drop(ModalView modal)
    {
        _modals.Remove(modal);
        Group.RemoveChild(modal.View.Root);
        Group.RemoveChild(modal.Shade);
        modal.Dispose();
        if (_modals.Count == 0)
            Group.Visible = false;
    }
}
