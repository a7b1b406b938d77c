/*
 * Tells whether a Feature is on, and dispatches events to listeners.
 */
namespace Ostrel.Game.Foundation;

public interface IFeatureModel : IContextEventDispatcher
{
    bool IsEnabled(Feature feature);
}
