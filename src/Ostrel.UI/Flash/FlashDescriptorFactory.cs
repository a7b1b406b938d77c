/*
 * Ties each control name to its property table and its constructor, all while the factory is being
 * constructed.
 */
namespace Ostrel.UI;

/// <summary>Adds the controls of the display list.</summary>
public class FlashDescriptorFactory : DescriptorFactory
{
    public FlashDescriptorFactory()
    {
        // FlashGroup has no table of its own, so the shared one of UIGroup is used here.
        Add("Group", UIGroup.Class, static factory => new FlashGroup(factory.Framework));
        Add("Image", FlashImage.Class, static factory => new FlashImage(factory.Framework));
        Add("Label", FlashLabel.Class, static factory => new FlashLabel(factory.Framework));
        Add("Spine", FlashSpineUIControl.Class, static factory => new FlashSpineUIControl(factory.Framework));
        Add("TextInput", FlashTextInput.Class, static factory => new FlashTextInput(factory.Framework));
    }
}
