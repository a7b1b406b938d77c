/*
 * Extends the name table with the controls that the framework in use creates, a Spine control and
 * filters. The base constructor has already run, so a name repeated here would replace the base
 * entry.
 */
namespace Ostrel.UI;

/// <summary>Adds what the engine's back-end draws itself, and filters.</summary>
public class DevariDescriptorFactory : DescriptorFactory
{
    public DevariDescriptorFactory()
    {
        // Goes through the factory's framework instead of a constructor, so the framework chooses
        // the concrete type.
        Add("Group", UIGroup.Class, static factory => factory.Framework.CreateGroup());
        Add("Image", DevariImage.Class, static factory => factory.Framework.CreateImage());
        Add("Label", DevariLabel.Class, static factory => factory.Framework.CreateLabel());
        Add("TextInput", DevariTextInput.Class, static factory => factory.Framework.CreateTextInput());
        Add("Spine", DevariSpineUIControl.Class, static factory => new DevariSpineUIControl(factory));
        Add("TextFormat", UITextFormat.Class, static _ => new UITextFormat());
        Add("ColorMatrixFilter", DevariColorMatrixFilter.Class, static _ => new DevariColorMatrixFilter());
        foreach (var name in (ReadOnlySpan<string>)[
            "BlurFilter", "GlowFilter", "DropShadowFilter", "BevelFilter",
            "GradientBevelFilter", "GradientGlowFilter", "ConvolutionFilter", "DisplacementMapFilter"])
        {
            // These eight names share one class and differ only in their key; each use makes a new
            // object.
            Add(name, FakeFilter.Class, static _ => new FakeFilter());
        }
    }
}
