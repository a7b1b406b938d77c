/*
 * Maps each name a layout may use to the class that lists its properties and a delegate that makes
 * the object. A layout is read through NewDescriptor, which picks the descriptor type for a name;
 * the descriptor's constructor then calls ClassOf to learn which properties it may take. Later,
 * each time a view is made, the descriptor calls Instantiate with its name. The constructor fills
 * the table through Add, and derived factories extend it from their own constructors, which run
 * after this one. Array and ValueProxy have no entry here and are handled apart.
 */
namespace Ostrel.UI;

/// <summary>
/// What each name in a layout stands for: the class whose properties it offers, and how to make one. Back-ends and the
/// game add names of their own or give a known one another class.
/// </summary>
public class DescriptorFactory
{
    /// <summary>
    /// Lets a lookup of "value" on a ValueProxy find a property. Its setter does nothing because
    /// ValueProxyDescriptor keeps the value itself and resolves it when instantiated, so no target
    /// object exists.
    /// </summary>
    private static readonly UIClass ValueProxyClass = new(
        ValueProxyDescriptor.ClassName,
        null,
        UIProperty.Of<object, object>("value", "Dynamic", null, static (_, _) => { }));

    /// <summary>
    /// The class is used while a layout is read and the delegate once for each object made, so a
    /// replaced entry changes both together.
    /// </summary>
    private readonly Dictionary<string, (UIClass Class, Func<UIFactory, object> Create)> _entries = [];

    public DescriptorFactory()
    {
        Add("PlaceholderControl", GroupUIControl.Class, static factory => new PlaceholderControl(factory));
        Add("Button", Button.Class, static factory => new Button(factory));
        Add("ToggleButton", ToggleButton.Class, static factory => new ToggleButton(factory));
        Add("HoldDownButton", HoldDownButton.Class, static factory => new HoldDownButton(factory));
        // Shares the class of HoldDownButton, so a layout can set the same properties under either
        // name while another type is made.
        Add("TestHoldDownButton", HoldDownButton.Class, static factory => new TestHoldDownButton(factory));
        Add("ScaleOverButton", ScaleOverButton.Class, static factory => new ScaleOverButton(factory));
        Add("TriggerTime", TriggerTime.Class, static _ => new TriggerTime());
        Add("TweenData", TweenData.Class, static factory => new TweenData(factory.Framework));
        Add("NestedView", NestedView.Class, static factory => new NestedView(factory));
        Add("TextNestedView", TextNestedView.Class, static factory => new TextNestedView(factory));
        Add("ModelRenderer", ModelRenderer.Class, static factory => new ModelRenderer(factory));
        Add("BoundsImage", BoundsImage.Class, static factory => new BoundsImage(factory));
        Add("MultiTextureImage", MultiTextureImage.Class, static factory => new MultiTextureImage(factory));
        Add("TiledImage", TiledImage.Class, static factory => new TiledImage(factory));
        Add("ProgressBar", ProgressBar.Class, static factory => new ProgressBar(factory));
        Add("RichLabel", RichLabel.Class, static factory => new RichLabel(factory));
        Add("Scroller", Scroller.Class, static factory => new Scroller(factory));
        Add("DragValues", DragValues.Class, static _ => new DragValues());
        Add("ScrollText", ScrollText.Class, static factory => new ScrollText(factory));
        Add("Slider", Slider.Class, static factory => new Slider(factory));
        Add("ScrollerSlider", ScrollerSlider.Class, static factory => new ScrollerSlider(factory));
        Add("ListSlider", ListSlider.Class, static factory => new ListSlider(factory));
        Add("List", ListControl.Class, static factory => new ListControl(factory));
        Add("ListProvider", ListProvider.Class, static _ => new ListProvider());
        Add("Position", Position.Class, static _ => new Position());
        Add("SpineBoneBinding", SpineBoneBinding.Class, static _ => new SpineBoneBinding());
        Add("UILayout", UILayout.Class, static factory => new UILayout(factory));
        Add("HorizontalLayout", UILayout.Class, static factory => new HorizontalLayout(factory));
        Add("VerticalLayout", UILayout.Class, static factory => new VerticalLayout(factory));
        Add("TiledLayout", TiledLayout.Class, static factory => new TiledLayout(factory));
        Add("UILayoutData", UILayoutData.Class, static _ => new UILayoutData());
        Add("FillLayoutData", UILayoutData.Class, static _ => new FillLayoutData());
        Add("UITextFormat", UITextFormat.Class, static _ => new UITextFormat());
        // Declares no properties and has no base class; each instantiation gets a fresh
        // dictionary, so views do not share one.
        Add("Object", new UIClass("Object", null), static _ => new Dictionary<string, object?>());
    }

    /// <summary>
    /// Throws KeyNotFoundException for a name without an entry. Descriptors from NewDescriptor have
    /// passed its check, and a ValueProxy overrides its own Instantiate and does not come here.
    /// </summary>
    public object Instantiate(string name, UIFactory factory) => _entries[name].Create(factory);

    /// <summary>
    /// Gives null for an unknown name instead of throwing, and also for Array. A BaseDescriptor
    /// with a null class finds no property, so its SetValue throws a UIError.
    /// </summary>
    public UIClass? ClassOf(string name) =>
        _entries.TryGetValue(name, out var entry) ? entry.Class : name == ValueProxyDescriptor.ClassName ? ValueProxyClass : null;

    /// <summary>
    /// The two special names are matched before the table, so an entry added under either would not
    /// change the descriptor made here. An unknown name fails while the layout is read, not when a
    /// view is made.
    /// </summary>
    public BaseDescriptor NewDescriptor(string name) => name switch
    {
        ArrayDescriptor.ClassName => new ArrayDescriptor(this),
        ValueProxyDescriptor.ClassName => new ValueProxyDescriptor(this),
        _ when _entries.ContainsKey(name) => new BaseDescriptor(name, this),
        _ => throw new UIError($"Missing descriptor factory for: {name}!"),
    };

    /// <summary>The property map that every package needs, for all names known here.</summary>
    public string CreatePropertyMap() => UIPackage.CreatePropertyMap(
        _entries.Select(static entry => KeyValuePair.Create<string, UIClass?>(entry.Key, entry.Value.Class))
            .Append(new(ArrayDescriptor.ClassName, null))
            .Append(new(ValueProxyDescriptor.ClassName, ValueProxyClass)));

    /// <summary>
    /// Assigns by key, so the last call for a name wins and a repeated name is no error.
    /// </summary>
    protected void Add(string name, UIClass type, Func<UIFactory, object> create) => _entries[name] = (type, create);
}
