/*
 * Shows one text in a scrolling field with a slider; the text is set before the slider is updated,
 * so that the update finds it in place.
 */
namespace Ostrel.Game.Windows;

/// <summary>The whole of one long line of the log.</summary>
public sealed class TestersConsoleExpanded : Window<string>
{
    [Component] private ScrollText lblText = null!;
    [Component] private Slider sldText = null!;

    public TestersConsoleExpanded() => AddTrait(KeyboardTrait.CloseStatic());

    protected override object DefaultData => "";

    protected override void Begin(string text)
    {
        lblText.Text = text;
        Own(new TextSlider(lblText, sldText)).Update();
    }
}
