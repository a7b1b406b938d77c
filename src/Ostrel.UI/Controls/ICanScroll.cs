/*
 * Lets callers move a scroller by position or by page, set up its wheel and drag behaviour, and
 * hear of changes through signals that carry no value, so a listener reads the property itself.
 */
using Devari2D;

namespace Ostrel.UI;

public interface ICanScroll
{
    int ScrollPosition { get; set; }

    int MaxScrollPosition { get; set; }

    string Orientation { get; set; }

    string ScrollMode { get; set; }

    int PageWidth { get; set; }

    int PageHeight { get; set; }

    int Page { get; set; }

    int LastPage { get; }

    bool MouseWheelEnabled { get; set; }

    int MouseWheelSteps { get; set; }

    bool DragEnabled { get; set; }

    int DragTolerance { get; set; }

    UISignal0 OnScrollPositionChanged { get; }

    UISignal0 OnMaxScrollPositionChanged { get; }

    UISignal0 OnOrientationChanged { get; }

    UISignal0 OnPageChanged { get; }
}
