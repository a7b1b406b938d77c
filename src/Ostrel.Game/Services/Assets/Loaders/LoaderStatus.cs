/*
 * The stages of a loader: Reset turns Failed back into Inited.
 */
namespace Ostrel.Game.Services;

public enum LoaderStatus
{
    Inited,
    Running,
    Success,
    Failed,
    Disposed,
}
