/*
 * Tells kinds of rendering apart by fixed numbers, Unlit being the default.
 */
namespace Ostrel.Game.Definitions;

public enum RenderType
{
    Unlit = 0,
    ModelRender = 1,
    ReflectionRender = 2,
    ShadowRender = 3,
    EraseRender = 4,
}
