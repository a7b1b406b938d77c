namespace Ostrel.Game.Windows;

/// <summary>Adds the game's own controls to those of the display list.</summary>
public sealed class OstrelFlashDescriptorFactory : FlashDescriptorFactory
{
    public OstrelFlashDescriptorFactory()
    {
        Add("Lighthouse", LighthouseButton.Class, static factory => new LighthouseButton(factory));
        Add("ModelRenderer", ModelRenderer.Class, static factory => new Ostrel2DModelRenderer(factory));
    }
}
