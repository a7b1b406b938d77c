/*
 * Declares a control that holds children by index and can have a layout.
 */
namespace Ostrel.UI;

public interface ICanHaveChildren : IBaseControl
{
    int NumChildren { get; }

    UILayout? Layout { get; set; }

    IBaseControl AddChild(IBaseControl child);

    IBaseControl AddChildAt(IBaseControl child, int index);

    IBaseControl? RemoveChild(IBaseControl child);

    IBaseControl? RemoveChildAt(int index);

    void RemoveChildren();

    IBaseControl? GetChildAt(int index);

    /// <summary>
    /// ControlTooltip takes a negative result to mean that the control is not a child.
    /// </summary>
    int GetChildIndex(IBaseControl child);
}
