namespace Ostrel.Game.Windows;

/// <summary>Adds the game's own controls to those of the interface.</summary>
public sealed class OstrelDevariDescriptorFactory : DevariDescriptorFactory
{
    public OstrelDevariDescriptorFactory()
    {
        Add("Lighthouse", LighthouseButton.Class, static factory => new LighthouseButton(factory));
        Add("ModelRenderer", ModelRenderer.Class, static factory => new Ostrel3DModelRenderer(factory));
    }
}
