/*
 * Builds a clickable control from a content group, which lays out icon and label, inside the
 * container. Size flows two ways, separately for each axis: without a given size Measure takes the
 * largest of content, Skin and ComplexSkin, and with one NativeWidth and NativeHeight pass it down
 * to the content. IconPart and LabelPart tell what exists, while IconControl and LabelControl make
 * what is missing. The signals come from Interaction, some by way of the animations when these are
 * enabled.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// What the player clicks: an optional icon and label beside or above each other in the middle of a background. Without
/// a size of its own it is as large as the largest of them.
/// </summary>
public class Button : GroupUIControl, IHaveInteraction, IHaveIcon, IHaveText
{
    /// <summary>
    /// The parts are read here through IconPart and LabelPart, so looking at iconControl or
    /// labelControl by name does not make them.
    /// </summary>
    public static new readonly UIClass Class = new(
        "Button",
        GroupUIControl.Class,
        UIProperty.Float<Button>("gap", b => b.Gap, (b, v) => b.Gap = v),
        UIProperty.Bool<Button>("wordWrap", b => b.WordWrap, (b, v) => b.WordWrap = v),
        UIProperty.Bool<Button>("labelFirst", b => b.LabelFirst, (b, v) => b.LabelFirst = v),
        UIProperty.Of<Button, Image>("iconControl", "Image", b => b.IconPart, (b, v) => b.IconControl = v),
        UIProperty.Of<Button, Label>("labelControl", "Label", b => b.LabelPart, (b, v) => b.LabelControl = v),
        UIProperty.Of<Button, UITextFormat>("textFormat", "UITextFormat", b => b.TextFormat, (b, v) => b.TextFormat = v),
        UIProperty.Of<Button, UITexture>("icon", "UITexture", b => b.Icon, (b, v) => b.Icon = v),
        UIProperty.Float<Button>("maxMeasuredWidth", b => b.MaxMeasuredWidth, (b, v) => b.MaxMeasuredWidth = v),
        UIProperty.Text<Button>("text", b => b.Text, (b, v) => b.Text = v),
        UIProperty.Int<Button>("textColor", b => b.TextColor, (b, v) => b.TextColor = v),
        UIProperty.Text<Button>("orientation", b => b.Orientation, (b, v) => b.Orientation = v ?? Axis.Horizontal));

    private const double DisabledTextAlpha = 0.65;
    private static readonly GFilter[] Greyed = [new GDesaturateFilter()];

    private readonly UIGroup _content;
    /// <summary>
    /// Gives the pale parts their own look back; null while there is nothing to undo.
    /// </summary>
    private Action? _restoreParts;

    public Button(UIFactory factory)
        : base(factory)
    {
        Interaction = CreateInteraction(Container);
        _content = Framework.CreateGroup();
        _content.LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
        UpdateLayout();
        _content.OnResized.Add(OnPartResized);
        Container.AddChildAt(_content, ChildrenStartIndex);
    }

    public override UIClass UIClass => Class;

    /// <summary>A click. With animations it comes right after they have started.</summary>
    public virtual UISignal0 OnTriggered => Animations?.GetTriggeredFinished(Interaction.OnTriggered) ?? Interaction.OnTriggered;

    /// <summary>With a press animation it comes when that has ended.</summary>
    public UISignal0 OnMouseDown => Animations?.GetDownFinished(Interaction.OnMouseDown) ?? Interaction.OnMouseDown;

    public UISignal0 OnMouseUp => Animations?.GetUpFinished(Interaction.OnMouseUp) ?? Interaction.OnMouseUp;

    public UISignal0 OnMouseOver => Interaction.OnMouseOver;

    public UISignal0 OnMouseOut => Interaction.OnMouseOut;

    public UISignal1<int> OnMouseWheel => Interaction.OnMouseWheel;

    /// <summary>The label, made when first asked for.</summary>
    public Label? LabelControl
    {
        get
        {
            // Goes through the setter, so a label made here is placed and made pale like one
            // handed in.
            if (LabelPart is null)
                LabelControl = Framework.CreateLabel();
            return LabelPart;
        }
        set
        {
            LabelPart?.Dispose();
            LabelPart = value;
            // A label that already has a parent stays where it is and is only remembered.
            // Otherwise it goes to 0, or to 1 behind an existing icon unless LabelFirst is set.
            if (value is { Parent: null })
                _content.AddChildAt(value, LabelFirst || IconPart is null ? 0 : 1);
            if (!Enabled)
                UpdateParts();
        }
    }

    /// <summary>The icon, made when first asked for.</summary>
    public Image? IconControl
    {
        get
        {
            if (IconPart is null)
                IconControl = Framework.CreateImage();
            return IconPart;
        }
        set
        {
            IconPart?.Dispose();
            IconPart = value;
            if (value is { Parent: null })
                _content.AddChildAt(value, LabelFirst && LabelPart is not null ? 1 : 0);
            if (!Enabled)
                UpdateParts();
        }
    }

    /// <summary>
    /// Reading leaves a missing label missing; writing makes one, whatever the value. TextFormat,
    /// WordWrap and TextColor do the same.
    /// </summary>
    public string? Text { get => LabelPart?.Text; set => LabelControl!.Text = value; }

    public UITextFormat? TextFormat { get => LabelPart?.TextFormat; set => LabelControl!.TextFormat = value; }

    public bool WordWrap { get => LabelPart?.WordWrap ?? false; set => LabelControl!.WordWrap = value; }

    public int TextColor { get => LabelPart?.TextColor ?? 0; set => LabelControl!.TextColor = value; }

    /// <summary>
    /// The limit is kept by the label alone, so even reading it makes one.
    /// </summary>
    public double MaxMeasuredWidth { get => LabelControl!.MaxMeasuredWidth; set => LabelControl!.MaxMeasuredWidth = value; }

    public double TextWidth => LabelPart?.TextWidth ?? 0;

    public double TextHeight => LabelPart?.TextHeight ?? 0;

    public UITexture? Icon
    {
        get => IconPart?.Skin;
        set
        {
            // An empty picture would keep its room beside the label.
            if (value is null)
                IconControl = null;
            else
                IconControl!.Skin = value;
        }
    }

    /// <summary>"horizontal" puts icon and label side by side, anything else above each other.</summary>
    public string Orientation
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Icon and label survive the change, since setting a group's Layout takes its children
            // along.
            UpdateLayout();
        }
    } = Axis.Horizontal;

    /// <summary>The space between icon and label.</summary>
    public double Gap
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Container.Layout is { } layout)
                layout.Gap = value;
            _content.Layout!.Gap = value;
            Measure();
        }
    }

    public bool LabelFirst
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // With one part or none the order is settled when the next is added. With icon and
            // label in place and a value of true, the first is no Label, so it moves to the end,
            // which leaves label, icon.
            if (_content.NumChildren == 2 && _content.GetChildAt(0) is Label != value)
                _content.AddChild(_content.RemoveChildAt(0)!);
        }
    }

    public override UITexture? Skin
    {
        get => base.Skin;
        set
        {
            base.Skin = value;
            Measure();
        }
    }

    public override IBaseControl? ComplexSkin
    {
        get => base.ComplexSkin;
        set
        {
            // Has to come before the assignment, after which the getter no longer returns the old
            // skin.
            base.ComplexSkin?.OnResized.Remove(OnPartResized);
            base.ComplexSkin = value;
            value?.OnResized.Add(OnPartResized);
            Measure();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            // A group that got a size no longer measures itself, so a button that follows its content leaves it alone.
            if (IsWidthGiven)
                _content.LayoutWidth = Math.Max(value, _content.Width);
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            // The content never gets less than its present height: content 80 high in a button of
            // 50 keeps its 80 and overhangs.
            if (IsHeightGiven)
                _content.LayoutHeight = Math.Max(value, _content.Height);
        }
    }

    protected Image? IconPart { get; private set; }

    protected Label? LabelPart { get; private set; }

    /// <summary>
    /// Null also when the animations are switched off, so the signals fall back to those of
    /// Interaction. The choice is made each time a signal is asked for; listeners added earlier
    /// stay with the signal they were added to.
    /// </summary>
    private TweenData? Animations => TweenData is { Enabled: true } animations ? animations : null;

    public override void Dispose()
    {
        // The handlers go before the base class tears down, so a part resized meanwhile no longer
        // calls Measure.
        Interaction.Dispose();
        ComplexSkin?.OnResized.Remove(OnPartResized);
        _content.OnResized.Remove(OnPartResized);
        base.Dispose();
    }

    protected override void OnEnabledChanged()
    {
        base.OnEnabledChanged();
        UpdateParts();
    }

    /// <summary>The parts of a disabled button are as pale as its background.</summary>
    private void UpdateParts()
    {
        // Gives the former look back before making the parts pale afresh. When only one part is
        // swapped, a label that stays would otherwise go from alpha 0.65 to 0.4225, and 0.65 would
        // be remembered as its own look.
        _restoreParts?.Invoke();
        _restoreParts = Enabled ? null : MakePale(IconPart, LabelPart);
    }

    /// <summary>The result gives both parts the look back that they had.</summary>
    private static Action MakePale(Image? icon, Label? label)
    {
        // Read before the change, for the closure below. A label of alpha 0.8 drops to 0.52 and
        // later returns to 0.8.
        var (filters, alpha) = (icon?.Filters, label?.Alpha ?? 1);
        icon?.Filters = Greyed;
        label?.Alpha = alpha * DisabledTextAlpha;
        return () =>
        {
            icon?.Filters = filters;
            label?.Alpha = alpha;
        };
    }

    private void UpdateLayout()
    {
        UILayout layout = Orientation == Axis.Horizontal ? new HorizontalLayout(Factory) : new VerticalLayout(Factory);
        layout.HorizontalWeight = 0.5;
        layout.VerticalWeight = 0.5;
        layout.Gap = Gap;
        _content.Layout = layout;
    }

    private void OnPartResized(IBaseControl part) => Measure();

    private void Measure()
    {
        // An axis with a given size is left alone. Otherwise, with content 80 wide and a skin of
        // 120, the width becomes 120; NativeWidth passes nothing on to the content in this case,
        // so measuring does not set itself off again through it.
        if (!IsWidthGiven)
            MeasuredWidth = Math.Max(Math.Max(_content.Width, Skin?.Width ?? 0), ComplexSkin?.Width ?? 0);
        if (!IsHeightGiven)
            MeasuredHeight = Math.Max(Math.Max(_content.Height, Skin?.Height ?? 0), ComplexSkin?.Height ?? 0);
    }
}
