/*
 * Gives the same point at every call, and never null.
 */
namespace Ostrel.Game.Scenes;

public sealed class StaticPointProvider(GPoint target) : IPointProvider
{
    public GPoint? GetPoint() => target;
}
