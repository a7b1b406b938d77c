/*
 * Exposes a value, its two limits and a signal for changes.
 */
using Devari2D;

namespace Ostrel.UI;

public interface IHaveProgress
{
    double Min { get; set; }

    double Max { get; set; }

    double Value { get; set; }

    UISignal0 OnValueChanged { get; }
}
