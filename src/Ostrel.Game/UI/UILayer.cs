using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>The views that are shown on one layer, in a group as large as the stage.</summary>
public sealed class UILayer
{
    private readonly List<View> _views = [];
    private readonly UIFactory _factory;

    public UILayer(UIGroup group, UILayerType layerType, UIFactory factory)
    {
        Group = group;
        LayerType = layerType;
        _factory = factory;
        if (!layerType.IsModal)
            return;
        SetModalColor(null);
        group.Blocking = true;
    }

    public UIGroup Group { get; }

    public UILayerType LayerType { get; }

    public int Count => _views.Count;

    public bool IsModal => LayerType.IsModal;

    public bool Visible { set => Group.Visible = value; }

    public void AddChild(View view)
    {
        _views.Add(view);
        if (IsModal)
        {
            Group.Visible = true;
            view.Root.LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
        }
        Group.AddChild(view.Root);
    }

    /// <summary>The shade goes with the last view.</summary>
    public void RemoveChild(View view)
    {
        if (_views.Remove(view))
            Group.RemoveChild(view.Root);
        if (IsModal && Count == 0)
            Group.Visible = false;
    }

    public void Resize(int stageWidth, int stageHeight)
    {
        Group.Width = stageWidth;
        Group.Height = stageHeight;
    }

    /// <summary>Null gives the shade the layer's own colour again.</summary>
    public void SetModalColor(string? color) =>
        Group.Skin = (UITexture?)_factory.ResourceFactory!.GetResource($"@Quad({color ?? LayerType.ModalColor})");
}
