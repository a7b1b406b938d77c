/*
 * Exposes a control's pointer signals, of which the wheel's alone carries a value.
 */
using Devari2D;

namespace Ostrel.UI;

public interface IHaveInteraction
{
    UISignal0 OnTriggered { get; }

    UISignal0 OnMouseDown { get; }

    UISignal0 OnMouseUp { get; }

    UISignal0 OnMouseOver { get; }

    UISignal0 OnMouseOut { get; }

    UISignal1<int> OnMouseWheel { get; }
}
