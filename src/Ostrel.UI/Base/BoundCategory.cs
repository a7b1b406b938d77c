/*
 * Tells apart the four bounds of a control: two for place, two for size.
 */
namespace Ostrel.UI;

public enum BoundCategory
{
    X,
    Y,
    Width,
    Height,
}
