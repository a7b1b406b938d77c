namespace Ostrel.Game.Windows;

/// <summary>The two lists of a dealer's window, of his goods and of what he takes for the chosen ones.</summary>
public sealed class DealerLists : ViewPart
{
    private readonly DealerErrand _errand;

    [Component] private ListControl lstOutput = null!, lstInput = null!;

    /// <param name="redraw">Of the window, which calls <see cref="Show"/> in it.</param>
    public DealerLists(BaseViewController window, DealerErrand errand, Action redraw)
        : base(window.View)
    {
        lstInput.RendererContext = _errand = errand;
        window.MapChoice(lstOutput, index =>
        {
            errand.ChooseTrade(index);
            redraw();
        });
        window.MapChoice(lstInput, index =>
        {
            errand.ChooseInput(index);
            redraw();
        });
        lstOutput.Show<DealerOutputRenderer>(errand.Trades);
    }

    public void Show() => lstInput.ShowIfChanged<DealerInputRenderer>(_errand.Inputs);
}
