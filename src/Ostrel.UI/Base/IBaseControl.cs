/*
 * Declares the bounds, look, layout data, tooltip settings and signals through which controls deal
 * with each other. ControlPlacement reads the bounds of anchors through it, and ControlTooltip
 * places and measures its tooltip with it.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>A control as other controls and windows see it.</summary>
public interface IBaseControl : IDisposable
{
    string? Id { get; set; }

    double X { get; set; }

    double Y { get; set; }

    double Width { get; set; }

    double Height { get; set; }

    double ScaleX { get; set; }

    double ScaleY { get; set; }

    bool Visible { get; set; }

    bool IncludeInLayout { get; }

    double Alpha { get; set; }

    int Color { get; set; }

    double Rotation { get; set; }

    bool Enabled { get; set; }

    bool BatchBreak { get; set; }

    IReadOnlyList<object>? Filters { get; set; }

    UILayoutData? LayoutData { get; set; }

    TweenData? TweenData { get; set; }

    UIAnimationData AnimationData { get; }

    ICanHaveChildren? Parent { get; set; }

    /// <summary>What the back-end draws for this control.</summary>
    object NativePart { get; }

    int HashCode { get; }

    IBaseControl? Tooltip { get; set; }

    string TooltipPosition { get; set; }

    int TooltipDelay { get; set; }

    double TooltipOffset { get; set; }

    /// <summary>
    /// There is one signal for each bound, so a listener can follow just the edge it depends on:
    /// ControlPlacement hears only the right bound of a left anchor.
    /// </summary>
    UISignal1<IBaseControl> OnLeftBoundMoved { get; }

    UISignal1<IBaseControl> OnTopBoundMoved { get; }

    UISignal1<IBaseControl> OnRightBoundMoved { get; }

    UISignal1<IBaseControl> OnBottomBoundMoved { get; }

    UISignal1<IBaseControl> OnMoved { get; }

    UISignal1<IBaseControl> OnResized { get; }

    void SetLayerBounds(double width, double height);

    /// <summary>
    /// The point may lie outside the control: ControlTooltip passes negative coordinates for a
    /// place above or to the left.
    /// </summary>
    GPoint LocalToGlobal(GPoint local);

    void ShowTooltip(bool persistent = false);

    void HideTooltip();
}
