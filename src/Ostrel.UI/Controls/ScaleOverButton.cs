/*
 * Notes the icon's size each time the pointer enters, shows the icon at that size times the two
 * factors while the pointer stays, and returns to the noted size when it leaves.
 */
namespace Ostrel.UI;

/// <summary>A button whose icon grows under the pointer.</summary>
public sealed class ScaleOverButton : Button
{
    public static new readonly UIClass Class = new(
        "ScaleOverButton",
        Button.Class,
        UIProperty.Float<ScaleOverButton>("iconOverScaleX", b => b.IconOverScaleX, (b, v) => b.IconOverScaleX = v),
        UIProperty.Float<ScaleOverButton>("iconOverScaleY", b => b.IconOverScaleY, (b, v) => b.IconOverScaleY = v));

    // The icon's size before the hover.
    private double _defaultWidth;
    private double _defaultHeight;

    public ScaleOverButton(UIFactory factory)
        : base(factory)
    {
        Interaction.OnMouseOver.Add(OnScale);
        Interaction.OnMouseOut.Add(OnScaleRestored);
    }

    public override UIClass UIClass => Class;

    /// <summary>
    /// A new factor shows at once under the pointer, otherwise at the next hover. The initial 1.15
    /// goes straight to the backing field, so no resize runs during construction.
    /// </summary>
    public double IconOverScaleX
    {
        get;
        set
        {
            field = value;
            UpdateScale();
        }
    } = 1.15;

    public double IconOverScaleY
    {
        get;
        set
        {
            field = value;
            UpdateScale();
        }
    } = 1.15;

    private void OnScale()
    {
        if (IconPart is not { } icon)
            return;
        (_defaultWidth, _defaultHeight) = (icon.Width, icon.Height);
        UpdateScale();
    }

    private void OnScaleRestored() => Resize(1, 1);

    private void UpdateScale()
    {
        if (Interaction.MouseOver)
            Resize(IconOverScaleX, IconOverScaleY);
    }

    private void Resize(double scaleX, double scaleY)
    {
        // The noted size is multiplied, not the present one, so changes do not pile up: an icon 20
        // wide is 23 at 1.15 and 30 after a change to 1.5.
        if (IconPart is { } icon)
            (icon.Width, icon.Height) = (_defaultWidth * scaleX, _defaultHeight * scaleY);
    }
}
