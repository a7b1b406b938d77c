namespace Ostrel.UI;

/// <summary>A text format written as a resource. Controls change their formats, so each gets its own.</summary>
internal sealed class TextFormatDescriptor(UITextFormat format, DescriptorFactory factory) : BaseDescriptor("UITextFormat", factory)
{
    public UITextFormat Create() => format.Clone();

    public override object Instantiate(InstantiateContext context) => Create();
}
