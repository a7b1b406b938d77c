using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>What layouts of the game may name beyond the engine's controls.</summary>
public sealed class OstrelDevariDescriptorFactory : DevariDescriptorFactory
{
    public OstrelDevariDescriptorFactory() =>
        Add("Lighthouse", LighthouseButton.Class, static factory => new LighthouseButton(factory));
}
