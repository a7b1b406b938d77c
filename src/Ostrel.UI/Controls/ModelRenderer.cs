using Devari2D;

namespace Ostrel.UI;

/// <summary>A preview of a picture or model that reacts to the pointer. This one shows a texture.</summary>
public class ModelRenderer : GroupUIControl, IHaveInteraction
{
    private BoundsImage? _image;

    public ModelRenderer(UIFactory factory)
        : base(factory) => Interaction = CreateInteraction(Container);

    public UISignal0 OnTriggered => Interaction.OnTriggered;

    public UISignal0 OnMouseDown => Interaction.OnMouseDown;

    public UISignal0 OnMouseUp => Interaction.OnMouseUp;

    public UISignal0 OnMouseOver => Interaction.OnMouseOver;

    public UISignal0 OnMouseOut => Interaction.OnMouseOut;

    public UISignal1<int> OnMouseWheel => Interaction.OnMouseWheel;

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            _image?.Width = value;
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            _image?.Height = value;
        }
    }

    /// <summary>Shows the texture; anything else is for other kinds of renderers.</summary>
    public virtual void SetData(object? value)
    {
        if (value is not UITexture texture)
            return;
        if (_image is null)
        {
            _image = new BoundsImage(Factory) { Width = Width, Height = Height };
            Container.AddChild(_image);
        }
        _image.Skin = texture;
    }
}
