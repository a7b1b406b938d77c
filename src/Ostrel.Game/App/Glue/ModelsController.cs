using Ostrel.Game.Foundation;

namespace Ostrel.Game.App;

/// <summary>
/// Does what follows from an event of one model and belongs to no single model. It listens while the models are still being
/// filled, so every handler bears with half a world and without a screen.
/// </summary>
public sealed partial class ModelsController : IDisposable
{
    private readonly EventMap _eventMap = new();

    public ModelsController()
    {
    }

    /// <summary>Sets going what needs all models filled.</summary>
    public void Init()
    {
    }

    public void Dispose() => _eventMap.Clear();
}
