using Ostrel.Game.UI;
using Ostrel.UI;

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
        MapSignal(sldText.OnValueChanged, OnSliderValue);
        MapSignal(lblText.OnScrollPositionChanged, OnTextPositionUpdate);
        MapSignal(lblText.OnMaxScrollPositionChanged, OnTextPositionUpdate);
        lblText.Text = text;
        OnTextPositionUpdate();
    }

    private void OnSliderValue()
    {
        // Setting the position that it has would end its glide.
        if ((int)sldText.Value != lblText.ScrollPosition)
            lblText.ScrollPosition = (int)sldText.Value;
    }

    private void OnTextPositionUpdate()
    {
        (sldText.Max, sldText.Value) = (lblText.MaxScrollPosition, lblText.ScrollPosition);
        sldText.Visible = lblText.Visible && lblText.TextHeight > lblText.Height;
    }
}
