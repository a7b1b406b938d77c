/*
 * Lets callers read, set and watch a control's selected state.
 */
using Devari2D;

namespace Ostrel.UI;

public interface ICanBeSelected
{
    bool Selected { get; set; }

    UISignal1<bool> OnSelected { get; }
}
