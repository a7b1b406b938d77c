using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>The views that are shown on one layer, in a group as large as the stage.</summary>
public sealed class UILayer
{
    private readonly List<View> _views = [];
    private readonly UIFactory _factory;

    /// <summary>Lies behind the topmost view of a modal layer.</summary>
    private readonly UIGroup? _shade;

    public UILayer(UIGroup group, UILayerType layerType, UIFactory factory)
    {
        Group = group;
        LayerType = layerType;
        _factory = factory;
        if (!layerType.IsModal)
            return;
        _shade = factory.Framework.CreateGroup();
        _shade.Blocking = true;
        SetModalColor(null);
        group.AddChild(_shade);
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
        MoveShade(Group.NumChildren - 1);
        Group.AddChild(view.Root);
    }

    /// <summary>The shade goes with the last view.</summary>
    public void RemoveChild(View view)
    {
        if (_views.Remove(view))
            Group.RemoveChild(view.Root);
        if (IsModal && Count == 0)
            Group.Visible = false;
        MoveShade(Math.Max(0, Group.NumChildren - 2));
    }

    public void Resize(int stageWidth, int stageHeight)
    {
        (Group.Width, Group.Height) = (stageWidth, stageHeight);
        _shade?.Width = stageWidth;
        _shade?.Height = stageHeight;
    }

    /// <summary>Null gives the shade the layer's own colour again.</summary>
    public void SetModalColor(string? color) =>
        _shade?.Skin = (UITexture?)_factory.ResourceFactory!.GetResource($"@Quad({color ?? LayerType.ModalColor})");

    private void MoveShade(int index)
    {
        if (_shade is null || Group.GetChildIndex(_shade) == index)
            return;
        Group.RemoveChild(_shade);
        Group.AddChildAt(_shade, index);
    }
}
