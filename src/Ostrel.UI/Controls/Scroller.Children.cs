/*
 * Passes child handling on to Viewport and, after a single addition or removal or when a watched
 * child's right or bottom edge moves, measures the content anew and derives the maximum scroll
 * position from it.
 */
namespace Ostrel.UI;

/// <content>The content, whose size gives the maximum.</content>
public partial class Scroller
{
    public int NumChildren => Viewport.NumChildren;

    protected double ContentWidth { get; private set; }

    protected double ContentHeight { get; private set; }

    public IBaseControl AddChild(IBaseControl child) => AddChildAt(child, NumChildren);

    public IBaseControl AddChildAt(IBaseControl child, int index)
    {
        WatchChild(child);
        Viewport.AddChildAt(child, index);
        RecalculateMeasuredSize();
        return child;
    }

    public IBaseControl? RemoveChild(IBaseControl child) => RemoveChildAt(GetChildIndex(child));

    public IBaseControl? RemoveChildAt(int index)
    {
        // Fetched first, because after the removal the index no longer leads to this child. Where
        // there is none, nothing changes and null comes back.
        if (GetChildAt(index) is not { } child)
            return null;
        UnwatchChild(child);
        Viewport.RemoveChildAt(index);
        RecalculateMeasuredSize();
        return child;
    }

    /// <summary>Keeps the old maximum until the next child comes.</summary>
    public void RemoveChildren()
    {
        // The listeners go first, while the children can still be reached by index.
        for (var i = 0; i < NumChildren; i++)
            UnwatchChild(GetChildAt(i)!);
        Viewport.RemoveChildren();
    }

    public IBaseControl? GetChildAt(int index) => Viewport.GetChildAt(index);

    public int GetChildIndex(IBaseControl child) => Viewport.GetChildIndex(child);

    protected virtual void WatchChild(IBaseControl child)
    {
        child.OnRightBoundMoved.Add(OnChildMoved);
        child.OnBottomBoundMoved.Add(OnChildMoved);
    }

    protected virtual void UnwatchChild(IBaseControl child)
    {
        child.OnRightBoundMoved.Remove(OnChildMoved);
        child.OnBottomBoundMoved.Remove(OnChildMoved);
    }

    protected void RecalculateMeasuredSize()
    {
        // The farthest right and bottom edges win: children at 0 and 60 with widths of 50 and 30
        // give a content width of 90.
        ContentWidth = ContentHeight = 0;
        for (var i = 0; i < Viewport.NumChildren; i++)
        {
            var child = Viewport.GetChildAt(i)!;
            ContentWidth = Math.Max(ContentWidth, child.X + child.Width);
            ContentHeight = Math.Max(ContentHeight, child.Y + child.Height);
        }
        CalculateMaxScrollPosition();
    }

    /// <summary>
    /// The child that moved may have been the farthest one, so all of them are measured again.
    /// </summary>
    private void OnChildMoved(IBaseControl child) => RecalculateMeasuredSize();
}
