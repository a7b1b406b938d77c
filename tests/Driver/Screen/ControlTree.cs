namespace Ostrel.Tests;

/// <summary>Walks through controls, and knows where the pointer would meet them.</summary>
public static class ControlTree
{
    /// <summary>The control and all inside it, from the back to the front.</summary>
    public static List<Found> Below(Found root, bool shownOnly = false)
    {
        var all = new List<Found>();
        Add(root.Control, root.View, 0);
        return all;

        void Add(IBaseControl control, IView? view, int depth)
        {
            if (shownOnly && (!control.Visible || control.Alpha <= 0))
                return;
            all.Add(new Found(control, view, depth));
            if (control is IView embedded)
                (view, depth) = (embedded, depth + 1);
            var group = control is GroupUIControl whole ? whole.Container : control as ICanHaveChildren;
            for (var i = 0; i < group?.NumChildren; i++)
                Add(group.GetChildAt(i)!, view, depth);
        }
    }

    public static bool IsShown(IBaseControl control)
    {
        var element = (GUIElement)control.NativePart;
        while (element is { Visible: true, Alpha: > 0, Parent: { } parent })
            element = parent;
        return control.Visible && control.Alpha > 0 && element.Visible && element == GuiOf(control)?.Root;
    }

    /// <summary>A point of the part of the control that can be seen, in pixels; null when none of it can.</summary>
    /// <param name="across">From 0 at its left edge to 1 at its right one.</param>
    public static GPoint? PlaceOf(IBaseControl control, double across = 0.5, double down = 0.5)
    {
        var framework = ((UIControl)control).Framework;
        var scale = framework.DeviceScale;
        var corner = control.LocalToGlobal(default);
        var seen = new GRectangle(corner.X, corner.Y, control.Width, control.Height)
            .Intersect(framework.StageArea);
        for (var element = ((GUIElement)control.NativePart).Parent; element is not null; element = element.Parent)
        {
            if (element.UseMask)
                seen = seen.Intersect(new GRectangle(element.WorldLeft, element.WorldTop, element.Width, element.Height));
        }
        return seen is { Width: >= 1, Height: >= 1 }
            ? new GPoint((seen.X + seen.Width * across) * scale, (seen.Y + seen.Height * down) * scale)
            : null;
    }

    /// <summary>What takes the pointer there instead of the control, its parts and the groups that hold it.</summary>
    public static GUIElement? CoverOf(IBaseControl control, GPoint place)
    {
        var own = (GUIElement)control.NativePart;
        // A control that lets the pointer through is not covered by what lies behind it.
        var takesPointer = own.MouseEnabled;
        own.MouseEnabled = true;
        var taker = GuiOf(control)!.ElementAt(place.X, place.Y);
        own.MouseEnabled = takesPointer;
        return taker is null || Holds(own, taker) || Holds(taker, own) ? null : taker;
    }

    private static GUI? GuiOf(IBaseControl control) => ((DevariFramework)((UIControl)control).Framework).Root;

    private static bool Holds(GUIElement outer, GUIElement? inner)
    {
        while (inner is not null && inner != outer)
            inner = inner.Parent;
        return inner is not null;
    }
}
