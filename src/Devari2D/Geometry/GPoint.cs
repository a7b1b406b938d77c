/*
 * A mutable pair of coordinates, copied on assignment and compared by value.
 */
namespace Devari2D;

public record struct GPoint(double X, double Y);
