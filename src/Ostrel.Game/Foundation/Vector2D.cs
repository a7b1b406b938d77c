/*
 * Pairs two doubles, copied on assignment and compared by value.
 */
namespace Ostrel.Game.Foundation;

public record struct Vector2D(double X, double Y);
