/*
 * Copies look, layout and tooltip settings from one control onto another that the caller has
 * already created, and returns that copy so that a Clone method can end with the call.
 */
namespace Ostrel.UI;

internal static class ControlCopy
{
    /// <summary>Gives a clone what all controls share, its place apart.</summary>
    public static T CopyLookTo<T>(this IBaseControl source, T copy)
        where T : IBaseControl
    {
        copy.Alpha = source.Alpha;
        copy.Enabled = source.Enabled;
        copy.Filters = source.Filters;
        // The copy gets a clone, not the same layout object; null stays null.
        copy.LayoutData = source.LayoutData?.Clone();
        copy.ScaleX = source.ScaleX;
        copy.ScaleY = source.ScaleY;
        copy.TooltipDelay = source.TooltipDelay;
        copy.TooltipOffset = source.TooltipOffset;
        copy.TooltipPosition = source.TooltipPosition;
        copy.Tooltip = source.Tooltip;
        copy.Visible = source.Visible;
        return copy;
    }
}
