/*
 * Keeps the ordered child list and each child's Parent in step, because insertions all pass
 * through AddChildAt and removals through RemoveChild.
 */
namespace Ostrel.UI;

/// <summary>Holds objects of a display list, the lowest first. An object lies in one container at a time.</summary>
public sealed class DisplayContainer : DisplayObject
{
    private readonly List<DisplayObject> _children = [];

    public IReadOnlyList<DisplayObject> Children => _children;

    public int NumChildren => _children.Count;

    public bool MouseEnabled { get; set; }

    public bool MouseChildren { get; set; } = true;

    /// <summary>
    /// Only a reference; whoever sets it must also add the mask as a child, as FlashGroup does.
    /// </summary>
    public DisplayObject? Mask { get; set; }

    public void AddChild(DisplayObject child) => AddChildAt(child, NumChildren);

    public void AddChildAt(DisplayObject child, int index)
    {
        // The child leaves first, so the index counts without it: in a, b, c, adding a at 2 gives
        // b, c, a.
        child.Parent?.RemoveChild(child);
        _children.Insert(Math.Min(index, NumChildren), child);
        child.Parent = this;
    }

    public void RemoveChild(DisplayObject child)
    {
        if (_children.Remove(child))
            child.Parent = null;
    }

    public void RemoveChildAt(int index) => RemoveChild(_children[index]);

    public void RemoveChildren()
    {
        while (NumChildren > 0)
            RemoveChildAt(NumChildren - 1);
    }
}
